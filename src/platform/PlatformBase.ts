import { engineEvents, log, NativeEvent, platform, restart } from '../../engine';
import type { SocketTask } from '../proto/socket/MiniGameSocketClient';
import { SDKFlag } from '../sdk/SDKEvent';

export enum NetworkType {
  NT_NONE = 0,
  NT_WAN = 1,
  NT_2G = 2,
  NT_3G = 3,
  NT_4G = 4,
  NT_WIFI = 5,
}

/**
 * What runs the game, as the game sees it. Whatever a platform can't do does nothing here, so
 * callers never ask which platform they are on.
 */
export abstract class PlatformBase {
  deviceID = '00000000';
  IMSI = '000000000000000';
  operator = '';
  systemMemory = 0;
  graphicsMemory = 0;
  OSVersion = platform.osVersion;
  model = '00000000';
  brand = 'unknown';
  /** Name of the operating system. */
  platform = platform.os;
  appID = 'garden-guard';
  netType = NetworkType.NT_NONE;
  netCode = 46000;

  constructor() {
    log.info('>>>os', platform.os, 'platform', platform.name);
  }

  get resolution(): string {
    const { width, height } = platform.windowSize;
    return `${width}*${height}`;
  }

  get netTypeStr(): string {
    return NetworkType[this.netType] ?? '';
  }

  get uid(): string {
    return '';
  }

  abstract sdkInit(): void;
  abstract login(): void;
  abstract pay(record: object): void;
  abstract adInit(arg?: unknown): void;
  abstract loadRewardedVideo(id: string): void;
  abstract showRewardedVideo(id: string): void;

  /** Native methods by name. Without an answer the result is null. */
  abstract methodVoidCall(name: string, ...args: unknown[]): void;
  abstract methodIntCall(name: string, ...args: unknown[]): number | null;
  abstract methodFloatCall(name: string, ...args: unknown[]): number | null;
  abstract methodBooleanCall(name: string, ...args: unknown[]): boolean | null;
  abstract methodStringCall(name: string, ...args: unknown[]): string | null;

  /** The player wants to leave: without an exit of the platform's own, the game asks. */
  exit(): void {
    engineEvents.emit(NativeEvent.XYX_SDK_JSON, { action: SDKFlag.EXIT_GAME });
  }

  init(): void {}

  restart(): void {
    restart();
  }

  onExit(): void {}

  /** A mini-game platform opens its own kind of socket. */
  connectSocket(_address: string): SocketTask | undefined {
    return undefined;
  }

  hasScope(_scope: string): boolean {
    return true;
  }

  /** To the part of a mini-game that may see the player's friends. */
  postMessage(_message: unknown): void {}

  createUserInfoButton(_style: unknown, _callback: unknown): void {}

  getScene(): number {
    return 0;
  }

  getShareArg(): Record<string, unknown> {
    return {};
  }

  showShareMenu(_options?: unknown): void {}

  hideShareMenu(_options?: unknown): void {}

  onShareAppMessage(_options?: unknown): void {}

  shareAppMessage(_options?: unknown): void {}

  getUserInteractiveStorage(_keys: readonly string[]): Promise<unknown> {
    return Promise.reject('不支持');
  }

  /** What the address held that started a mini-game. */
  getQuery(): Record<string, unknown> | undefined {
    return undefined;
  }

  startRecord(_options?: unknown): void {}

  pauseRecord(): void {}

  resumeRecord(): void {}

  stopRecord(): void {}

  getPromo(..._args: unknown[]): void {}

  navigateToMiniGame(..._args: unknown[]): void {}
}
