import { MapPVPNode } from '../../../../src/fight/map/MapPVPNode';
import { duoMap } from '../../map';

export default duoMap(MapPVPNode, true);
