import { kept } from '../kept';

/** What a player's battles leave behind. */
export const careerOf = kept('career', () => ({
  /** Versus battles so far. */
  battles: 0,
  /** How many of the latest ones were won in a row. */
  streak: 0,
  /** Chests won so far. They come in a fixed order. */
  chests: 0,
  /** The kind of battle that has begun but not ended; 0 for none. */
  begun: 0,
  /** The kind of chest that the player will get back at the main view. */
  owedChest: 0,
  /** The next battle pays more. */
  hasBonus: false,
  /** The tier after the victory whose result is on screen; a video adds to it. */
  wonTier: 0,
  /** What a video adds after a co-op battle, by item. */
  coopBonus: {} as Record<number, number>,
  /** The same once it has been added, as long as the result is on screen. */
  coopAdded: {} as Record<number, number>,
  /** The latest opponents controlled by the server, by id. */
  met: [] as string[],
}));
