import { type Node, register } from '../../../engine';
import { MapType, type RiskPrefabType } from '../enums';
import type { RiskLayout } from '../types';
import { MapBaseNode } from './MapBaseNode';
import { MapRiskTypeNode } from './MapRiskTypeNode';

type Marker = NonNullable<RiskLayout['endNode']>;

/** The map of an adventure, built by its level. */
export class MapRiskNode extends MapBaseNode {
  protected readonly pathNode = this.bind('pathNode');
  protected readonly riskNode = this.bind('riskNode', MapRiskTypeNode);
  _levelData: RiskLayout | null = null;
  /** The background that it shows. */
  _preIndex = 1;
  readonly _poolStartNodes: Node[] = [];

  override getTypeNode(side: MapType): MapRiskTypeNode | null {
    return side === MapType.MAP_SELF ? this.riskNode : null;
  }

  /** Places a start or end marker. */
  setSOENode(_node: Node, _marker: Marker | null): void {}

  /** Pauses and asks whether to go on. */
  pauseOrReuseHandler(): void {}

  /** Gives the pieces below a node back. */
  _unuseNode(_kind: RiskPrefabType, _parent: Node): void {}
}

register({ MapRiskNode });
