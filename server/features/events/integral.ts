import type { Feature } from '../../Feature';

/** The road of trophies, with a season's steps. */
export const integral: Feature = {};
