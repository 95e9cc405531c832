import type { Feature } from '../../Feature';

/** Targets of a player's first days. */
export const growthFund: Feature = {};
