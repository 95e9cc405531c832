import type { Item, SC13100 } from '../../../proto/ProtoMessages';
import { OccasionPacks } from '../pushGift/OccasionPacks';
import { RevengeGiftEvent } from './RevengeGiftEvent';

/** Packs for players who have lost several battles. */
export const RevengeGiftModel = new OccasionPacks<Item<SC13100, 'tasks'>>(
  RevengeGiftEvent.REVENGE_GIFT_UPDATE_DATA,
  RevengeGiftEvent.REVENGE_GIFT_REMOVE_GIFT,
);
