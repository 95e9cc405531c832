/*
 * A monster whose picture moves with `Gait`. The life bar and its number start at opacity 0, so
 * they stay invisible until that is raised.
 */
import { Gait } from '../../../../src/fight/looks/Gait';
import { MonsterRole } from '../../../../src/fight/roles/MonsterRole';
import { node, progress, sprite } from '../../../ui/kit';
import { digits } from '../../parts';

export default node(
  { size: [76, 76], with: MonsterRole },
  {
    rootSprite: sprite('', { with: Gait }),
    life: progress({ size: [100, 24], scale: 0.52, colour: 'red', value: 1, opacity: 0 }),
    hpLabel: digits('NORMAL', 24, { at: [0, -42], size: [140, 26], opacity: 0 }),
  },
);
