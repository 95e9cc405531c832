import { LaserBullet } from '../../../src/fight/effect/LaserBullet';
import { sprite } from '../../ui/kit';

/** Its length is its width times `scaleX`. */
export default sprite('fight/model/laser', {
  size: [100, 24],
  anchor: [0, 0.5],
  z: -0.5,
  with: LaserBullet,
});
