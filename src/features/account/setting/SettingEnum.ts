/** The rows of the settings. */
export const SettingOption = {
  Muisc: 0,
  Sound: 1,
  Language: 2,
  Server: 3,
  CDK: 4,
  Service: 5,
  BattleAssistant: 6,
  Producer: 7,
} as const;
export type SettingOption = (typeof SettingOption)[keyof typeof SettingOption];
