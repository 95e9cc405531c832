import { ElementBullet } from '../../../src/fight/effect/ElementBullet';
import { node, sprite } from '../../ui/kit';

export default node({ with: ElementBullet }, { sprite: sprite('fight/model/shot_1002') });
