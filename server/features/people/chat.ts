import type { Feature } from '../../Feature';

/** What players say to each other. */
export const chat: Feature = {};
