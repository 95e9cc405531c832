/** Emit one of these on the bus and the player sees a short text over everything. */
export const MessageEvent = {
  /** With the result code of a reply. */
  MESSAGE_CODE: 'MESSAGE_CODE',
  /** With a language key. */
  MESSAGE_KEY: 'MESSAGE_KEY',
  /** With a finished text. */
  MESSAGE_TIP: 'MESSAGE_TIP',
  /** With the text key of a data table. */
  MESSAGE_CONFIG: 'MESSAGE_CONFIG',
  /** With a text for the line that runs across the screen. */
  ANNOUNCEMENtT: 'ANNOUNCEMENtT',
} as const;
