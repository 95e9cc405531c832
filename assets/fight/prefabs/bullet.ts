import { FightBullet } from '../../../src/fight/effect/FightBullet';
import { sprite } from '../../ui/kit';

/** It flies over the monsters of its path, but hides neither plants nor bosses. */
export default sprite('fight/model/shot_1010', { z: -0.5, with: FightBullet });
