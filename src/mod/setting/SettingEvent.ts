export const SettingEvent = {
  /** With the option whose state has changed elsewhere. */
  UPDATE_OPTION: 'SETTING_UPDATE_OPTION',
} as const;
