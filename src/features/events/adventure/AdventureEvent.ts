import { event } from '../../../../engine';

export const AdventureEvent = {
  /** The list of missions is new, or to be looked at anew. */
  INIT_DATA: event('ADVENTURE_INIT_DATA'),
  /** A plant was chosen for a place. */
  SELECT_PLANT: event<[plant: number, pos: number, task: number]>('ADVENTURE_SELECT_PLANT'),
  /** A mission has changed. */
  UPDATA_TASK: event<[task: number]>('ADVENTURE_UPDATA_TASK'),
  /** A display that offered more for a mission was confirmed. */
  END_PUSH: event<[task: number]>('ADVENTURE_END_PUSH'),
  /** How many refreshes are left. */
  UPDATA_REFRESH: event('ADVENTURE_UPDATA_REFRESH'),
};
