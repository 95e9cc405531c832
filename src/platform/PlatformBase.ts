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

/** A card with which players invite friends to the game. */
export interface Share {
  title?: string | undefined;
  imageUrl?: string | undefined;
  /** Passed to the game when someone starts it from the card: see `getQuery`. */
  query?: string;
}

/**
 * The platform as seen by the game. Unsupported operations do nothing, so callers needn't check
 * which platform they are on.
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

  /** Whether the game runs as a mini-game inside another app. */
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

  /** Only reported by mini-game platforms. */
  get platformVersion(): number | string {
    return 0;
  }

  abstract sdkInit(): void;
  abstract login(): void;
  abstract pay(record: object): void;
  abstract adInit(arg?: unknown): void;
  abstract loadRewardedVideo(id: string): void;
  abstract showRewardedVideo(id: string): void;

  // Calls to native methods by name. The result is null if there is no answer, and empty if there
  // is no native code.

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

  /** The player wants to leave. If the platform has no exit of its own, the game asks for confirmation. */
  exit(): void {
    engineEvents.emit(NativeEvent.XYX_SDK_JSON, { action: SDKFlag.EXIT_GAME });
  }

  init(): void {}

  restart(): void {
    restart();
  }

  onExit(): void {}

  /** Mini-game platforms have their own kind of socket. */
  connectSocket(_address: string): SocketTask | undefined {
    return undefined;
  }

  hasScope(_scope: string): boolean {
    return true;
  }

  /** Sends a message to the part of a mini-game that can read the player's friends. */
  postMessage(_message: unknown): void {}

  /** A native button that asks the player for the `USER_INFO` permission. */
  createUserInfoButton(_options: object, _onTap?: () => void): { destroy(): void } | undefined {
    return undefined;
  }

  getScene(): number {
    return 0;
  }

  /** A card with one of the available titles and pictures. */
  getShareArg(): Share {
    return {};
  }

  showShareMenu(_options?: unknown): void {}

  hideShareMenu(_options?: unknown): void {}

  onShareAppMessage(_provider: () => Share): void {}

  shareAppMessage(_share: Share): void {}

  /** Data that other players have left for this one on the platform; only the server can decrypt it. */
  getUserInteractiveStorage(_options: {
    readonly keyList: readonly string[];
  }): Promise<{ encryptedData: string; iv: string }> {
    return Promise.reject('不支持');
  }

  /** The query of the address that started a mini-game. */
  getQuery(): Record<string, unknown> | undefined {
    return undefined;
  }

  startRecord(_options?: unknown): void {}

  pauseRecord(): void {}

  resumeRecord(): void {}

  stopRecord(): void {}

  /** The games advertised in the box with this id. */
  getPromo(_bid: string, _done?: (entries: PromoEntry[]) => void): void {}

  navigateToMiniGame(_entry: PromoEntry): void {}
}
