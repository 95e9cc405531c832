import type { Feature } from '../../Feature';

/** What videos bring each day. */
export const dailyWelfare: Feature = {};
