import { TargetLevRole } from '../../../../src/fight/roles/TargetLevRole';
import { node, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

/** A card of the other deck. */
export default node(
  { size: [66, 74], with: TargetLevRole },
  {
    qualityBgSprite: sprite(''),
    rootSprite: sprite(''),
    type: sprite('', { size: [24, 24], at: [-22, 26] }),
    levLabel: digits('NORMAL', 18, { at: [0, -30] }),
  },
);
