/** The states of a chest slot, as sent in messages. */
export const ChestState = {
  EMPTY: 0,
  LOCKED: 1,
  UNLOCKING: 2,
  /** Another chest is unlocking; this one can be queued. */
  WAITING: 3,
  QUEUED: 4,
  READY: 5,
  /** Another chest is unlocking, and the queue is full. */
  BLOCKED: 6,
} as const;
export type ChestState = (typeof ChestState)[keyof typeof ChestState];

/** The actions on a chest, as sent in messages. */
export const ChestAction = { UNLOCK: 1, QUEUE: 2, VIDEO: 3, OPEN_NOW: 4, CLAIM: 5 } as const;
export type ChestAction = (typeof ChestAction)[keyof typeof ChestAction];
