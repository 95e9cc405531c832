import { FightBullet } from '../../../src/fight/effect/FightBullet';
import { sprite } from '../../ui/kit';

export default sprite('fight/model/shot_1010', { with: FightBullet });
