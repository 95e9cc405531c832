import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import type { Feature } from '../../Feature';
import { sendUnlocks } from '../../unlocks';

/** Features open as the player gets on. */
export const unlocks: Feature = {
  opens: { [CliModIndex.MAIN_FIGHT]: 0 },
  enter: sendUnlocks,

  requests: {
    /** At what the player looks changes nothing here. */
    11312() {},
    11313() {},
  },
};
