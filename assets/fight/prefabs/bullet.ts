import { FightBullet } from '../../../src/fight/effect/FightBullet';
import { sprite } from '../../ui/kit';

/** Flies over the monsters of its path, but doesn't hide plants or bosses. */
export default sprite('fight/model/shot_1010', { z: -0.5, with: FightBullet });
