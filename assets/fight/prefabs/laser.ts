import { LaserBullet } from '../../../src/fight/effect/LaserBullet';
import { sprite } from '../../ui/kit';

/** Its length is its width times `scaleX`. */
export default sprite('', { size: [100, 20], anchor: [0, 0.5], with: LaserBullet });
