import { event, eventFamily, type Vec2 } from '../../../../engine';

/** Something that the player gets: `num` is the new total, `cur` what was there before. */
export interface Gain {
  bid: number;
  /** -1 for a plant that is new. */
  cur: number;
  num: number;
}

export const PushEvent = {
  PUSH_ASSET: event<[gain: Gain]>('PUSH_PUSH_ASSET'),
  PUSH_PLANT: event<[gain: Gain]>('PUSH_PUSH_PLANT'),
  PUSH_SKIN: event<[gain: Gain]>('PUSH_PUSH_SKIN'),
  /** By `ItemType`. */
  PUSH_ITEM_: eventFamily<[gain: Gain]>('PUSH_PUSH_ITEM_'),
  /** A model has noticed an increase, which is to be shown. */
  PUSH_REWARD: event<[gain: Gain]>('PUSH_PUSH_REWARD'),
  /** The player has seen what was in a box. */
  UNPACKED: event('PUSH_UNPACKED'),
  /** A currency has grown that no view shows. */
  QUIET_GAIN: event<[gain: Gain]>('PUSH_QUIET_GAIN'),
  PUSH_FLY: event<[gain: Gain]>('PUSH_PUSH_FLY'),
  /** The next gain of this currency flies from these places on the screen. */
  FLIES_FROM: event<[bid: number, starts: readonly Vec2[]]>('PUSH_FLIES_FROM'),
  /** All that a tap has claimed is here. It flies off from this place on the screen, in so many ms. */
  CLAIMED: event<[gains: readonly Gain[], place: Vec2, pause: number]>('PUSH_CLAIMED'),
  /** No view shows gains any more: what lay behind is in sight again. */
  SEEN: event('PUSH_SEEN'),
  /** Its icons have reached their counter. */
  FLOWN: event<[gain: Gain]>('PUSH_FLOWN'),
};
