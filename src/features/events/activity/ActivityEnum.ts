export const ActivityId = { Arena: 3 } as const;

/** Of a card on the activity page. */
export const ACTIVITY_STATUS = {
  /** The entry isn't paid. */
  NO_OPEN: 0,
  OPEN_NO_ENTER: 1,
  PLAYING: 2,
} as const;

/** Of an operated activity. */
export const ActivityStatus = { CLOSE: 0, OPEN: 1, READY: 2 } as const;

/** What `CS12204` does with an activity. */
export const ActivityOption = { ENTER: 1, END: 2 } as const;
