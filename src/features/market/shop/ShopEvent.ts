import { event } from '../../../../engine';
import type { ShopType } from '../../../dataEnum/ShopEnum';

export const ShopEvent = {
  /** The goods of a shop are here, or have changed. */
  UPDATE_SHOP: event<[shop: number]>('SHOP_UPDATE_SHOP'),
  /** A good was bought. `index` counts from 1. */
  UPDATE_GOOD: event<[good: { type: number; index: number }]>('SHOP_UPDATE_GOOD'),
  /** The boxes for videos are here, or have changed. */
  UPDATE_FREE_SHOP: event('SHOP_UPDATE_FREE_SHOP'),
  /** There may be more or less for nothing than before. */
  UPDATE_SHOPREAD: event('SHOP_UPDATE_SHOPREAD'),
  /** Shows a shop, from wherever the player is. */
  TO_SHOP: event<[shop: { type: ShopType }]>('SHOP_TO_SHOP'),
  /** Whether the player has the emojis that are sold. */
  BUY_EMOJI: event('SHOP_BUY_EMOJI'),
  /** A box for videos can be had again. */
  UPDATE_FREE_SHOP_TIME: event('UPDATE_FREE_SHOP_TIME'),
  /** The month card has begun or ended. */
  UPDATE_MONTH: event('SHOP_UPDATE_MONTH'),
  /** The next free ten draws have another time. */
  UPDATE_TEN_BOX_AD: event('UPDATE_TEN_BOX_AD'),
};
