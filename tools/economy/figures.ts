/** What `npm run balance` tells of battles, so that they needn't be fought here. */
export const figures = {
  /** The odds are the ratio of the decks' strengths, to this power. */
  edge: 4,
  versusSeconds: [190, 285],
  /** With its boss's entrance. */
  roundSeconds: 49.3,
  coopRounds: [7, 9],
  coopRoundSeconds: 40,
  /** With a deck as a level asks for. */
  adventureWins: 0.75,
  adventureSeconds: 150,
  dungeonSeconds: 180,
} as const;
