import { event } from '../../../../engine';

export const GiftEvent = {
  /** All gifts were replaced. */
  UPDATE_GIFTS: event('GIFT_UPDATE_GIFTS'),
  SELECT_GIFT_MENU: event<[gift: number]>('GIFT_SELECT_GIFT_MENU'),
  UPDATE_CHARGE_NUM: event('GIFT_UPDATE_CHARGE_NUM'),
  /** The server asks for the gifts to be shown. */
  SHOW_GIFT: event('GIFT_SHOW_GIFT'),
  /** The product that activates a gift has arrived. */
  UPDATE_DIRECT_CHARGE: event<[gift: number]>('GIFT_UPDATE_DIRECT_CHARGE'),
};
