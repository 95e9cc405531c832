/** The states of a chest slot, as they travel. */
export const ChestState = {
  EMPTY: 0,
  LOCKED: 1,
  UNLOCKING: 2,
  /** Another chest is unlocking; this one may line up behind it. */
  WAITING: 3,
  QUEUED: 4,
  READY: 5,
  /** Another chest is unlocking, and the line is full. */
  BLOCKED: 6,
} as const;
export type ChestState = (typeof ChestState)[keyof typeof ChestState];

/** What the player can do with a chest, as it travels. */
export const ChestAction = { UNLOCK: 1, QUEUE: 2, VIDEO: 3, OPEN_NOW: 4, CLAIM: 5 } as const;
export type ChestAction = (typeof ChestAction)[keyof typeof ChestAction];
