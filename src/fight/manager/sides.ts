import { RoleModel } from '../../features/account/role/RoleModel';
import { assetsMgr } from '../AssetMgr';
import { MapType, NO_SIDE } from '../enums';
import type { FightCharacterData } from '../roleData/FightCharacterData';
import type { BattleMap, SidePanel, UnitKind, Units } from '../types';

const { MAP_COMMON, MAP_SELF, MAP_TARGET } = MapType;

export function getCharacterData(side: MapType = MAP_SELF): FightCharacterData | null {
  return assetsMgr._characters[side] ?? null;
}

/** A side's lives have changed. A lost one lets the wind clear its path. */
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

/** The side of a player. */
export function getMapTypeById(roleId: string): MapType {
  return roleId === RoleModel.id ? MAP_SELF : MAP_TARGET;
}

/** Realm 0 is the stretch that both sides share: it counts as the own side, unless asked otherwise. */
export function getMapTypeByRealm(realm: number, commonAsSelf = true): MapType {
  if (realm === MAP_COMMON) return commonAsSelf ? MAP_SELF : MAP_COMMON;
  return assetsMgr._realm2MapType[realm] ?? NO_SIDE;
}

/** 0 for a side that has none. */
export function getRealmByMapType(side: MapType): number {
  const found = Object.entries(assetsMgr._realm2MapType).find(([, of]) => of === side);
  return found ? Number(found[0]) : MAP_COMMON;
}

/** The opposite side. */
export function getTargetMapType(side: MapType): MapType {
  return side === MAP_SELF ? MAP_TARGET : MAP_SELF;
}

/** The map of the running battle. */
export function getMapNode(): BattleMap | null {
  return assetsMgr._curMapNode;
}

/** Whether a battle runs. Nothing may lead the player away from it. */
export const isFighting = (): boolean => assetsMgr.getMapNode() !== null && !assetsMgr.isEnd;

/** Whether this client speaks for the monsters of a side. Opponents do so for their own, whoever leads. */
export const speaksFor = (side: MapType): boolean =>
  assetsMgr.selfIsMaster || (side === MAP_SELF && !assetsMgr.checkIsTeam());

/** The panel on which a side's plants stand. */
export function getMapTypeNode(side: MapType): SidePanel | null {
  return assetsMgr.getMapNode()?.getTypeNode(side) ?? null;
}

/** The list itself: plants stand at the index of their cell, with gaps. */
export function getMapRoleTypeRoles<K extends UnitKind>(
  side: MapType,
  kind: K,
): (Units[K] | null)[] | null {
  return assetsMgr._mapRoles[side]?.[kind] ?? null;
}

/** Whether the units of a side stand still. */
export function getMapTypeStopAction(side: MapType): boolean {
  return assetsMgr._stopAction[side] ?? false;
}

export function setMapTypeStopAction(side: MapType, stop: boolean): void {
  assetsMgr._stopAction[side] = stop;
}

/** Notes that a plant is stopped, or no longer. */
export function changeStopSkillId(uid: number, add = true): void {
  const { _stopSkillIds: uids } = assetsMgr;
  const place = uids.indexOf(uid);
  if (add && place < 0) uids.push(uid);
  else if (!add && place >= 0) uids.splice(place, 1);
}
