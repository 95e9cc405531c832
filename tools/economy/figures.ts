/** The results of `npm run balance`, so that battles needn't be fought here. */
export const figures = {
  /** The odds of winning are the ratio of the decks' strengths, to this power. */
  edge: 3.7,
  versusSeconds: [190, 285],
  /** Including its boss's entrance. */
  roundSeconds: 49.3,
  /** The number killed by each side. */
  versusBosses: [1, 3.1],
  coopRounds: [6, 9],
  coopRoundSeconds: 37,
  coopBosses: [3, 6],
  /** Half of all decks pass a level whose monsters are this many times as strong. */
  adventureEven: 3,
  adventureSeconds: 180,
  dungeonSeconds: 180,
} as const;
