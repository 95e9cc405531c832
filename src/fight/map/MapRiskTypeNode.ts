import { type Prefab, register } from '../../../engine';
import type { RiskLayout } from '../types';
import { MapTypeNode } from './MapTypeNode';

/** The side of an adventure, whose cells stand where its level says. */
export class MapRiskTypeNode extends MapTypeNode {
  buildGrids(_cells: RiskLayout['grids'], _prefab: Prefab, _hide = false): void {}
}

register({ MapRiskTypeNode });
