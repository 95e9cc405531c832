import { event } from '../../../../engine';

export const EmailEvent = {
  /** What was attached is the player's now. */
  SUCCEED_GAIN_AWARD: event<[id: number]>('SUCCEED_GAIN_AWARD'),
  DELETE_MAIL: event<[id: number]>('DELETE_MAIL'),
  /** The player opens it. */
  READ_MAIL: event<[id: number]>('READ_MAIL'),
  /** The list is new, or a mail has come. */
  DATA_MAIL: event('DATA_MAIL'),
};
