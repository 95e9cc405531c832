import { event } from '../../../../engine';

export const GiftEvent = {
  /** All gifts were replaced. */
  UPDATE_GIFTS: event('GIFT_UPDATE_GIFTS'),
  SELECT_GIFT_MENU: event<[gift: number]>('GIFT_SELECT_GIFT_MENU'),
  UPDATE_CHARGE_NUM: event('GIFT_UPDATE_CHARGE_NUM'),
  /** The server wants the player to see the gifts. */
  SHOW_GIFT: event('GIFT_SHOW_GIFT'),
  /** What buys a gift is here. */
  UPDATE_DIRECT_CHARGE: event<[gift: number]>('GIFT_UPDATE_DIRECT_CHARGE'),
};
