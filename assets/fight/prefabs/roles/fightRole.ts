import { PlayRole } from '../../../../src/fight/roles/PlayRole';
import { HslSprite } from '../../../../src/util/HslSprite';
import { node, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

/** A plant on its cell. */
export default node(
  { size: [100, 105], with: PlayRole },
  {
    qualityBgSprite: sprite('', { with: HslSprite }),
    rootNode: node({}, { rootSprite: sprite('', { with: HslSprite }) }),
    bulletSprite: sprite('', { with: HslSprite }),
    levLabel: digits('PLANT', 34, { at: [32, -16] }),
  },
);
