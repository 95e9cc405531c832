import { event } from '../../../../engine';
import type { ShopType } from '../../../dataEnum/ShopEnum';

export const ShopEvent = {
  /** The goods of a shop have arrived or changed. */
  UPDATE_SHOP: event<[shop: number]>('SHOP_UPDATE_SHOP'),
  /** A good was bought. `index` counts from 1. */
  UPDATE_GOOD: event<[good: { type: number; index: number }]>('SHOP_UPDATE_GOOD'),
  /** The boxes for videos have arrived or changed. */
  UPDATE_FREE_SHOP: event('SHOP_UPDATE_FREE_SHOP'),
  /** The number of free goods may have changed. */
  UPDATE_SHOPREAD: event('SHOP_UPDATE_SHOPREAD'),
  /** Opens a shop, wherever the player is. */
  TO_SHOP: event<[shop: { type: ShopType }]>('SHOP_TO_SHOP'),
  /** The emojis for sale have been bought, or not. */
  BUY_EMOJI: event('SHOP_BUY_EMOJI'),
  /** A box for videos is available again. */
  UPDATE_FREE_SHOP_TIME: event('UPDATE_FREE_SHOP_TIME'),
  /** The month card has begun or ended. */
  UPDATE_MONTH: event('SHOP_UPDATE_MONTH'),
  /** The time of the next free ten draws has changed. */
  UPDATE_TEN_BOX_AD: event('UPDATE_TEN_BOX_AD'),
};
