import { event } from '../../../engine';

/** Reports from the channel SDK about itself and the player's account. */
export const SDKFlag = {
  ON_RESULT: 'Sdk_ON_RESULT',
  ON_LOGIN_RESULT: 'Sdk_ON_LOGIN_RESULT',
  ON_SWITCH_ACCOUNT: 'Sdk_ON_SWITCH_ACCOUNT',
  ON_AUTH_RESULT: 'Sdk_ON_AUTH_RESULT',
  ON_LOGOUT: 'Sdk_ON_LOGOUT',
  /** The player wants to leave: the game asks for confirmation. */
  EXIT_GAME: 'Sdk_EXIT_GAME',
  /** The SDK has asked for confirmation and closes the game itself. */
  ON_EXIT_GAME: 'Sdk_ON_EXIT_GAME',
  DEVICE_ID: 'Sdk_DEVICE_ID',
  IMSI: 'Sdk_IMSI',
  OPERATOR: 'Sdk_OPERATOR',
  NETWORK_TYPE: 'Sdk_NETWORK_TYPE',
} as const;

/** Rewarded videos: reports from the SDK, each with the `id` of the ad unit. */
export const ADEvent = {
  /** Also sent on the bus. */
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
  /** On the bus: no video is available at the moment. */
  ON_LOAD_FAILDED: event<[AdNotice]>('Sdk_ON_LOAD_FAILDED'),
  /** On the bus: the payment to skip this place's video has succeeded or failed. */
  AD_SWITCH_STATUS: event<[place: number]>('Sdk_AD_SWITCH_STATUS'),
} as const;

export interface AdNotice {
  /** The ad unit; undefined if the reward is given without a video. */
  readonly adID: string | undefined;
  /** The ad place that requested it, if any. */
  readonly type: number | null;
}

/** Milestones of a role that are reported to the SDK. */
export const DataType = {
  SELECT_SERVER: 1,
  CREATE_ROLE: 2,
  ENTER_GAME: 3,
  LEVEL_UP: 4,
  EXIT_GAME: 5,
} as const;
export type DataType = (typeof DataType)[keyof typeof DataType];
