import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { type QuadTree, QuadTreeEnum } from '../../util/QuadTree';
import { AssetMgr, assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { MapGrid } from '../map/MapGrid';
import { MapPath } from '../map/MapPath';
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
export function quadTreeChanged(_unit: Unit): boolean {
  return false;
}

/** The quadrant that wholly holds a unit. */
export function quadTreeIndex(_node: QuadTree, _unit: Unit): QuadTreeEnum {
  return QuadTreeEnum.COMMON;
}

/** All quadrants that a unit reaches into. */
export function getQuadNodeIndcies(_unit: Unit, _node: QuadTree, found: number[] = []): number[] {
  return found;
}

export function checkNodeCollider(_a: Unit, _b: Unit): boolean {
  return false;
}

/** Where an object on the path stops a monster, in pixels; not-a-number when nothing does. */
export function quadTreeCollider(_monster: Monster): number {
  return Number.NaN;
}
