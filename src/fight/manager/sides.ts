import { RoleModel } from '../../features/account/role/RoleModel';
import { assetsMgr } from '../AssetMgr';
import { MapType, NO_SIDE } from '../enums';
import type { FightCharacterData } from '../roleData/FightCharacterData';
import type { BattleMap, SidePanel, UnitKind, Units } from '../types';

const { MAP_COMMON, MAP_SELF, MAP_TARGET } = MapType;

export function getCharacterData(side: MapType = MAP_SELF): FightCharacterData | null {
  return assetsMgr._characters[side] ?? null;
}

/** Updates a side's lives. When one is lost, a gust of wind clears its path. */
export function changeCharHP(side: MapType, hp: number): void {
  const character = assetsMgr.getCharacterData(side);
  if (!character) return;
  const map = assetsMgr.getMapNode();
  const house = assetsMgr.getMap(side)?.getPath().at(-1);
  if (hp <= 0 && character.hp > 0 && house) map?.lastSight.darken(house);
  else if (hp < character.hp) assetsMgr.getFullScreenEffect('gust', side);
  character.hp = hp;
  map?.noticeRefresh(side);
}

/** The side a player is on. */
export function getMapTypeById(roleId: string): MapType {
  return roleId === RoleModel.id ? MAP_SELF : MAP_TARGET;
}

/**
 * Realm 0 is the section shared by both sides. It counts as the player's side unless `commonAsSelf`
 * is off.
 */
export function getMapTypeByRealm(realm: number, commonAsSelf = true): MapType {
  if (realm === MAP_COMMON) return commonAsSelf ? MAP_SELF : MAP_COMMON;
  return assetsMgr._realm2MapType[realm] ?? NO_SIDE;
}

/** 0 if the side has none. */
export function getRealmByMapType(side: MapType): number {
  const found = Object.entries(assetsMgr._realm2MapType).find(([, of]) => of === side);
  return found ? Number(found[0]) : MAP_COMMON;
}

/** The opposite side. */
export function getTargetMapType(side: MapType): MapType {
  return side === MAP_SELF ? MAP_TARGET : MAP_SELF;
}

/** The map of the current battle. */
export function getMapNode(): BattleMap | null {
  return assetsMgr._curMapNode;
}

/** Whether a battle is in progress. If so, nothing may take the player away from it. */
export const isFighting = (): boolean => assetsMgr.getMapNode() !== null && !assetsMgr.isEnd;

/** Whether this client reports the monsters of a side. Opponents report their own, whoever is leading. */
export const speaksFor = (side: MapType): boolean =>
  assetsMgr.selfIsMaster || (side === MAP_SELF && !assetsMgr.checkIsTeam());

/** The panel with a side's plants. */
export function getMapTypeNode(side: MapType): SidePanel | null {
  return assetsMgr.getMapNode()?.getTypeNode(side) ?? null;
}

/** The list itself, not a copy. Plants are stored at the index of their cell, with gaps. */
export function getMapRoleTypeRoles<K extends UnitKind>(
  side: MapType,
  kind: K,
): (Units[K] | null)[] | null {
  return assetsMgr._mapRoles[side]?.[kind] ?? null;
}

/** Whether the units of a side are frozen. */
export function getMapTypeStopAction(side: MapType): boolean {
  return assetsMgr._stopAction[side] ?? false;
}

export function setMapTypeStopAction(side: MapType, stop: boolean): void {
  assetsMgr._stopAction[side] = stop;
}

/** Records whether a plant is unable to act. */
export function changeStopSkillId(uid: number, add = true): void {
  const { _stopSkillIds: uids } = assetsMgr;
  const place = uids.indexOf(uid);
  if (add && place < 0) uids.push(uid);
  else if (!add && place >= 0) uids.splice(place, 1);
}
