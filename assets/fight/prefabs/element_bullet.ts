import { ElementBullet } from '../../../src/fight/effect/ElementBullet';
import { node, sprite } from '../../ui/kit';

/** The picture is turned so that the thorn flies point first. */
const thorn = sprite('fight/model/shot_1002', { angle: 180, scale: 1.3 });

export default node({ with: ElementBullet }, { sprite: node({}, { thorn }) });
