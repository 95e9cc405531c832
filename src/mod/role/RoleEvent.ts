export const RoleEvent = {
  /** The player's record is there: features send their first questions. */
  READY: 'ROLE_READY',
  UPDATE_BASE: 'ROLE_UPDATE_BASE',
  INIT_ASSET: 'ROLE_INIT_ASSET',
  /** Several currencies or counters may have changed. */
  UPDATE_ASSET: 'ROLE_UPDATE_ASSET',
  /** Followed by the asset's code, with its new value. */
  UPDATE_ASSET_: 'ROLE_UPDATE_ASSET_',
  /** With the new level. */
  LEVEL_UP: 'ROLE_LEVEL_UP',
  /** With the new tier. */
  DAN_LEVEL_UP: 'ROLE_DAN_LEVEL_UP',
  /** With whether the account is new. */
  NEW_ROLE: 'ROLE_NEW_ROLE',
  REFRESH_WIN_RATE: 'ROLE_REFRESH_WIN_RATE',
  /** The player was named. */
  REFRESH_NAME: 'REFRESH_NAME',
  /** With the dungeons that were passed first now, by battle type. */
  ROLE_ADD_DUNG: 'ROLE_ADD_DUNG',
  /** With the code that says why. */
  REFRESH_NAME_FAIL: 'REFRESH_NAME_FAIL',
  RENAME_NUM: 'RENAME_NUM',
  UPDATE_EXP: 'UPDATE_EXP',
} as const;
