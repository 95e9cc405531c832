/*
 * Boots the client in a chain of callbacks, then keeps the connection alive. Loading wires up the
 * message library, the views and the bus listeners, and last of all requests the local config; its
 * arrival fills `Config`, then the texts are loaded, then the launcher opens. Controllers and
 * models are set up separately, when the bus reports a finished upgrade. A login starts the
 * heartbeat timer, which a closed socket or a restart stops.
 */
import {
  Component,
  canvas,
  clock,
  EngineEvent,
  engineEvents,
  log,
  platform,
  register,
  type Timer,
} from '../engine';
import { Config } from './Config';
import { AudioMgr } from './core/AudioMgr';
import { BaseController } from './core/BaseController';
import { BaseModel } from './core/BaseModel';
import { EventMgr } from './core/EventMgr';
import { resLoader } from './core/resLoader';
import { UpgradeEvent } from './core/UpgradeEvent';
import { assetsMgr } from './fight';
import './modules';
import { isShield } from './features/common/unlocks/Setting';
import { LoginEvent } from './features/start/login/LoginEvent';
import { LoginModel } from './features/start/login/LoginModel';
import { ChannelSDK } from './platform/sdk/ChannelSDK';
import { ChannelSDKClr } from './platform/sdk/ChannelSDKClr';
import { protoLib } from './proto/ProtoLib';
import { CS10317, protoRegister } from './proto/ProtoMessages';
import { openMessages } from './ui/openMessages';
import { offerRetry } from './ui/roadDialog';
import { AwaitedAnswer } from './ui/taps/AwaitedAnswer';
import { SecondTaps } from './ui/taps/SecondTaps';
import { UICF } from './ui/UICF';
import { UIID } from './ui/UIID';
import { UITouchListener } from './ui/UITouchListener';
import { uiManager } from './ui/uiManager';
import { offerRestart } from './upgrade/offerRestart';
import { GameEvent } from './util/GameEvent';
import { gameUtil } from './util/gameUtil';
import { Version } from './Version';

const HEARTBEAT_MS = 30000;
/** The device's back key, as named by browsers. */
const BACK_KEY = 'Escape';
/** On this channel the game itself asks for confirmation before quitting; on others, the SDK does. */
const OWN_QUIT_CHANNEL = 10007;

/** These report a lost connection, so they can't be loaded without one. */
const LINE_VIEWS = [UIID.UITopNotify, UIID.UIReconnection];

/**
 * Content of the JSON file `config/config`; `onConfigLoaded` copies each field to `Config`.
 */
interface LocalConfig {
  readonly platform: string;
  readonly channel: string;
  readonly check_url: string;
  readonly version: string;
  readonly socket_scheme: string;
  readonly socket_path: string;
}

/** Starts the client, and runs incoming messages and queued calls every frame. */
export class GameMain extends Component {
  /** Messages are handled before anything moves, queued calls after everything else. */
  static override readonly updateOrder = -2;
  static override readonly lateUpdateOrder = 1;

  /**
   * Null while no heartbeat is scheduled. There is at most one, as starting it cancels the
   * previous one.
   */
  private _heartId: Timer | null = null;
  /** Minimum ms for which a first screen is shown. */
  private readonly _firstScreenTime = 3000;
  /**
   * Clock time before which the launcher doesn't open. It stays 0 if no first screen is shown, so
   * there is nothing to wait for.
   */
  private _firstEndTime = 0;
  private frames = 0;
  private countedFrom = 0;

  override onLoad(): void {
    Config.init();
    engineEvents.on(EngineEvent.RESIZED, () => Config.init(), this);
    // The arrow functions keep `assetsMgr` as `this`, which the bare methods would lose.
    protoLib.setEventTarget(
      EventMgr,
      () => assetsMgr.showDisconnectTips(),
      (type) => assetsMgr.showConnectView(type),
    );
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, assetsMgr.showConnectView, assetsMgr);
    uiManager.initUIConf(UICF);
    gameUtil.initUIConf(UICF);
    uiManager.setShield(isShield);
    uiManager.breakPreLoad = (loading) => gameUtil.setIsLoading(loading);
    EventMgr.on(UpgradeEvent.UPGRADE_FINISH, this.onUpgradeFinish, this);
    EventMgr.on(UpgradeEvent.REPLACED, offerRestart);
    EventMgr.on(LoginEvent.LOGIN_ACCOUNT_SUCCESS, this.onSocketHeartBeat, this);
    EventMgr.on(GameEvent.NORMAL_WEB_SOCKET_CLOSED, this.onSocketClosed, this);
    EventMgr.on(GameEvent.GAME_RESTART, this.onSocketClosed, this);
    this.addComponent(AudioMgr);
    canvas.addComponent(SecondTaps);
    canvas.addComponent(AwaitedAnswer);
    UITouchListener.SOUND_URL = 'audios/sound/click';
    UITouchListener.PLAY_SOUND = (url) => AudioMgr.playSoundByUrl(url);
    if (platform.miniGame === 'huawei') {
      this._firstEndTime = clock.now + this._firstScreenTime;
      uiManager.open(UIID.UIFirstScreen);
    }
    engineEvents.on(EngineEvent.KEY_DOWN, this.onKeyDown, this);
    // Comes last because the callback leads on to events and views: the listeners and the view
    // table must be registered by then, however soon the file arrives.
    resLoader.loadRes('config/config', 'json', (error, config) =>
      this.onConfigLoaded(error, config as LocalConfig | null),
    );
  }

  override update(): void {
    protoLib.emitProto();
    this.frames++;
    // The count is closed by the first frame at least 1000 ms after the last closing and isn't
    // scaled: 60 frames in 1010 ms give a rate of 60.
    if (clock.now - this.countedFrom < 1000) return;
    gameUtil.gameRate = this.frames;
    this.frames = 0;
    this.countedFrom = clock.now;
  }

  override lateUpdate(): void {
    gameUtil.stepLateUpdate();
  }

  private onConfigLoaded(error: Error | null, config: LocalConfig | null): void {
    if (!config) {
      log.error('config load fail:', error);
      return;
    }
    Config.PlatformName = config.platform;
    Config.Channel = config.channel;
    // Channels from 100 up have an SDK: 99 gives false, 10007 gives true.
    Config.HasSDK = Config.ChannelInt >= 100;
    Config.CheckURL = config.check_url;
    Config.LVersion = new Version(config.version);
    Config.SocketScheme = config.socket_scheme;
    Config.SocketPath = config.socket_path;
    if (Config.HasSDK) {
      Config.SDKChannel = ChannelSDK.getChannel();
      Config.SDKAppID = String(ChannelSDK.getAppID());
      Config.SDKSubID = ChannelSDK.getSubID();
    }
    ChannelSDKClr.initADConfig();
    // Listeners can already read the fields set above, but the texts haven't been requested yet.
    EventMgr.emit(LoginEvent.LOCAL_CONFIG_INIT);
    this.loadTexts();
  }

  /** The game can't be played without texts. */
  private loadTexts(): void {
    gameUtil.initI18n('en', () => {
      // Success is judged by whether `gameUtil.i18n` is set; if it isn't, the retry starts this
      // method again.
      if (gameUtil.i18n) this.openLauncher();
      else offerRetry(() => this.loadTexts());
    });
  }

  /** Waits until the first screen has been shown long enough. */
  private openLauncher(): void {
    // Kept as a function so that a retry repeats only the opening, not the wait or the other views
    // below.
    const open = () =>
      uiManager.open(UIID.UILauncher, (_error, view) => {
        if (!view) offerRetry(open);
      });
    // If the first screen opened at 200, its end is 3200; with the texts ready at 1700, the
    // launcher waits another 1500 ms.
    const delay = this._firstEndTime - clock.now;
    if (delay > 0) {
      resLoader.loadRes(UICF[UIID.UILauncher].prefab, 'prefab');
      clock.after(delay, open);
    } else open();
    // From here on nothing waits for the launcher, even if its opening is delayed.
    openMessages();
    uiManager.open(UIID.UIAnnounceMent);
    // A view without a parent yields undefined here, which the filter below removes.
    const parts = LINE_VIEWS.flatMap((id) => [UICF[id].parent, UICF[id].prefab]);
    resLoader.loadArray(parts.filter((path) => path !== undefined));
  }

  /** Runs at the start, and whenever the launcher has repeated the hot update. */
  private onUpgradeFinish(): void {
    // Controllers go first, so their handlers are registered before any model's `ready` runs. Each
    // call has its own `try`: a failing feature is logged and the others are still set up.
    for (const controller of BaseController.Controllers) {
      try {
        controller.initListener();
      } catch (error) {
        log.error('clr error', error);
      }
    }
    for (const model of BaseModel.Models) {
      try {
        model.clearData();
        // Later runs only clear the data, since the flag is true by then.
        if (!BaseModel.isReady) model.ready();
      } catch (error) {
        log.error('model error', error);
      }
    }
    // Set after the loop, because inside it only the first model would get its `ready`. From now
    // on, creating a controller or model logs an error.
    BaseModel.isReady = true;
  }

  private onSocketHeartBeat(): void {
    // Both a login and a reopened connection lead here; without this, a second timer would send as
    // well.
    this._heartId?.cancel();
    this._heartId = clock.every(HEARTBEAT_MS, () => this._sendSocketHeartBeat());
  }

  private _sendSocketHeartBeat(): void {
    const request = protoRegister.get(CS10317);
    protoLib.send(request);
    // The request goes back to `protoRegister` for reuse, so it mustn't be touched after this.
    protoRegister.put(request);
  }

  /** If the player was logged in, the heartbeat resumes when the connection is back. */
  private onSocketClosed(): void {
    // A closed socket may be followed by a restart; the second call then finds null and cancels
    // nothing.
    this._heartId?.cancel();
    this._heartId = null;
    if (LoginModel.ticket) {
      // Listens for one opening only, as the next loss of connection registers again.
      EventMgr.once(GameEvent.SOCKET_CONN_OPEN, this.onSocketHeartBeat, this);
    }
  }

  private onKeyDown(key: string): void {
    if (key !== BACK_KEY) return;
    if (Config.ChannelInt === OWN_QUIT_CHANNEL) ChannelSDKClr.exit();
    else ChannelSDKClr.sdkExit();
  }
}

register({ GameMain });
