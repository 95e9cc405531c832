/*
 * Keeps `riskMap`'s default level pill and adds nothing to the bar.
 */
import { MapRiskNode } from '../../../../src/fight/map/MapRiskNode';
import { riskMap } from '../../risk';

export default riskMap(MapRiskNode);
