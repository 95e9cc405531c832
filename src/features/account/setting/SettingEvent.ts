import { event } from '../../../../engine';
import type { SettingOption } from './SettingEnum';

export const SettingEvent = {
  /** The option's state was changed elsewhere. */
  UPDATE_OPTION: event<[option: SettingOption]>('SETTING_UPDATE_OPTION'),
};
