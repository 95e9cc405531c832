import { event } from '../../../../engine';

export const EmailEvent = {
  /** A mail's attachments have been claimed. */
  SUCCEED_GAIN_AWARD: event<[id: number]>('SUCCEED_GAIN_AWARD'),
  DELETE_MAIL: event<[id: number]>('DELETE_MAIL'),
  /** The player opens a mail. */
  READ_MAIL: event<[id: number]>('READ_MAIL'),
  /** The list has been replaced, or a new mail has arrived. */
  DATA_MAIL: event('DATA_MAIL'),
};
