/** Each but the last with the id of the mail. */
export const EmailEvent = {
  /** What was attached is the player's now. */
  SUCCEED_GAIN_AWARD: 'SUCCEED_GAIN_AWARD',
  DELETE_MAIL: 'DELETE_MAIL',
  /** The player opens it. */
  READ_MAIL: 'READ_MAIL',
  /** The list is new, or a mail has come. */
  DATA_MAIL: 'DATA_MAIL',
} as const;
