import type { Feature } from '../../Feature';

/** Tasks of the day. */
export const task: Feature = {};
