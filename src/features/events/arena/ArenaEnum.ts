/** The state of a reward on the arena's track. */
export const ArenaAwardGain = {
  none: 0,
  /** Ready to claim. */
  gain: 1,
  over: 2,
} as const;
