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

/** A side's path; `create` adds it if it is missing. */
export function getMap(side: MapType, index = 0, create = false): Path | null {
  const known = assetsMgr._maps[side]?.[index];
  if (known || !create) return known ?? null;
  const path = pool.get(PoolType.TYPE_MAP, MapPath);
  path.mapType = side;
  assetsMgr._maps[side] ??= [];
  assetsMgr._maps[side][index] = path;
  return path;
}

/** All paths of a side. */
export const getPaths = (side: MapType): readonly Path[] => assetsMgr._maps[side] ?? [];

/** The path of the opposite side. */
export function getTargetMap(side: MapType, index = 0): Path | null {
  return assetsMgr.getMap(assetsMgr.getTargetMapType(side), index);
}

/** Registers a cell, to be returned to its pool after the battle. */
export function addMapGrid(cell: MapGrid | null): void {
  if (cell) assetsMgr._grids.push(cell);
}

/** The first cell that starts at this point. */
export function getMapGridByVec(point: Point): MapGrid | null {
  return assetsMgr._grids.find((cell) => cell.fuzzySame(point)) ?? null;
}

/** The index of the cell at a distance along the path. */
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

/** Tells a unit which node of the tree contains it. */
export function reflectQuadTree(unit: Unit, node: QuadTree): void {
  if (unit.getIsValid()) unit.reflectQuadTree(node);
}

/** Whether a unit must be reinserted into the tree. Asking resets the flag. */
export function quadTreeChanged(unit: Unit): boolean {
  const { QUADTREE_CHANGED } = ActionFlagType;
  const changed = unit.getIsValid() && unit.isActionFlagOn(QUADTREE_CHANGED) !== 0;
  if (changed) unit.offActionFlag(QUADTREE_CHANGED);
  return changed;
}

/** How far a unit extends beyond the centre of a node in each direction; negative if it doesn't. */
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

/** The quadrant that entirely contains a unit. */
export function quadTreeIndex(node: QuadTree, unit: Unit): QuadTreeEnum {
  const { right, left, up, down } = reach(unit, node);
  const isRight = left < 0;
  if ((!isRight && right >= 0) || (down >= 0 && up >= 0)) return QuadTreeEnum.COMMON;
  if (down < 0) return isRight ? QuadTreeEnum.FIRST : QuadTreeEnum.SECOND;
  return isRight ? QuadTreeEnum.FOUR : QuadTreeEnum.THIRD;
}

/** All quadrants that a unit extends into. */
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

/** Whether there is anything on the paths that monsters may run into. The tree contains nothing else. */
export function hasPathObjects(): boolean {
  return SIDES.some((side) => assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MAP)?.length);
}

/** Checks what a monster has run into on the path: returns the position that stops it, in pixels, or NaN. */
export function quadTreeCollider(monster: Monster): number {
  const { _quadTree: tree, _colliders: found } = assetsMgr;
  if (!tree || !monster.getIsValid()) return Number.NaN;
  found.length = 0;
  tree.colliderObjects(monster, found);
  const death = meet(monster, found);
  const block = Number.isNaN(death) ? found.find(isBlock) : undefined;
  return block ? block.getPixel() - monster.distance(block) : death;
}
