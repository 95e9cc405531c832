import type { Feature } from '../../Feature';

/** Expeditions of plants, which take their time. */
export const adventure: Feature = {};
