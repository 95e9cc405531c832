import { assetsMgr } from '../AssetMgr';
import type { FightCharacterData } from '../roleData/FightCharacterData';
import type { PlayRoleData } from '../roleData/PlayRoleData';

/** Buys a new plant for a free cell. */
export function callPlant(_level = 1): void {}

/** Makes an own plant of the kind that comes next, or of the given one. Null when none is left. */
export function createPlayRole(
  _cell: number,
  _level = 1,
  _side: FightCharacterData | null = assetsMgr.getCharacterData(),
  _bid?: number,
): PlayRoleData | null {
  return null;
}

/** What the next call costs; not-a-number when nothing can be called. */
export function getCurCallCost(
  _side: FightCharacterData | null = assetsMgr.getCharacterData(),
): number {
  return Number.NaN;
}

/** A price after the side's reductions; the fallback without a side. */
export function calcSpCost(
  _cost: number,
  _side: FightCharacterData | null = assetsMgr.getCharacterData(),
  fallback = Number.NaN,
): number {
  return fallback;
}

/** How many cells the own grid has. */
export function getGridCount(): number {
  return 15;
}

/** Takes a free cell; not-a-number when there is none. */
export function getPlantGridIndex(): number {
  return Number.NaN;
}

/** Frees a cell, or takes it. */
export function changeFreeGridIndex(cell: number, free = true): void {
  const { _gridIndices: cells } = assetsMgr;
  const place = cells.indexOf(cell);
  if (free && place < 0) cells.push(cell);
  else if (!free && place >= 0) cells.splice(place, 1);
}
