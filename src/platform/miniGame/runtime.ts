import { clock } from '../../../engine';
import type { SocketTask } from '../../proto/socket/MiniGameSocketClient';

/** The callbacks of a request to the runtime. */
interface Answers<Result> {
  success?(result: Result): void;
  fail?(error: unknown, code?: number): void;
}

export type Ask<Result, Options = object> = (request: Options & Answers<Result>) => unknown;
type Listen<Event = unknown> = (handler: (event: Event) => void) => void;

/** What a platform reports about the device; the selection varies. */
export interface SystemInfo {
  readonly brand?: string;
  readonly model?: string;
  readonly platformVersionCode?: number | string;
  readonly minPlatformVersion?: number;
  readonly packageName?: string;
}

export interface LaunchOptions {
  /** Where on the platform the game was launched. */
  readonly scene?: number;
  /** Most platforms give an object, some the text from the address. */
  readonly query?: Record<string, unknown> | string;
}

/** The player's profile on the platform. */
export interface UserInfo {
  readonly nickName?: string;
  readonly avatarUrl?: string;
}

export interface UserInfoButton {
  onTap: Listen<{ userInfo?: UserInfo }>;
  destroy(): void;
}

/** A runtime's rewarded video; there is only one. */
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

/** Draws what the game itself can't read, such as the player's friends. */
interface OpenDataContext {
  readonly canvas?: { readonly width: number; readonly height: number };
  postMessage(message: unknown): void;
}

/**
 * The API that all platforms share, each under its own global name. Any part may be missing, as the
 * game also runs in older versions of the platforms' apps.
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

/** The runtime's API object; an empty one if the name is unknown. */
export const runtimeAt = <T extends object>(name: string): T =>
  ((globalThis as Readonly<Record<string, unknown>>)[name] ?? {}) as T;

/** Wraps a handler for the runtime, which may call at any time, so that it runs between frames. */
export const fromOutside =
  <Args extends unknown[]>(handle: (...args: Args) => void) =>
  (...args: Args): void =>
    clock.between(() => handle(...args));

/** The text of an error, which runtimes report as text, object or `Error`. */
export function inWords(error: unknown): string {
  if (error instanceof Error) return error.message;
  return typeof error === 'string' ? error : (JSON.stringify(error) ?? '');
}
