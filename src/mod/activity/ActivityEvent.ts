export const ActivityEvent = {
  /** The list of activities may have changed; with an activity's id after one of its battles. */
  ACTIVITY_UPDATE_LIST: 'ACTIVITY_UPDATE_LIST',
} as const;
