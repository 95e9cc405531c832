import { FightBullet } from '../../../src/fight/effect/FightBullet';
import { sprite } from '../../ui/kit';

export default sprite('', { with: FightBullet });
