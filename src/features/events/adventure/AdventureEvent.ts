import { event } from '../../../../engine';

export const AdventureEvent = {
  /** The list of missions is new, or has to be refreshed. */
  INIT_DATA: event('ADVENTURE_INIT_DATA'),
  /** The player has chosen a plant for a place. */
  SELECT_PLANT: event<[plant: number, pos: number, task: number]>('ADVENTURE_SELECT_PLANT'),
  /** A mission has changed. */
  UPDATA_TASK: event<[task: number]>('ADVENTURE_UPDATA_TASK'),
  /** The player has confirmed a display that offered more for a mission. */
  END_PUSH: event<[task: number]>('ADVENTURE_END_PUSH'),
  /** The number of refreshes left has changed. */
  UPDATA_REFRESH: event('ADVENTURE_UPDATA_REFRESH'),
};
