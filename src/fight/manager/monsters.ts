import { assetsMgr } from '../AssetMgr';
import { type MapType, MonsterSortType } from '../enums';
import type { MonsterData } from '../roleData/MonsterData';
import type { Monster } from '../types';

const { POSITION } = MonsterSortType;

/** Enters a monster into the lists of its side, or of the shared stretch. */
export function addMonster(_monster: Monster): boolean {
  return false;
}

export function addTypeMonsterList(
  _record: MonsterData,
  _monster: Monster,
  _sort: MonsterSortType = POSITION,
): void {}

/** Unlinks a monster. With `removeUnit` it leaves the battle, and its links stay until then. */
export function delMonster(monster: Monster | null, _removeUnit = true): boolean {
  return !!monster;
}

export function delTypeMonsterList(_monster: Monster, _sort: MonsterSortType = POSITION): void {}

/** Puts a monster into its new place: towards the head when its value has grown. */
export function updateMonster(
  _monster: Monster,
  _sort: MonsterSortType = POSITION,
  _rising = true,
): void {}

/** Moves a monster towards the head as long as it is ahead of its neighbour. */
export function sortMonsterByAdd(
  _record: MonsterData,
  _sort: MonsterSortType,
  _monster: Monster,
  _rising = true,
): void {}

/** The same towards the end. */
export function sortMonsterBySub(
  _record: MonsterData,
  _sort: MonsterSortType,
  _monster: Monster,
): void {}

/** Whether the first record's value is greater; with `rising` off, whether it is smaller. */
export function sortMonsterList(
  _a: MonsterData,
  _b: MonsterData,
  _sort: MonsterSortType,
  _rising = true,
): boolean {
  return false;
}

/** The head of a list, or its last monster. */
export function getMonsterList(
  side: MapType,
  sort: MonsterSortType = POSITION,
  last = false,
): Monster | null {
  return assetsMgr._monsterSortList[sort]?.[side]?.[last ? 0 : 1] ?? null;
}

export function setMonsterList(
  _side: MapType,
  _monster: Monster | null,
  _sort: MonsterSortType = POSITION,
  _last = false,
): void {}

/**
 * Visits the living monsters of a side in the order of their list, until a visit answers false. Those on
 * the stretch that co-op partners share come first.
 */
export function walkMonsterList(
  _side: MapType,
  _visit: (monster: Monster) => boolean,
  _sort: MonsterSortType = POSITION,
  _withShared = true,
  _fromLast = false,
): void {}

export function _walkTypeMonsterList(
  _side: MapType,
  _visit: (monster: Monster) => boolean,
  _sort: MonsterSortType,
  _fromLast: boolean,
): boolean {
  return false;
}

/** The field of a monster's record that orders a list. */
export function getMonsterSortString(sort: MonsterSortType): 'hp' | 'pixel' {
  return sort === MonsterSortType.HP ? 'hp' : 'pixel';
}
