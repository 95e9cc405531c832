/*
 * Chooses the platform of this run, starts it and copies what it knows into Config. All of this
 * happens once, while the module loads, and INITED is emitted last so that its listeners find
 * Config filled.
 */
import { OS, platform } from '../../engine';
import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { PlatformEvent } from '../core/PlatformEvent';
import { AndroidPlatform } from './AndroidPlatform';
import { DefaultPlatform } from './DefaultPlatform';
import { IOSPlatform } from './IOSPlatform';
import { miniGame } from './miniGame/runOn';
import type { PlatformBase } from './PlatformBase';

function choose(): PlatformBase {
  // Comes first because mini-games also run on Android and iOS devices, where the system alone
  // can't tell them from the native game.
  if (miniGame.Platform) return new miniGame.Platform();
  if (platform.os === OS.ANDROID) return new AndroidPlatform();
  if (platform.os === OS.IOS) return new IOSPlatform();
  return new DefaultPlatform();
}

/** What the platform itself knows about the device; later replaced by the SDK's answers. */
function describe(chosen: PlatformBase): void {
  Config.RunPlatform = chosen.platform;
  Config.IsiOS = chosen.platform === OS.IOS;
  Config.OSVersion = chosen.OSVersion;
  Config.Model = chosen.model;
  Config.Brand = chosen.brand;
  Config.DeviceID = chosen.deviceID;
  Config.IMSI = chosen.IMSI;
  Config.Operator = chosen.operator;
  Config.Network = chosen.netTypeStr;
  Config.IsXYX = chosen.isXYX;
  // A version of 0, as Meizu gives when its runtime has no version call, leaves the old value in
  // place.
  if (chosen.platformVersion) Config.PlatformVersion = String(chosen.platformVersion);
  Config.IsInitPlatform = true;
}

/** The platform of this run. */
export const platformMgr = choose();

// Kept out of the constructor: fields of a subclass are assigned only after its base constructor
// has returned, and init() needs their final values.
platformMgr.init();
describe(platformMgr);
EventMgr.emit(PlatformEvent.INITED);
