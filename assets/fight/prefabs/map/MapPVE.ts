import { MapPVENode } from '../../../../src/fight/map/MapPVENode';
import { duoMap } from '../../map';

export default duoMap(MapPVENode, false);
