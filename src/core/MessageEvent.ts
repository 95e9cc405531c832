import { event } from '../../engine';

/** Emit one of these on the bus and the player sees a short text over everything. */
export const MessageEvent = {
  /** The result code of a reply. */
  MESSAGE_CODE: event<[code: number]>('MESSAGE_CODE'),
  /** A language key. */
  MESSAGE_KEY: event<[key: string]>('MESSAGE_KEY'),
  /** A finished text. */
  MESSAGE_TIP: event<[text: string]>('MESSAGE_TIP'),
  /** The text key of a data table. */
  MESSAGE_CONFIG: event<[key: string]>('MESSAGE_CONFIG'),
  /** A text for the line that runs across the screen. */
  ANNOUNCEMENtT: event<[text: string]>('ANNOUNCEMENtT'),
};
