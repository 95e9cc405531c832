import type { Feature } from '../../Feature';

/** Tasks that lead through the game, one after the other. */
export const mainTask: Feature = {};
