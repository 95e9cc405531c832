import type { Item, SC13200 } from '../../../proto/ProtoMessages';
import { OccasionPacks } from '../pushGift/OccasionPacks';
import { UpgradeGiftEvent } from './UpgradeGiftEvent';

/** Packs for plants that have reached a level. */
export const UpgradeGiftModel = new OccasionPacks<Item<SC13200, 'tasks'>>(
  UpgradeGiftEvent.UPGRADE_GIFT_UPDATE_DATA,
  UpgradeGiftEvent.UPGRADE_GIFT_REMOVE_GIFT,
);
