import type { Feature } from '../../Feature';

/** Friends, and the hearts that they give. */
export const friend: Feature = {};
