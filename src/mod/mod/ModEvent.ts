/** Each with the feature's id. A name that ends in "_" is followed by that id. */
export const ModEvent = {
  ENABLED: 'MOD_ENABLED',
  ENABLED_: 'MOD_ENABLED_',
  DISABLED: 'MOD_DISABLED',
  DISABLED_: 'MOD_DISABLED_',
  /** After either of the above. */
  UPDATE: 'MOD_UPDATE',
  UPDATE_: 'MOD_UPDATE_',
  /** The server has unlocked a feature while the game runs. */
  ADD_NEW_MOD: 'MOD_ADD_NEW_MOD',
  ADD_NEW_MOD_: 'MOD_ADD_NEW_MOD_',
  REMOVE_NEW_MOD: 'MOD_REMOVE_NEW_MOD',
  REMOVE_NEW_MOD_: 'MOD_REMOVE_NEW_MOD_',
  /** The red point's count: above 0, 0, and after either. */
  RP_ENABLED: 'MOD_RP_ENABLED',
  RP_ENABLED_: 'MOD_RP_ENABLED_',
  RP_DISABLED: 'MOD_RP_DISABLED',
  RP_DISABLED_: 'MOD_RP_DISABLED_',
  RP_UPDATE: 'MOD_RP_UPDATE',
  RP_UPDATE_: 'MOD_RP_UPDATE_',
} as const;
