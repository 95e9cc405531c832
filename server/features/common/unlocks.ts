import type { Feature } from '../../Feature';
import { sendUnlocks } from '../../unlocks';

/** Features open as the player makes progress. */
export const unlocks: Feature = {
  enter: sendUnlocks,

  requests: {
    /** What the player looks at makes no difference here. */
    11312() {},
    11313() {},
  },
};
