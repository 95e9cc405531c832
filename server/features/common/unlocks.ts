import type { Feature } from '../../Feature';
import { sendUnlocks } from '../../unlocks';

/** Features open as the player gets on. */
export const unlocks: Feature = {
  enter: sendUnlocks,

  requests: {
    /** At what the player looks changes nothing here. */
    11312() {},
    11313() {},
  },
};
