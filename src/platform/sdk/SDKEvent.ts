import { event } from '../../../engine';

/** What the channel SDK reports of itself and of the player's account. */
export const SDKFlag = {
  ON_RESULT: 'Sdk_ON_RESULT',
  ON_LOGIN_RESULT: 'Sdk_ON_LOGIN_RESULT',
  ON_SWITCH_ACCOUNT: 'Sdk_ON_SWITCH_ACCOUNT',
  ON_AUTH_RESULT: 'Sdk_ON_AUTH_RESULT',
  ON_LOGOUT: 'Sdk_ON_LOGOUT',
  /** The player wants to leave: the game asks whether it's meant. */
  EXIT_GAME: 'Sdk_EXIT_GAME',
  /** The SDK has asked and closes the game itself. */
  ON_EXIT_GAME: 'Sdk_ON_EXIT_GAME',
  DEVICE_ID: 'Sdk_DEVICE_ID',
  IMSI: 'Sdk_IMSI',
  OPERATOR: 'Sdk_OPERATOR',
  NETWORK_TYPE: 'Sdk_NETWORK_TYPE',
} as const;

/** Rewarded videos: what the SDK reports, each with the ad unit's `id`. */
export const ADEvent = {
  /** Also on the bus. */
  ON_LOADED: event<[AdNotice]>('Sdk_ON_REWARDED_AD_LOADED'),
  ON_FAILED_TO_LOAD: 'Sdk_ON_REWARDED_AD_FAILED_TO_LOAD',
  ON_OPENED: 'Sdk_ON_REWARDED_AD_OPENED',
  ON_CLOSED: 'Sdk_ON_REWARDED_AD_CLOSED',
  ON_EARNED_REWARD: 'Sdk_ON_USER_EARNED_REWARD',
  ON_FAILED_TO_SHOW: 'Sdk_ON_REWARDED_AD_FAILED_TO_SHOW',
  ON_PLAY_END: 'Sdk_ON_REWARDED_AD_PLAY_END',
  ON_PLAY_CLICKED: 'Sdk_ON_REWARDED_AD_CLICKED',
  /** On the bus: the player has earned the reward. */
  ON_SUCCESS: event<[AdNotice]>('Sdk_AD_ON_SUCCESS'),
  /** On the bus: there is no video to be had now. */
  ON_LOAD_FAILDED: event<[AdNotice]>('Sdk_ON_LOAD_FAILDED'),
  /** On the bus: the price of this ad place was paid, or refused. */
  AD_SWITCH_STATUS: event<[place: number]>('Sdk_AD_SWITCH_STATUS'),
} as const;

export interface AdNotice {
  /** The ad unit; absent when the reward comes without a video. */
  readonly adID: string | undefined;
  /** The ad place that asked; null when none did. */
  readonly type: number | null;
}

/** Steps in a role's life that the SDK is told. */
export const DataType = {
  SELECT_SERVER: 1,
  CREATE_ROLE: 2,
  ENTER_GAME: 3,
  LEVEL_UP: 4,
  EXIT_GAME: 5,
} as const;
export type DataType = (typeof DataType)[keyof typeof DataType];
