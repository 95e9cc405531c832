import { kept } from '../kept';

/** What the battles of a player leave behind. */
export const careerOf = kept('career', () => ({
  /** Versus battles so far. */
  battles: 0,
  /** Of those, won in a row. */
  streak: 0,
  /** Chests won so far: they come in a fixed order. */
  chests: 0,
  /** The kind of battle that has begun and not ended yet; 0 for none. */
  begun: 0,
  /** The kind of a chest that comes when the player is at the main view again. */
  owedChest: 0,
  /** The next battle brings more. */
  hasBonus: false,
  /** The tier after the victory whose result the player looks at; a video adds to it. */
  wonTier: 0,
  /** What a video brings after a co-op battle, by item. */
  coopBonus: {} as Record<number, number>,
  /** The last opponents of the server's, by id. */
  met: [] as string[],
}));
