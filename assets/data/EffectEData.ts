import { UnitType } from '../../src/dataEnum/scriptArguments';
import type { Data } from '../../src/dataEnum/tables';
import { numbered } from './curve';

export const EffectEData: Data<'EffectEData'> = {
  // Effects that last as long as a buff are larger on bosses.
  EffectEData: numbered(12001, 12025, () => ({
    type: [
      [UnitType.BOSS, 1.5],
      [UnitType.GIANT, 1.5],
    ],
  })),
};
