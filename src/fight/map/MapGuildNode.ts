import { register } from '../../../engine';
import type { Row } from '../../dataEnum/tables';
import { MapRiskNode } from './MapRiskNode';

/** The map of a union dungeon. */
export class MapGuildNode extends MapRiskNode {
  _guildEData: Row<'UnionEData', 'UnionDungEData'> | null = null;
}

register({ MapGuildNode });
