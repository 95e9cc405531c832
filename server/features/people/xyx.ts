import type { Feature } from '../../Feature';

/** What the platforms of other apps bring. */
export const xyx: Feature = {};
