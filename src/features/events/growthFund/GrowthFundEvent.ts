/*
 * Names the events that tell the growth fund's tabs and items which day or target has changed or
 * been chosen.
 */
import { event } from '../../../../engine';

export const GrowthFundEvent = {
  UPDATE_DATA: event('GROWTHFUND_UPDATE_DATA'),
  UPDATE_DAY: event<[day: number]>('GROWTHFUND_UPDATE_DAY'),
  UPDATE_TARGET: event<[id: number]>('GROWTHFUND_UPDATE_TARGET'),
  UPDATE_BIGREWARD: event('UPDATE_BIGREWARD'),
  /** The player has chosen a day's tab. */
  SELECT_DAY: event<[day: number]>('GROWTHFUND_SELECT_DAY'),
};
