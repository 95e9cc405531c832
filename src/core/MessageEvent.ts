import { event } from '../../engine';

/** Emit one of these on the bus to show the player a short text above everything else. */
export const MessageEvent = {
  /** The result code of a reply. */
  MESSAGE_CODE: event<[code: number]>('MESSAGE_CODE'),
  /** A language key. */
  MESSAGE_KEY: event<[key: string]>('MESSAGE_KEY'),
  /** A complete text. */
  MESSAGE_TIP: event<[text: string]>('MESSAGE_TIP'),
  /** A text key of a data table. */
  MESSAGE_CONFIG: event<[key: string]>('MESSAGE_CONFIG'),
  /** A text for the ticker that runs across the screen. */
  ANNOUNCEMENtT: event<[text: string]>('ANNOUNCEMENtT'),
};
