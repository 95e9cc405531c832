import type { Feature } from '../../Feature';

/** A run of battles with plants that are picked on the way. */
export const arena: Feature = {};
