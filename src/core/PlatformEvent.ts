import { event } from '../../engine';

export const PlatformEvent = {
  INITED: event('PLATFORM_INITED'),
  /** A rewarded video opens over the game. */
  ON_HIDE: event('PLATFORM_ON_HIDE'),
  ON_SHOW: event('PLATFORM_ON_SHOW'),
  UPDATE_USER_INFO: event('PLATFORM_UPDATE_USER_INFO'),
  SCENE: event('PLATFORM_SCENE'),
  /** The player's permissions are known, or a new one was granted. */
  SCOPE: event<[scope?: string]>('PLATFORM_SCOPE'),
  ON_RECORD_START: event('PLATFORM_ON_RECORD_START'),
  ON_RECORD_PAUSE: event('PLATFORM_ON_RECORD_PAUSE'),
  ON_RECORD_RESUME: event('PLATFORM_ON_RECORD_RESUME'),
  ON_RECORD_STOP: event('PLATFORM_ON_RECORD_STOP'),
  ON_RECORD_ERROR: event('PLATFORM_ON_RECORD_ERROR'),
};
