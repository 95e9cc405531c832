import type { Feature } from '../../Feature';

/** Shops that sell for what the game has. */
export const shop: Feature = {};
