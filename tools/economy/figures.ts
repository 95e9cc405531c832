/** What `npm run balance` tells of battles, so that they needn't be fought here. */
export const figures = {
  /** The odds are the ratio of the decks' strengths, to this power. */
  edge: 3.7,
  versusSeconds: [190, 285],
  /** With its boss's entrance. */
  roundSeconds: 49.3,
  /** Killed by each side. */
  versusBosses: [1, 3.1],
  coopRounds: [6, 9],
  coopRoundSeconds: 37,
  coopBosses: [3, 6],
  /** Half of all decks pass a level whose monsters are so many times as strong. */
  adventureEven: 3,
  adventureSeconds: 180,
  dungeonSeconds: 180,
} as const;
