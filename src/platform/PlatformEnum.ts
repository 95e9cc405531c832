export { PlatformEvent } from '../core/PlatformEvent';
export { PlatformFlag } from './PlatformFlag';

export enum RewardedVideoState {
  NONE = 0,
  INITIALZING = 1,
  LOADING = 2,
  LOADED = 3,
  LOAD_FAILED = 4,
  SHOWING = 5,
  SHOW_FAILED = 6,
  CLOSED = 7,
}

/** Permissions that a mini-game platform requests from the player. */
export const PlatformScope = { USER_INFO: 'scope.userInfo' } as const;

/** Where on the mini-game platform the game was launched. */
export const PlatformScene = { FOUND_ENTRY: 1001, CHAT_DROPDOWN: 1089 } as const;

export const XYXBannerState = { UNLOADED: 0, LOADED: 1 } as const;
export type XYXBannerState = (typeof XYXBannerState)[keyof typeof XYXBannerState];

export const XYXEvent = { RELOAD_BANNER: 'reload_banner' } as const;
