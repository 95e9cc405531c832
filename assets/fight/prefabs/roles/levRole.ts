import { LevRole } from '../../../../src/fight/roles/LevRole';
import { HslSprite } from '../../../../src/ui/components/HslSprite';
import { node, plate, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

/** A card of the own deck. What its next level costs stands at its upper edge. */
export default node(
  { size: [88, 98], with: LevRole },
  {
    card: node({ scale: 0.95 }, { qualityBgSprite: sprite('', { with: HslSprite }) }),
    picture: node({ scale: 0.66, at: [0, 2] }, { rootSprite: sprite('', { with: HslSprite }) }),
    type: sprite('', { size: [28, 28], at: [-33, -34] }),
    levLabel: digits('LV', 22, { at: [4, -36] }),
    cost: plate(
      'pill',
      { size: [64, 26], at: [0, 45] },
      {
        energy: sprite('ui/atlas/fight/energy', { size: [24, 24], at: [-17, 0] }),
        spLabel: digits('NORMAL', 20, { at: [10, 0] }),
      },
    ),
  },
);
