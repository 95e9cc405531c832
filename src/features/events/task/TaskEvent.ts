import { event } from '../../../../engine';

export const TaskEvent = {
  /** Another co-op card chest, or one that takes another number of cards. */
  UPDATA_CARD_NUM: event('CARD_UPDATA_CARD_NUM'),
};
