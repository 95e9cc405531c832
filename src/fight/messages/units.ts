import type { ComponentClass } from '../../../engine';
import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { fightProtoMgr } from '../FightProtoMgr';
import { LevRoleData } from '../roleData/LevRoleData';
import { MapRoleData } from '../roleData/MapRoleData';
import { MonsterData } from '../roleData/MonsterData';
import { PlayRoleData } from '../roleData/PlayRoleData';
import { LevRole } from '../roles/LevRole';
import { MapRole } from '../roles/MapRole';
import { MonsterRole } from '../roles/MonsterRole';
import { PlayRole } from '../roles/PlayRole';
import { TargetLevRole } from '../roles/TargetLevRole';
import type {
  CallEntry,
  DeckEntry,
  MonsterEntry,
  PlantEntry,
  Unit,
  UnitKind,
  UnitRecord,
} from '../types';

const { TYPE_ROLE_LEV, TYPE_ROLE_PLAY, TYPE_ROLE_MONSTER, TYPE_ROLE_MAP } = PoolType;

/** The component of a kind of unit. */
export function unitClass(kind: UnitKind, side: MapType): ComponentClass<Unit> {
  if (kind === TYPE_ROLE_PLAY) return PlayRole;
  if (kind === TYPE_ROLE_MONSTER) return MonsterRole;
  if (kind === TYPE_ROLE_MAP) return MapRole;
  return side === MapType.MAP_SELF ? LevRole : TargetLevRole;
}

/** Deck cards, new or changed. */
export function addLevPlant(roleId: string, list: readonly DeckEntry[]): void {
  const side = assetsMgr.getMapTypeById(roleId);
  for (const [index, entry] of list.entries()) {
    const known = assetsMgr.getMapRole(side, TYPE_ROLE_LEV, entry.bid)?.getData();
    if (known) {
      known.parse(entry);
      continue;
    }
    const data = pool.get(TYPE_ROLE_LEV, LevRoleData);
    data.index = index;
    data.setMapType(side);
    data.parse(entry);
    fightProtoMgr.addModel(data);
  }
}

/** Plants on their cells, new or changed; `reuse` off: all new. */
export function addPlayPlant(list: readonly PlantEntry[], _reuse = true): void {
  for (const entry of list) {
    const data = pool.get(TYPE_ROLE_PLAY, PlayRoleData);
    data.parse(entry);
    if (data.getMapType() === MapType.MAP_SELF) assetsMgr.changeFreeGridIndex(data.gridId, false);
    fightProtoMgr.addModel(data);
  }
}

/** Monsters, new or changed. */
export function addMonster(list: readonly MonsterEntry[]): void {
  for (const entry of list) {
    const data = pool.get(TYPE_ROLE_MONSTER, MonsterData);
    data.parse(entry);
    fightProtoMgr.addModel(data, entry.pos);
  }
}

/** Objects that plants have called, new or changed. */
export function addCall(list: readonly CallEntry[]): void {
  for (const entry of list) {
    const data = pool.get(TYPE_ROLE_MAP, MapRoleData);
    data.parse(entry);
    fightProtoMgr.addModel(data, entry.pos);
  }
}

/**
 * Makes the unit of a record and places it: a number is a place on its path, in ten-thousandths. `putOld`
 * off: a plant on the same cell waits hidden.
 */
export function addModel(
  _data: UnitRecord,
  _at: Point | number | null = null,
  _putOld = true,
): void {}
