/** Something that the player gets: `num` is the new total, `cur` what was there before. */
export interface Gain {
  bid: number;
  /** -1 for a plant that is new. */
  cur: number;
  num: number;
}

/** Each with a `Gain`. */
export const PushEvent = {
  PUSH_ASSET: 'PUSH_PUSH_ASSET',
  PUSH_PLANT: 'PUSH_PUSH_PLANT',
  PUSH_SKIN: 'PUSH_PUSH_SKIN',
  /** Followed by the `ItemType`. */
  PUSH_ITEM_: 'PUSH_PUSH_ITEM_',
  /** A model has noticed an increase, which is to be shown. */
  PUSH_REWARD: 'PUSH_PUSH_REWARD',
  PUSH_FLY: 'PUSH_PUSH_FLY',
} as const;
