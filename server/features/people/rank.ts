import type { Feature } from '../../Feature';

/** Who stands where. */
export const rank: Feature = {};
