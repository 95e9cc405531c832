import { event } from '../../../../engine';

/** None of these events names the channel. */
export const PushGiftEvent = {
  /** All packs of a channel were replaced. */
  UPDATE_GIFTS: event('PUSHGIFT_UPDATE_GIFTS'),
  ADD_GIFT: event<[id: number]>('PUSHGIFT_ADD_GIFT'),
  /** A pack was bought. */
  REMOVE_GIFT: event<[id: number]>('PUSHGIFT_REMOVE_GIFT'),
  SELECT_MENU: event<[index: number]>('PUSHGIFT_SELECT_MENU'),
};
