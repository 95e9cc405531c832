import { clock } from '../../../engine';
import type { SocketTask } from '../../proto/socket/MiniGameSocketClient';

/** Whoever asks the runtime for something hears of it in these, some time later. */
interface Answers<Result> {
  success?(result: Result): void;
  fail?(error: unknown, code?: number): void;
}

export type Ask<Result, Options = object> = (request: Options & Answers<Result>) => unknown;
type Listen<Event = unknown> = (handler: (event: Event) => void) => void;

/** What a platform tells of the device; each has its own selection. */
export interface SystemInfo {
  readonly brand?: string;
  readonly model?: string;
  readonly platformVersionCode?: number | string;
  readonly minPlatformVersion?: number;
  readonly packageName?: string;
}

export interface LaunchOptions {
  /** Where in the platform the game was started. */
  readonly scene?: number;
  /** Most platforms give a record, some the text as it stood in the address. */
  readonly query?: Record<string, unknown> | string;
}

/** The player as the platform knows them. */
export interface UserInfo {
  readonly nickName?: string;
  readonly avatarUrl?: string;
}

export interface UserInfoButton {
  onTap: Listen<{ userInfo?: UserInfo }>;
  destroy(): void;
}

/** The one rewarded video of a runtime. */
export interface VideoAd {
  load(): PromiseLike<unknown> | undefined;
  show(): PromiseLike<unknown> | undefined;
  destroy?(): void;
  onLoad?: Listen;
  onError?: Listen;
  onClose?: Listen<{ isEnded?: boolean } | undefined>;
  offLoad?: Listen;
  offError?: Listen;
  offClose?: Listen<{ isEnded?: boolean } | undefined>;
}

export interface BannerAd {
  show(): unknown;
  hide(): unknown;
  destroy(): unknown;
  onLoad: Listen;
  onError: Listen;
  offLoad?: Listen;
}

export interface Recorder {
  start(options?: unknown): void;
  pause(): void;
  resume(): void;
  stop(): void;
  onStart: Listen;
  onPause: Listen;
  onResume: Listen;
  onStop: Listen<{ videoPath?: string } | undefined>;
  onError: Listen;
}

/** Draws what the game itself may not read, such as the player's friends. */
interface OpenDataContext {
  readonly canvas?: { readonly width: number; readonly height: number };
  postMessage(message: unknown): void;
}

/**
 * What all platforms offer alike, under the global name of each. Any of it may be missing, since older
 * versions of the platform's app run the game, too.
 */
export interface Runtime {
  getSystemInfoSync?(): SystemInfo;
  getSystemInfo?: Ask<SystemInfo>;
  getLaunchOptionsSync?(): LaunchOptions;
  setKeepScreenOn?: Ask<unknown, { keepScreenOn: boolean }>;
  getSetting?: Ask<{ authSetting?: Record<string, boolean> }>;
  getUserInfo?: Ask<{ userInfo?: UserInfo }>;
  createUserInfoButton?(options: object): UserInfoButton;
  connectSocket?(request: { url: string }): SocketTask;
  createRewardedVideoAd?(unit: { adUnitId: string } | { posId: string }): VideoAd | undefined;
  getRecorderManager?(): Recorder | undefined;
  getOpenDataContext?(): OpenDataContext | undefined;
}

/** The runtime's object; one without operations where the name is unknown. */
export const runtimeAt = <T extends object>(name: string): T =>
  ((globalThis as Readonly<Record<string, unknown>>)[name] ?? {}) as T;

/** A handler for the runtime, whose calls may come at any time: the game hears them between frames. */
export const fromOutside =
  <Args extends unknown[]>(handle: (...args: Args) => void) =>
  (...args: Args): void =>
    clock.between(() => handle(...args));

/** An error as a text, which the runtimes give as text, record or `Error`. */
export function inWords(error: unknown): string {
  if (error instanceof Error) return error.message;
  return typeof error === 'string' ? error : (JSON.stringify(error) ?? '');
}
