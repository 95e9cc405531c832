import { TargetLevRole } from '../../../../src/fight/roles/TargetLevRole';
import { node, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

/** A card of the other player's deck. */
export default node(
  { size: [66, 74], with: TargetLevRole },
  {
    card: node({ scale: 0.71 }, { qualityBgSprite: sprite('') }),
    picture: node({ scale: 0.5, at: [0, 2] }, { rootSprite: sprite('') }),
    type: sprite('', { size: [20, 20], at: [-25, -26] }),
    levLabel: digits('LV', 20, { at: [8, -27] }),
  },
);
