import { engineEvents, log, NativeEvent, platform, restart } from '../../engine';
import type { SocketTask } from '../proto/socket/MiniGameSocketClient';
import type { PromoEntry } from './promo/GamePortal';
import { SDKFlag } from './sdk/SDKEvent';

export enum NetworkType {
  NT_NONE = 0,
  NT_WAN = 1,
  NT_2G = 2,
  NT_3G = 3,
  NT_4G = 4,
  NT_WIFI = 5,
}

/** A card by which players invite their friends into the game. */
export interface Share {
  title?: string | undefined;
  imageUrl?: string | undefined;
  /** Whoever starts the game from the card brings it along: see `getQuery`. */
  query?: string;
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

  /** Whether the game runs inside another app, as a mini-game. */
  readonly isXYX: boolean = false;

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

  /** Of a mini-game platform that tells it. */
  get platformVersion(): number | string {
    return 0;
  }

  abstract sdkInit(): void;
  abstract login(): void;
  abstract pay(record: object): void;
  abstract adInit(arg?: unknown): void;
  abstract loadRewardedVideo(id: string): void;
  abstract showRewardedVideo(id: string): void;

  // Native methods by name. Without an answer the result is null, without native code it is empty.

  methodVoidCall(_name: string, ..._args: unknown[]): void {}

  methodIntCall(_name: string, ..._args: unknown[]): number | null {
    return 0;
  }

  methodFloatCall(_name: string, ..._args: unknown[]): number | null {
    return 0;
  }

  methodBooleanCall(_name: string, ..._args: unknown[]): boolean | null {
    return false;
  }

  methodStringCall(_name: string, ..._args: unknown[]): string | null {
    return '';
  }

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

  /** A button of the platform's own, which asks the player for the permission `USER_INFO`. */
  createUserInfoButton(_options: object, _onTap?: () => void): { destroy(): void } | undefined {
    return undefined;
  }

  getScene(): number {
    return 0;
  }

  /** A card with one of the titles and pictures that there are. */
  getShareArg(): Share {
    return {};
  }

  showShareMenu(_options?: unknown): void {}

  hideShareMenu(_options?: unknown): void {}

  onShareAppMessage(_provider: () => Share): void {}

  shareAppMessage(_share: Share): void {}

  /** What other players have left for this one at the platform; only the server can read it. */
  getUserInteractiveStorage(_options: {
    readonly keyList: readonly string[];
  }): Promise<{ encryptedData: string; iv: string }> {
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

  /** Games that are advertised in this one, by the id of their box. */
  getPromo(_bid: string, _done?: (entries: PromoEntry[]) => void): void {}

  navigateToMiniGame(_entry: PromoEntry): void {}
}
