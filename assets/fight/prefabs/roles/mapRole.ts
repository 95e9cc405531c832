import { MapRole } from '../../../../src/fight/roles/MapRole';
import { node, sprite } from '../../../ui/kit';

/** An object on a path. */
export default node({ with: MapRole }, { rootSprite: sprite('') });
