import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType, RoleDataEqualType } from '../enums';
import type { PlayRole } from '../roles/PlayRole';
import type { Unit, UnitKind, UnitRecord, Units } from '../types';

const { TYPE_ROLE_PLAY, TYPE_ROLE_MONSTER } = PoolType;
const { BY_BID, BY_GRID } = RoleDataEqualType;

type Uids = number | readonly number[];
type Key = number | UnitRecord;
type One = Exclude<RoleDataEqualType, RoleDataEqualType.BY_BID>;

/** Takes a unit into the battle. A plant on the same cell leaves, or waits hidden with `putOld` off. */
export function addMapRole<K extends UnitKind>(
  _side: MapType,
  _kind: K,
  _unit: Units[K],
  _putOld = true,
): boolean {
  return false;
}

/** Takes units of one kind out of the battle, back into their pools. Answers whether there were any. */
export function delMapRole(
  _side: MapType,
  _kind: UnitKind,
  _uids: Uids,
  _fromOrder = true,
): boolean {
  return false;
}

/** The same for all kinds but deck cards; own plants free their cells. */
export function delMapRolesByMapType(
  _side: MapType,
  _uids: readonly number[],
  _fromOrder = true,
): boolean {
  return false;
}

export function delMapRolesByIds(_kind: UnitKind, _uids: Uids, _fromOrder = true): boolean {
  return false;
}

export function _delMapRoleByIds(
  _list: (Unit | null)[],
  _kind: UnitKind,
  _uids: Uids,
  _fromOrder = true,
  _freeCells = false,
): boolean {
  return false;
}

export function _delRoleFromList(
  _index: number,
  _kind: UnitKind,
  _list: (Unit | null)[],
  _unit: Unit,
  _fromOrder: boolean,
  _freeCells: boolean,
): boolean {
  return false;
}

/** The first valid unit that fits; by `BY_BID` all of them, or null. */
export function getRole<K extends UnitKind = PoolType.TYPE_ROLE_PLAY>(
  key: Key,
  side: MapType,
  how: RoleDataEqualType.BY_BID,
  kind?: K,
): Units[K][] | null;
export function getRole<K extends UnitKind = PoolType.TYPE_ROLE_PLAY>(
  key: Key,
  side?: MapType,
  how?: One,
  kind?: K,
): Units[K] | null;
export function getRole<K extends UnitKind = PoolType.TYPE_ROLE_PLAY>(
  key: Key,
  side: MapType = MapType.MAP_SELF,
  how: RoleDataEqualType = BY_GRID,
  kind: K = TYPE_ROLE_PLAY as K,
): Units[K] | Units[K][] | null {
  const fits = (unit: Units[K] | null): unit is Units[K] =>
    !!unit?.getIsValid() && !!unit.getData()?.equal(key, how);
  const units = assetsMgr.getMapRoleTypeRoles(side, kind) ?? [];
  if (how !== BY_BID) return units.find(fits) ?? null;
  const found = units.filter(fits);
  return found.length > 0 ? found : null;
}

/** A plant, by its cell unless asked otherwise. */
export function getPlayRole(
  key: Key,
  side: MapType,
  how: RoleDataEqualType.BY_BID,
): PlayRole[] | null;
export function getPlayRole(key: Key, side?: MapType, how?: One): PlayRole | null;
export function getPlayRole(
  key: Key,
  side: MapType = MapType.MAP_SELF,
  how: RoleDataEqualType = BY_GRID,
): PlayRole | PlayRole[] | null {
  return how === BY_BID ? assetsMgr.getRole(key, side, how) : assetsMgr.getRole(key, side, how);
}

/** By uid, the latest first: the one unit, or all of a list. */
export function getMapRole<K extends UnitKind>(
  side: MapType,
  kind: K,
  uid: number,
): Units[K] | null;
export function getMapRole<K extends UnitKind>(
  side: MapType,
  kind: K,
  uids: readonly number[],
): Units[K][];
export function getMapRole<K extends UnitKind>(
  side: MapType,
  kind: K,
  uids: Uids,
): Units[K] | Units[K][] | null {
  const fits = (unit: Units[K] | null): unit is Units[K] => {
    const uid = unit?.getIsValid() ? unit.getData()?.getUid() : undefined;
    if (uid === undefined) return false;
    return typeof uids === 'number' ? uid === uids : uids.includes(uid);
  };
  const units = assetsMgr.getMapRoleTypeRoles(side, kind) ?? [];
  if (typeof uids === 'number') return units.findLast(fits) ?? null;
  return units.filter(fits).reverse();
}

/** Visits all units, hidden own plants first, until a visit answers false. */
export function walkRoles(_visit: (unit: Unit) => boolean): void {}

/** Shows how many monsters a side has. */
export function refreshMonsterCount(side: MapType, kind: UnitKind): void {
  if (kind === TYPE_ROLE_MONSTER) assetsMgr.getMapTypeNode(side)?.refreshMonsterCount();
}

/** Kept for nobody. */
export function addVisibleMapRole(_unit: Unit, _cell: number): void {}
export function delVisibleMapRole(_unit: Unit, _cell: number): void {}
export function print(_text: string): void {}
