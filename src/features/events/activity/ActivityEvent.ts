import { event } from '../../../../engine';

export const ActivityEvent = {
  /** The list of activities may have changed, or the player is back from an activity's battle. */
  ACTIVITY_UPDATE_LIST: event('ACTIVITY_UPDATE_LIST'),
  /** An activity's record has arrived: its panel has to open. */
  ACTIVITY_ENTER_ACTIVITY: event<[id: number]>('ACTIVITY_ENTER_ACTIVITY'),
  /** The player leaves a panel for the list. */
  ACTIVITY_RETURN_LIST: event('ACTIVITY_RETURN_LIST'),
};

/** For activities that the operators open and close. */
export const ActivityCEvent = {
  ACTIVITYS_UPDATE: event('ACTIVITY_ACTIVITYS_UPDATE'),
  ACTIVITY_ADD: event<[id: number]>('ACTIVITY_ACTIVITY_ADD'),
  ACTIVITY_REMOVE: event<[id: number]>('ACTIVITY_ACTIVITY_REMOVE'),
  ON_STATUS: event<[id: number]>('ACTIVITY_ON_STATUS'),
  /** The same, for a single activity. */
  ON_STATUS_: (id: number) => event<[id: number]>(`ACTIVITY_ON_STATUS_${id}`),
};
