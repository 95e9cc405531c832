import { event, eventFamily } from '../../../../engine';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';

/** For every feature, and for a single one: `ENABLED_(mod)`. */
export const ModEvent = {
  ENABLED: event<[mod: CliModIndex]>('MOD_ENABLED'),
  ENABLED_: eventFamily<[mod: CliModIndex]>('MOD_ENABLED_'),
  DISABLED: event<[mod: CliModIndex]>('MOD_DISABLED'),
  DISABLED_: eventFamily<[mod: CliModIndex]>('MOD_DISABLED_'),
  /** Sent after either of the above. */
  UPDATE: event<[mod: CliModIndex]>('MOD_UPDATE'),
  UPDATE_: eventFamily<[mod: CliModIndex]>('MOD_UPDATE_'),
  /** The server has unlocked a feature while the game runs. */
  ADD_NEW_MOD: event<[mod: CliModIndex]>('MOD_ADD_NEW_MOD'),
  ADD_NEW_MOD_: eventFamily<[mod: CliModIndex]>('MOD_ADD_NEW_MOD_'),
  REMOVE_NEW_MOD: event<[mod: CliModIndex]>('MOD_REMOVE_NEW_MOD'),
  REMOVE_NEW_MOD_: eventFamily<[mod: CliModIndex]>('MOD_REMOVE_NEW_MOD_'),
  /** The red point's count: sent when it is above 0, when it is 0, and after either. */
  RP_ENABLED: event<[mod: CliModIndex]>('MOD_RP_ENABLED'),
  RP_ENABLED_: eventFamily<[mod: CliModIndex]>('MOD_RP_ENABLED_'),
  RP_DISABLED: event<[mod: CliModIndex]>('MOD_RP_DISABLED'),
  RP_DISABLED_: eventFamily<[mod: CliModIndex]>('MOD_RP_DISABLED_'),
  RP_UPDATE: event<[mod: CliModIndex]>('MOD_RP_UPDATE'),
  RP_UPDATE_: eventFamily<[mod: CliModIndex]>('MOD_RP_UPDATE_'),
};
