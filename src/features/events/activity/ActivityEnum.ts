export const ActivityId = { Arena: 3 } as const;

/** The state of a card on the activity page. */
export const ACTIVITY_STATUS = {
  /** The entry hasn't been paid. */
  NO_OPEN: 0,
  OPEN_NO_ENTER: 1,
  PLAYING: 2,
} as const;

/** The state of an activity run by the operators. */
export const ActivityStatus = { CLOSE: 0, OPEN: 1, READY: 2 } as const;

/** What `CS12204` does with an activity. */
export const ActivityOption = { ENTER: 1, END: 2 } as const;
