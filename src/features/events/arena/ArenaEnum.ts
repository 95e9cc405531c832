/** Of a reward on the arena's track. */
export const ArenaAwardGain = {
  none: 0,
  /** It can be claimed. */
  gain: 1,
  over: 2,
} as const;
