import { MapPVENode } from '../../../../src/fight/map/MapPVENode';
import { bossBar, duoMap } from '../../map';

export default duoMap(MapPVENode, false, bossBar({}));
