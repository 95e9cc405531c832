import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { type QuadTree, QuadTreeEnum } from '../../util/QuadTree';
import { AssetMgr, assetsMgr } from '../AssetMgr';
import { type MapType, SIDES } from '../enums';
import type { MapGrid } from '../map/MapGrid';
import { MapPath } from '../map/MapPath';
import { isBlock, meet } from '../map/pathObjects';
import type { Monster, Path, Unit } from '../types';

/** A side's path; `create` makes a missing one. */
export function getMap(side: MapType, index = 0, create = false): Path | null {
  const known = assetsMgr._maps[side]?.[index];
  if (known || !create) return known ?? null;
  const path = pool.get(PoolType.TYPE_MAP, MapPath);
  path.mapType = side;
  assetsMgr._maps[side] ??= [];
  assetsMgr._maps[side][index] = path;
  return path;
}

/** All of a side. */
export const getPaths = (side: MapType): readonly Path[] => assetsMgr._maps[side] ?? [];

/** The path of the opposite side. */
export function getTargetMap(side: MapType, index = 0): Path | null {
  return assetsMgr.getMap(assetsMgr.getTargetMapType(side), index);
}

/** The battle gives its cells back at the end. */
export function addMapGrid(cell: MapGrid | null): void {
  if (cell) assetsMgr._grids.push(cell);
}

/** The first cell that begins at this point. */
export function getMapGridByVec(point: Point): MapGrid | null {
  return assetsMgr._grids.find((cell) => cell.fuzzySame(point)) ?? null;
}

/** The cell at a distance along the path. */
export function calcMapGridIndexByPixel(pixel: number, up = false): number {
  const index = pixel / AssetMgr.MAP_GRID_SIZE;
  return up ? Math.ceil(index) : Math.floor(index);
}

export function calcPixelByMapGridIndex(index: number): number {
  return index * AssetMgr.MAP_GRID_SIZE;
}

export function insertQuadTree(unit: Unit): void {
  if (unit.getIsValid()) assetsMgr._quadTree?.insert(unit);
}

/** Tells a unit which node of the tree holds it. */
export function reflectQuadTree(unit: Unit, node: QuadTree): void {
  if (unit.getIsValid()) unit.reflectQuadTree(node);
}

/** Whether a unit must be placed anew in the tree; asked once for each move. */
export function quadTreeChanged(unit: Unit): boolean {
  const { QUADTREE_CHANGED } = ActionFlagType;
  const changed = unit.getIsValid() && unit.isActionFlagOn(QUADTREE_CHANGED) !== 0;
  if (changed) unit.offActionFlag(QUADTREE_CHANGED);
  return changed;
}

/** How far a unit reaches beyond the middle of a node to each side; below 0 not at all. */
function reach(unit: Unit, node: QuadTree) {
  const x = unit.x - node.getCenterX();
  const y = unit.y - node.getCenterY();
  const halfWidth = unit.getBoundWidth() * unit.getBoundAnchorX();
  const halfHeight = unit.getBoundHeight() * unit.getBoundAnchorY();
  return {
    right: halfWidth + x,
    left: halfWidth - x,
    up: halfHeight + y,
    down: halfHeight - y,
  };
}

/** The quadrant that wholly holds a unit. */
export function quadTreeIndex(node: QuadTree, unit: Unit): QuadTreeEnum {
  const { right, left, up, down } = reach(unit, node);
  const isRight = left < 0;
  if ((!isRight && right >= 0) || (down >= 0 && up >= 0)) return QuadTreeEnum.COMMON;
  if (down < 0) return isRight ? QuadTreeEnum.FIRST : QuadTreeEnum.SECOND;
  return isRight ? QuadTreeEnum.FOUR : QuadTreeEnum.THIRD;
}

/** All quadrants that a unit reaches into. */
export function getQuadNodeIndcies(unit: Unit, node: QuadTree, found: number[] = []): number[] {
  if (!unit.getIsValid()) return found;
  const { right, left, up, down } = reach(unit, node);
  if (right > 0 && up > 0) found.push(QuadTreeEnum.FIRST);
  if (left > 0 && up > 0) found.push(QuadTreeEnum.SECOND);
  if (left > 0 && down > 0) found.push(QuadTreeEnum.THIRD);
  if (right > 0 && down > 0) found.push(QuadTreeEnum.FOUR);
  return found;
}

export function checkNodeCollider(a: Unit, b: Unit): boolean {
  if (!a.getIsValid() || !b.getIsValid() || !a.checkSameMapType(b)) return false;
  return a.getBoundRect(assetsMgr._rect1).intersects(b.getBoundRect(assetsMgr._rect2));
}

/** Whether anything lies on the paths that monsters may run into. It alone is in the tree. */
export function hasPathObjects(): boolean {
  return SIDES.some((side) => assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MAP)?.length);
}

/** A monster runs into what lies on the path: where that stops it, in pixels, or not-a-number. */
export function quadTreeCollider(monster: Monster): number {
  const { _quadTree: tree, _colliders: found } = assetsMgr;
  if (!tree || !monster.getIsValid()) return Number.NaN;
  found.length = 0;
  tree.colliderObjects(monster, found);
  const death = meet(monster, found);
  const block = Number.isNaN(death) ? found.find(isBlock) : undefined;
  return block ? block.getPixel() - monster.distance(block) : death;
}
