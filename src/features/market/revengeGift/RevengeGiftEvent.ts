import { event } from '../../../../engine';

export const RevengeGiftEvent = {
  /** All packs were replaced. */
  REVENGE_GIFT_UPDATE_DATA: event('REVENGE_GIFT_UPDATE_DATA'),
  REVENGE_GIFT_SELECT_MENU: event<[index: number]>('REVENGE_GIFT_SELECT_MENU'),
  /** A pack was bought. */
  REVENGE_GIFT_REMOVE_GIFT: event('REVENGE_GIFT_REMOVE_GIFT'),
};
