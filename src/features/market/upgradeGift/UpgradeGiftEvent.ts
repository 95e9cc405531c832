import { event } from '../../../../engine';

export const UpgradeGiftEvent = {
  /** All packs were replaced. */
  UPGRADE_GIFT_UPDATE_DATA: event('UPGRADE_GIFT_UPDATE_DATA'),
  UPGRADE_GIFT_SELECT_MENU: event<[index: number]>('UPGRADE_GIFT_SELECT_MENU'),
  /** A pack has been bought. */
  UPGRADE_GIFT_REMOVE_GIFT: event('UPGRADE_GIFT_REMOVE_GIFT'),
};
