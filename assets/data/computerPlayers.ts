/** How well the server's players play. */
export interface Skilled {
  /** Milliseconds between actions on average, varying by 30 %. */
  pause: number;
  /** How often it looks for the best move instead of the first that comes to mind. */
  wits: number;
  /** How often it considers raising a card. */
  raises: number;
  /** The rounds before which nobody beats it: the shortest battles take a quarter longer. */
  stands: number;
}

/** With equal decks, each beats the previous one in two of three battles. */
export const strengths: readonly [Skilled, Skilled, Skilled, Skilled, Skilled] = [
  { pause: 6800, wits: 0, raises: 0, stands: 1.4 },
  { pause: 5300, wits: 0.05, raises: 0.15, stands: 2.3 },
  { pause: 3700, wits: 0.12, raises: 0.35, stands: 3.1 },
  { pause: 2300, wits: 0.5, raises: 0.8, stands: 3.65 },
  { pause: 700, wits: 1, raises: 1, stands: 3.8 },
];

/** The first opponents of a new player, who lose. */
export const beginner: Skilled = { pause: 13_000, wits: 0, raises: 0, stands: 1.4 };

const TIERS = 5;

/** The opponents for a trophy tier; the last five tiers meet the strongest. */
export const skillAt = (tier: number): Skilled =>
  strengths[Math.min(Math.floor((tier - 1) / TIERS), strengths.length - 1)] ?? strengths[0];
