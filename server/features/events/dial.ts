import type { Feature } from '../../Feature';

/** The lucky wheel. */
export const dial: Feature = {};
