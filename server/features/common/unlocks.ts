import type { Feature } from '../../Feature';
import { sendUnlocks } from '../../unlocks';

/** Features open as the player gets on. */
export const unlocks: Feature = {
  enter: sendUnlocks,
};
