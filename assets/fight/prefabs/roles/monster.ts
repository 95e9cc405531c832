import { Gait } from '../../../../src/fight/looks/Gait';
import { MonsterRole } from '../../../../src/fight/roles/MonsterRole';
import { node, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

export default node(
  { size: [76, 76], with: MonsterRole },
  {
    rootSprite: sprite('', { with: Gait }),
    hpLabel: digits('NORMAL', 24, { at: [0, -42], size: [140, 26] }),
  },
);
