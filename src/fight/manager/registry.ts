import { EventMgr } from '../../core/EventMgr';
import { GameEvent } from '../../util/GameEvent';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType, RoleDataEqualType } from '../enums';
import { isMapRole, isMonster, isPlant } from '../kinds';
import type { PlayRole } from '../roles/PlayRole';
import type { Unit, UnitKind, UnitRecord, Units } from '../types';

const { TYPE_ROLE_LEV, TYPE_ROLE_PLAY, TYPE_ROLE_MONSTER } = PoolType;
const { BY_BID, BY_GRID } = RoleDataEqualType;

type Uids = number | readonly number[];
type Key = number | UnitRecord;
type One = Exclude<RoleDataEqualType, RoleDataEqualType.BY_BID>;
type List = (Unit | null)[];

/**
 * Adds a unit to the battle. A plant already on the same cell is removed, or with `putOld` off,
 * hidden for now.
 */
export function addMapRole(side: MapType, kind: UnitKind, unit: Unit, putOld = true): boolean {
  if (!unit.getData()) return false;
  assetsMgr._mapRoles[side] ??= {};
  const units: { [K in UnitKind]?: List } = assetsMgr._mapRoles[side];
  units[kind] ??= [];
  const list = units[kind];
  if (isPlant(unit)) addPlant(side, list as (PlayRole | null)[], unit, putOld);
  else list.push(unit);
  // Newer ones are drawn below the others.
  if (isMonster(unit) || isMapRole(unit)) unit.setZIndex(-assetsMgr._monsterCount++);
  if (isMonster(unit)) assetsMgr.addMonster(unit);
  assetsMgr.refreshMonsterCount(side, kind);
  return true;
}

function addPlant(
  side: MapType,
  list: (PlayRole | null)[],
  plant: PlayRole,
  putOld: boolean,
): void {
  const cell = plant.getData()?.gridId ?? 0;
  const old = list[cell];
  if (old && old !== plant) {
    assetsMgr.changeSpecialSkillScriptRoles(side, old, false);
    if (putOld) old.putSelf2Pool();
    else {
      old.setVisible(false);
      assetsMgr._tmpSelfPlayRoles.push(old);
    }
  }
  list[cell] = plant;
  assetsMgr.changeSpecialSkillScriptRoles(side, plant);
  if (side === MapType.MAP_SELF) EventMgr.emit(GameEvent.BATTLE_ITEM_CHAGNE, putOld);
}

/**
 * Removes units of one kind from the battle and returns them to their pools. Returns whether there
 * were any.
 */
export function delMapRole(side: MapType, kind: UnitKind, uids: Uids, fromOrder = true): boolean {
  const list = assetsMgr.getMapRoleTypeRoles(side, kind);
  if (!list) return false;
  const found = assetsMgr._delMapRoleByIds(list, kind, uids, fromOrder);
  assetsMgr.refreshMonsterCount(side, kind);
  return found;
}

/**
 * The same for all kinds except deck cards, whose uid is a kind of plant. The player's plants free
 * their cells.
 */
export function delMapRolesByMapType(
  side: MapType,
  uids: readonly number[],
  fromOrder = true,
): boolean {
  if (side === MapType.MAP_SELF) assetsMgr.delTmpRoles(uids);
  for (const kind of Object.keys(assetsMgr._mapRoles[side] ?? {}).map(Number) as UnitKind[]) {
    const list = assetsMgr.getMapRoleTypeRoles(side, kind);
    if (!list || kind === TYPE_ROLE_LEV) continue;
    assetsMgr._delMapRoleByIds(list, kind, uids, fromOrder, true);
    assetsMgr.refreshMonsterCount(side, kind);
  }
  return true;
}

/** The same on the first side that has any units. */
export function delMapRolesByIds(kind: UnitKind, uids: Uids, fromOrder = true): boolean {
  const [side] = Object.keys(assetsMgr._mapRoles);
  return side !== undefined && assetsMgr.delMapRole(Number(side), kind, uids, fromOrder);
}

export function _delMapRoleByIds(
  list: List,
  kind: UnitKind,
  uids: Uids,
  fromOrder = true,
  freeCells = false,
): boolean {
  const wanted = typeof uids === 'number' ? [uids] : uids;
  let found = false;
  for (let i = list.length - 1; i >= 0; i--) {
    const unit = list[i];
    const uid = unit?.getData()?.getUid();
    if (!unit || uid === undefined || !wanted.includes(uid)) continue;
    found = assetsMgr._delRoleFromList(i, kind, list, unit, fromOrder, freeCells);
  }
  if (freeCells && kind === TYPE_ROLE_PLAY) assetsMgr.getCharacterData()?.delRandomData(wanted);
  return found;
}

export function _delRoleFromList(
  index: number,
  _kind: UnitKind,
  list: List,
  unit: Unit,
  fromOrder: boolean,
  freeCells: boolean,
): boolean {
  if (isPlant(unit)) {
    list[index] = null;
    assetsMgr.changeSpecialSkillScriptRoles(unit.getMapType(), unit, false);
    const cell = unit.getData()?.gridId;
    const own = unit.getMapType() === MapType.MAP_SELF;
    if (freeCells && own && cell) assetsMgr.changeFreeGridIndex(cell);
  } else list.splice(index, 1);
  if (isMonster(unit)) {
    if (fromOrder) assetsMgr.delMonster(unit, false);
    unit.playEffect();
  }
  unit.putSelf2Pool();
  return true;
}

/** The first valid unit that matches; with `BY_BID` all of them, or null. */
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

/** Finds a plant, by default by its cell. */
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

/** Finds units by uid, newest first: a single one, or all in a list. Includes the dead. */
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
    const uid = unit?.getData()?.getUid();
    if (uid === undefined) return false;
    return typeof uids === 'number' ? uid === uids : uids.includes(uid);
  };
  const units = assetsMgr.getMapRoleTypeRoles(side, kind) ?? [];
  if (typeof uids === 'number') return units.findLast(fits) ?? null;
  return units.filter(fits).reverse();
}

/** Calls `visit` for all units, starting with the player's hidden plants, until it returns false. */
export function walkRoles(visit: (unit: Unit) => boolean): void {
  const units = Object.values(assetsMgr._mapRoles).flatMap((side) => Object.values(side).flat());
  for (const unit of [...assetsMgr._tmpSelfPlayRoles, ...units]) {
    if (unit && !visit(unit)) return;
  }
}

/** Updates the number of monsters shown for a side. */
export function refreshMonsterCount(side: MapType, kind: UnitKind): void {
  if (kind === TYPE_ROLE_MONSTER) assetsMgr.getMapTypeNode(side)?.refreshMonsterCount();
}
