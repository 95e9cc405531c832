export const GainEvent = {
  /** The light of the gains now only goes on. */
  CHANGE_EFFECT: 'CHANGE_EFFECT',
} as const;
