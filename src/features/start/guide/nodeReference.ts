import type { Node } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { MapType } from '../../../fight/enums';
import { EDataUtil } from '../../../util/EDataUtil';
import { PoolType } from '../../../util/PoolType';
import { locateNode } from './NodeLocator';

/** Something to point at, as named in the tutorial's data. */
export interface NodeReference {
  /** Cells: the first one with a plant counts. */
  readonly role?: readonly number[];
  readonly mapType?: MapType;
  /** The first of the player's cards with a plant on the grid. */
  readonly card?: 1;
  readonly node?: string;
  readonly childIndex?: number;
  /** A descendant of that child. */
  readonly child_node?: string;
}

const plantsOf = (side = MapType.MAP_SELF) =>
  assetsMgr.getMapRoleTypeRoles?.(side, PoolType.TYPE_ROLE_PLAY) ?? [];

/** The model of the plant on a cell. */
export function pictureAt(cell: number, side?: MapType): string | undefined {
  const bid = plantsOf(side)[cell]?.getData()?.getBid();
  return bid === undefined ? undefined : EDataUtil.getPlantEData(bid)?.res_bid;
}

function usedCard(): Node | null {
  const kinds = new Set(plantsOf().map((plant) => plant?.getData()?.getBid()));
  const cards = assetsMgr.getMapRoleTypeRoles?.(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? [];
  return cards.find((card) => card && kinds.has(card.getData()?.getBid()))?.node ?? null;
}

/** A string is taken as a path. */
export function getRelativeNode(reference: NodeReference | string): Node | null {
  if (typeof reference === 'string') return locateNode(reference);
  const { role, mapType, card, node: path, childIndex, child_node } = reference;
  if (card) return usedCard();
  if (role) {
    const plants = plantsOf(mapType);
    return role.map((cell) => plants[cell]?.node).find(Boolean) ?? null;
  }
  const node = path === undefined ? null : locateNode(path);
  if (!node || childIndex === undefined) return node;
  const child = node.child(childIndex);
  return child && child_node !== undefined ? locateNode(child_node, child) : child;
}
