import { LevRole } from '../../../../src/fight/roles/LevRole';
import { HslSprite } from '../../../../src/ui/components/HslSprite';
import { node, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

/** A card of the own deck. */
export default node(
  { size: [88, 98], with: LevRole },
  {
    qualityBgSprite: sprite('', { with: HslSprite }),
    rootSprite: sprite('', { with: HslSprite }),
    type: sprite('', { size: [30, 30], at: [-30, 36] }),
    levLabel: digits('LV', 22, { at: [0, -40] }),
    spLabel: digits('NORMAL', 22, { at: [0, 56] }),
  },
);
