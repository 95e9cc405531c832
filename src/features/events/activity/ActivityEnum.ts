export const ActivityId = { Arena: 3 } as const;

/** Of an operated activity. */
export const ActivityStatus = { CLOSE: 0, OPEN: 1, READY: 2 } as const;
