import { event, eventFamily } from '../../../../engine';

export const RoleEvent = {
  /** The player's record has arrived: features send their first requests. */
  READY: event('ROLE_READY'),
  UPDATE_BASE: event('ROLE_UPDATE_BASE'),
  INIT_ASSET: event('ROLE_INIT_ASSET'),
  /** Several currencies or counters may have changed. */
  UPDATE_ASSET: event('ROLE_UPDATE_ASSET'),
  /** By the asset's code; without the new value while a gain is being shown. */
  UPDATE_ASSET_: eventFamily<[value?: number]>('ROLE_UPDATE_ASSET_'),
  LEVEL_UP: event<[lev: number]>('ROLE_LEVEL_UP'),
  /** The player has reached a new tier. */
  DAN_LEVEL_UP: event<[lev: number]>('ROLE_DAN_LEVEL_UP'),
  NEW_ROLE: event<[isNew: boolean]>('ROLE_NEW_ROLE'),
  REFRESH_WIN_RATE: event('ROLE_REFRESH_WIN_RATE'),
  /** The player's name has been set. */
  REFRESH_NAME: event('REFRESH_NAME'),
  /** Dungeons passed for the first time, by battle type. */
  ROLE_ADD_DUNG: event<[dungeons: ReadonlyMap<number, number>]>('ROLE_ADD_DUNG'),
  REFRESH_NAME_FAIL: event<[code: number]>('REFRESH_NAME_FAIL'),
  RENAME_NUM: event('RENAME_NUM'),
  UPDATE_EXP: event('UPDATE_EXP'),
};
