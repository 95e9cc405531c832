import { event } from '../../../../engine';

export const ActivityEvent = {
  /** The list of activities may have changed; after a battle, that of its activity. */
  ACTIVITY_UPDATE_LIST: event<[activity?: number]>('ACTIVITY_UPDATE_LIST'),
};
