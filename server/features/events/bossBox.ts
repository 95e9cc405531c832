import type { Feature } from '../../Feature';

/** The season's pass, which medals fill. */
export const bossBox: Feature = {};
