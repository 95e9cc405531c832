import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10244 } from '../../proto/ProtoMessages';
import { parseInt64 } from '../../util/int64';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType, MonsterSortType } from '../enums';
import type { MonsterData } from '../roleData/MonsterData';
import type { Monster } from '../types';

const { POSITION, HP } = MonsterSortType;
const SORTS = [POSITION, HP] as const;

/** Adds a monster to the lists of its side, or of the section shared by co-op partners. */
export function addMonster(monster: Monster): boolean {
  const record = monster.getIsValid() ? monster.getData() : null;
  if (!record) return false;
  const side = listSide(record);
  if (side !== record.listType) {
    assetsMgr.delMonster(monster, false);
    monster.front.length = monster.tail.length = 0;
    record.listType = side;
  }
  for (const sort of SORTS) assetsMgr.addTypeMonsterList(record, monster, sort);
  return true;
}

/** The side whose lists the monster currently belongs to. */
function listSide(record: MonsterData): MapType {
  const { startSharePixel } = assetsMgr;
  if (Number.isNaN(startSharePixel) || !assetsMgr.checkIsTeam()) return record.listType;
  return record.pixel >= startSharePixel ? MapType.MAP_COMMON : record.getMapType();
}

export function addTypeMonsterList(
  record: MonsterData,
  monster: Monster,
  sort: MonsterSortType = POSITION,
): void {
  const { listType: side } = record;
  const last = assetsMgr.getMonsterList(side, sort, true);
  if (last) {
    last.tail[sort] = monster;
    monster.front[sort] = last;
  } else assetsMgr.setMonsterList(side, monster, sort);
  assetsMgr.setMonsterList(side, monster, sort, true);
  if (sort === HP || record.pixel > 0) assetsMgr.updateMonster(monster, sort);
}

/** Removes a monster from the lists. It keeps its own links until it returns to its pool. */
export function delMonster(monster: Monster | null, removeUnit = true): boolean {
  const record = monster?.getData();
  if (!monster || !record) return false;
  for (const sort of SORTS) assetsMgr.delTypeMonsterList(monster, sort);
  const { TYPE_ROLE_MONSTER } = PoolType;
  if (removeUnit) {
    assetsMgr.delMapRole(record.getMapType(), TYPE_ROLE_MONSTER, record.getUid(), false);
  }
  return true;
}

export function delTypeMonsterList(monster: Monster, sort: MonsterSortType = POSITION): void {
  const record = monster.getData();
  if (!record || !isListed(monster, record, sort)) return;
  const { listType: side } = record;
  const front = monster.front[sort] ?? null;
  const tail = monster.tail[sort] ?? null;
  if (front) front.tail[sort] = tail;
  else assetsMgr.setMonsterList(side, tail, sort);
  if (tail) tail.front[sort] = front;
  else assetsMgr.setMonsterList(side, front, sort, true);
}

/** A monster that has left still refers to its former neighbours, but they don't refer to it. */
function isListed(monster: Monster, { listType }: MonsterData, sort: MonsterSortType): boolean {
  const front = monster.front[sort];
  return (front ? front.tail[sort] : assetsMgr.getMonsterList(listType, sort)) === monster;
}

/** Moves a monster to its new place: towards the front if its value has grown. */
export function updateMonster(
  monster: Monster,
  sort: MonsterSortType = POSITION,
  rising = true,
): void {
  const record = monster.getData();
  if (!record || !isListed(monster, record, sort)) return;
  if (sort === POSITION && listSide(record) !== record.listType) assetsMgr.addMonster(monster);
  else if (rising) assetsMgr.sortMonsterByAdd(record, sort, monster);
  else assetsMgr.sortMonsterBySub(record, sort, monster);
}

/** In adventures, the monster with the shortest remaining distance comes first. */
const greatestFirst = (sort: MonsterSortType) => sort === HP || !assetsMgr.checkIsRiskType();

/** Moves a monster towards the front while it is ahead of its neighbour. */
export function sortMonsterByAdd(
  record: MonsterData,
  sort: MonsterSortType,
  monster: Monster,
  rising = greatestFirst(sort),
): void {
  for (;;) {
    const front = monster.front[sort];
    const other = front?.getIsValid() ? front.getData() : null;
    if (!front || !other || !assetsMgr.sortMonsterList(record, other, sort, rising)) return;
    exchange(front, monster, sort, record.listType);
  }
}

/** Likewise towards the end. */
export function sortMonsterBySub(
  record: MonsterData,
  sort: MonsterSortType,
  monster: Monster,
  rising = !greatestFirst(sort),
): void {
  for (;;) {
    const tail = monster.tail[sort];
    const other = tail?.getIsValid() ? tail.getData() : null;
    if (!tail || !other || !assetsMgr.sortMonsterList(record, other, sort, rising)) return;
    exchange(monster, tail, sort, record.listType);
  }
}

/** Swaps two neighbours. */
function exchange(first: Monster, second: Monster, sort: MonsterSortType, side: MapType): void {
  const before = first.front[sort] ?? null;
  const behind = second.tail[sort] ?? null;
  if (before) before.tail[sort] = second;
  if (behind) behind.front[sort] = first;
  second.front[sort] = before;
  second.tail[sort] = first;
  first.front[sort] = second;
  first.tail[sort] = behind;
  if (sort === POSITION) first.exchangeZIndex(second);
  if (!behind) assetsMgr.setMonsterList(side, first, sort, true);
  if (!before) assetsMgr.setMonsterList(side, second, sort);
}

/** Whether the first record's value is greater, or with `rising` off, smaller. */
export function sortMonsterList(
  a: MonsterData,
  b: MonsterData,
  sort: MonsterSortType,
  rising = true,
): boolean {
  const difference = sort === HP ? compareHp(a.hp, b.hp) : a.getPixel() - b.getPixel();
  return rising ? difference > 0 : difference < 0;
}

/** Compares as numbers where those are exact. */
function compareHp(a: string, b: string): number {
  const difference = Number(a) - Number(b);
  const exact = Number.isSafeInteger(Number(a)) && Number.isSafeInteger(Number(b));
  return exact ? difference : Number(parseInt64(a) - parseInt64(b));
}

/** The first monster of a list, or the last. */
export function getMonsterList(
  side: MapType,
  sort: MonsterSortType = POSITION,
  last = false,
): Monster | null {
  return assetsMgr._monsterSortList[sort]?.[side]?.[last ? 0 : 1] ?? null;
}

/** Sets the first or last monster of a list. A new leader on a path is reported to the server. */
export function setMonsterList(
  side: MapType,
  monster: Monster | null,
  sort: MonsterSortType = POSITION,
  last = false,
): void {
  assetsMgr._monsterSortList[sort] ??= {};
  const lists = assetsMgr._monsterSortList[sort];
  lists[side] ??= [null, null];
  lists[side][last ? 0 : 1] = monster;
  const record = monster?.getIsValid() ? monster.getData() : null;
  if (last || sort !== POSITION || !record) return;
  const leader = { realm: assetsMgr.getRealmByMapType(side), tid: record.getUid() };
  protoLib.send(CS10244.of(leader), ClientSocketType.BATTLE);
}

/**
 * Calls `visit` for a side's living monsters in list order until it returns false. In co-op, those
 * on the shared section come first; whatever `visit` returns there, the side's own monsters follow.
 */
export function walkMonsterList(
  side: MapType,
  visit: (monster: Monster) => boolean,
  sort: MonsterSortType = POSITION,
  withShared = true,
  fromLast = false,
): void {
  const { MAP_COMMON } = MapType;
  if (withShared && side !== MAP_COMMON && assetsMgr.checkIsTeam()) {
    assetsMgr._walkTypeMonsterList(MAP_COMMON, visit, sort, fromLast);
  }
  assetsMgr._walkTypeMonsterList(side, visit, sort, fromLast);
}

/** Returns false if `visit` has stopped it or the side has no list. */
export function _walkTypeMonsterList(
  side: MapType,
  visit: (monster: Monster) => boolean,
  sort: MonsterSortType,
  fromLast: boolean,
): boolean {
  if (!assetsMgr._monsterSortList[sort]?.[side]) return false;
  let monster = assetsMgr.getMonsterList(side, sort, fromLast);
  while (monster) {
    // Read this first, as `visit` may remove the monster.
    const next: Monster | null = (fromLast ? monster.front : monster.tail)[sort] ?? null;
    if (monster.getIsValid() && !visit(monster)) return false;
    monster = next;
  }
  return true;
}

/** The field of a monster's record by which a list is sorted. */
export function getMonsterSortString(sort: MonsterSortType): 'hp' | 'pixel' {
  return sort === HP ? 'hp' : 'pixel';
}
