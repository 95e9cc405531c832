import { event, eventFamily, type Vec2 } from '../../../../engine';

/** Something the player gains: `num` is the new total, `cur` the one before. */
export interface Gain {
  bid: number;
  /** -1 for a new plant. */
  cur: number;
  num: number;
}

export const PushEvent = {
  PUSH_ASSET: event<[gain: Gain]>('PUSH_PUSH_ASSET'),
  PUSH_PLANT: event<[gain: Gain]>('PUSH_PUSH_PLANT'),
  PUSH_SKIN: event<[gain: Gain]>('PUSH_PUSH_SKIN'),
  /** By `ItemType`. */
  PUSH_ITEM_: eventFamily<[gain: Gain]>('PUSH_PUSH_ITEM_'),
  /** A model has noticed an increase that should be shown. */
  PUSH_REWARD: event<[gain: Gain]>('PUSH_PUSH_REWARD'),
  /** The player has seen the contents of a box. */
  UNPACKED: event('PUSH_UNPACKED'),
  /** A currency has grown without a view to show it. */
  QUIET_GAIN: event<[gain: Gain]>('PUSH_QUIET_GAIN'),
  PUSH_FLY: event<[gain: Gain]>('PUSH_PUSH_FLY'),
  /** The next gain of this currency flies from these places on the screen. */
  FLIES_FROM: event<[bid: number, starts: readonly Vec2[]]>('PUSH_FLIES_FROM'),
  /** Everything claimed with a tap is here, and flies off from this place after this many ms. */
  CLAIMED: event<[gains: readonly Gain[], place: Vec2, pause: number]>('PUSH_CLAIMED'),
  /** No view shows gains any more: whatever was behind them is visible again. */
  SEEN: event('PUSH_SEEN'),
  /** The gain's icons have reached their counter. */
  FLOWN: event<[gain: Gain]>('PUSH_FLOWN'),
};
