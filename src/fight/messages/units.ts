import { type ComponentClass, screen } from '../../../engine';
import { Entrance } from '../../dataEnum/battleNews';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { fightProtoMgr } from '../FightProtoMgr';
import { isCard, isMapRole, isMonster, isPlant, unitType } from '../kinds';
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
  Units,
} from '../types';

const { TYPE_ROLE_LEV, TYPE_ROLE_PLAY, TYPE_ROLE_MONSTER, TYPE_ROLE_MAP } = PoolType;

/** The component for a kind of unit. */
function unitClass(kind: UnitKind, side: MapType): ComponentClass<Unit> {
  if (kind === TYPE_ROLE_PLAY) return PlayRole;
  if (kind === TYPE_ROLE_MONSTER) return MonsterRole;
  if (kind === TYPE_ROLE_MAP) return MapRole;
  return side === MapType.MAP_SELF ? LevRole : TargetLevRole;
}

/** Adds or updates deck cards. */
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

/**
 * Adds or updates plants on their cells. With `reuse` off, they were already there and appear
 * without an animation.
 */
export function addPlayPlant(list: readonly PlantEntry[], reuse = true): void {
  for (const entry of list) {
    const side = assetsMgr.getMapTypeByRealm(entry.realm);
    const known = reuse ? assetsMgr.getPlayRole(entry.grid_id, side) : null;
    if (isMergedAway(entry, known)) continue;
    if (known) {
      changePlant(known, entry);
      continue;
    }
    const data = pool.get(TYPE_ROLE_PLAY, PlayRoleData);
    data.parse(entry);
    data.isNew = reuse;
    if (side === MapType.MAP_SELF) assetsMgr.changeFreeGridIndex(data.gridId, false);
    fightProtoMgr.addModel(data);
  }
}

/** The server hasn't been told yet that this plant is gone: the message is out of date. */
const isMergedAway = ({ tid, grid_id }: PlantEntry, onCell: PlayRole | null): boolean =>
  [onCell, ...assetsMgr._tmpSelfPlayRoles].some((plant) => {
    const record = plant?.getVisible() ? null : plant?.getData();
    return record?.getUid() === tid && record.gridId === grid_id;
  });

/** If another plant is now on the cell, the existing unit is reused for it. */
function changePlant(plant: PlayRole, entry: PlantEntry): void {
  const data = plant.getData();
  if (!data) return;
  const side = data.getMapType();
  assetsMgr.changeSpecialSkillScriptRoles(side, plant, false);
  const isOther = data.getUid() !== entry.tid;
  const isNew = isOther || data.getBid() !== entry.bid;
  if (isOther) {
    plant.node.life++;
    assetsMgr.changeStopSkillId(data.getUid(), false);
  }
  data.parse(entry);
  plant.refresh(isNew);
  assetsMgr.changeSpecialSkillScriptRoles(side, plant);
  plant.offActionFlag(ActionFlagType.CHANGE_SKILL_FLAG);
}

/** Adds or updates monsters. */
export function addMonster(list: readonly MonsterEntry[]): void {
  for (const entry of list) {
    const side = assetsMgr.getMapTypeByRealm(entry.realm);
    const known = assetsMgr.getMapRole(side, TYPE_ROLE_MONSTER, entry.tid);
    if (known) {
      // The server's value for its health is only as recent as the last report.
      known.getData()?.parse({ ...entry, hp: known.getData()?.hp ?? entry.hp });
      known.refresh();
      continue;
    }
    const data = pool.get(TYPE_ROLE_MONSTER, MonsterData);
    data.parse(entry);
    const pos = Math.max(entry.pos, 0);
    // It takes its first step later, but its position may be needed at once.
    data.setPixel(data.map?.pixelAt(pos) ?? 0);
    fightProtoMgr.addModel(data, pos);
  }
}

/** Adds or updates objects summoned by plants. With `isNew` off, they were already there. */
export function addCall(list: readonly CallEntry[], isNew = true): void {
  for (const entry of list) {
    const side = assetsMgr.getMapTypeByRealm(entry.realm);
    const known = assetsMgr.getMapRole(side, TYPE_ROLE_MAP, entry.tid)?.getData();
    const data = known ?? pool.get(TYPE_ROLE_MAP, MapRoleData);
    data.parse(entry);
    data.isNew = isNew;
    if (!known) fightProtoMgr.addModel(data, Math.max(entry.pos, 0));
  }
}

/**
 * Creates the unit for a record and places it; a number is a position on its path, in
 * ten-thousandths. With `putOld` off, a plant already on the cell is only hidden.
 */
export function addModel(data: UnitRecord, at: Point | number | null = null, putOld = true): void {
  const map = assetsMgr.getMapNode();
  const kind = data.getType() as UnitKind;
  const side = data.getMapType();
  const url = assetsMgr.getPrefabURL(kind, side);
  if (!map || !url) return;
  data.setPrefabKey(url);
  const place = { x: -screen.visibleSize.width, y: -screen.visibleSize.height };
  if (typeof at === 'object') Object.assign(place, at);
  /** The first point on the path that it walks to. */
  const next = typeof at === 'number' ? data.map?.getPerPosition(at, place) : undefined;
  const isBelow = kind === TYPE_ROLE_MAP && !data.getCfg('layer');
  const layer = isBelow ? map.callNode : map.fighterNode;
  const made = (error: Error | null, unit: Unit | null) => {
    if (error || !unit) return;
    unit.setData(data);
    assetsMgr.addMapRole(side, kind, unit, putOld);
    if (!enter(unit, place, next ?? 0)) assetsMgr.delMapRole(side, kind, data.getUid());
  };
  prefabPool.get(url, layer, unitClass(kind, side), made, place);
}

/** Places a new unit on its side; false if there is no place for it. */
function enter(unit: Unit, place: Point, next: number): boolean {
  const panel = assetsMgr.getMapTypeNode(unit.getMapType());
  if (isPlant(unit)) return !!panel?.addPlayRole(unit, unit.getData()?.isNew);
  if (isCard(unit)) return !!panel?.addLevRole(unit);
  if (isMapRole(unit)) enterPath(unit, place);
  if (!isMonster(unit)) return true;
  if (unit.getData()?.type === Entrance.SWALLOWS) {
    assetsMgr.doComposeBossEffect(unit);
    unit.setStartGridIndex(0);
    assetsMgr.switchMusic(true);
  } else unit.setStartGridIndex(next);
  return true;
}

/** Some objects land in front of the first monster on their path, or in the middle of it. */
function enterPath(unit: Units[PoolType.TYPE_ROLE_MAP], place: Point): void {
  if (unitType(unit) === 0 || !unit.getData()?.isNew) {
    unit.setPixel(place);
    return;
  }
  const path = unit.getMap();
  let first = Number.NaN;
  assetsMgr.walkMonsterList(unit.getMapType(), (monster) => {
    const isFirst = Number.isNaN(first) && monster.getMap() === path;
    if (isFirst) first = monster.getPixel() + monster.getBoundWidth();
    return Number.isNaN(first);
  });
  unit.setPixel(Number.isNaN(first) ? (path?.getTotalPixel() ?? 0) / 2 : first);
}
