import type { Feature } from '../../Feature';

/** Packs that are offered for some time. */
export const packs: Feature = {};
