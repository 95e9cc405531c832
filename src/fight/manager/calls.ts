import { EventMgr } from '../../core/EventMgr';
import { GRID_CELLS } from '../../dataEnum/gridCells';
import { SkillExtType } from '../../dataEnum/SkillEDataEnum';
import { AttrVOCodeType } from '../../proto/codes';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10203 } from '../../proto/ProtoMessages';
import { callPrice, energyPrice } from '../../rules/prices';
import { EDataUtil } from '../../util/EDataUtil';
import { GameEvent } from '../../util/GameEvent';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { fightProtoMgr } from '../FightProtoMgr';
import type { FightCharacterData } from '../roleData/FightCharacterData';
import { PlayRoleData } from '../roleData/PlayRoleData';
import { calcPlayAttrAndSkill } from '../skill/plantAttributes';

/** Buys a new plant for a free cell. */
export function callPlant(level = 1): void {
  const side = assetsMgr.getCharacterData();
  const cost = assetsMgr.getCurCallCost(side);
  if (!side || !(cost <= side.sp - owed())) return;
  const cell = assetsMgr.getPlantGridIndex();
  if (Number.isNaN(cell) || assetsMgr.getPlayRole(cell)) return;
  if (!assetsMgr.createPlayRole(cell, level, side)) {
    assetsMgr.changeFreeGridIndex(cell);
    return;
  }
  side.callTime++;
  side.sp -= cost;
  EventMgr.emit(GameEvent.REFRESH_FIGHT_SP, side.sp);
  protoLib.send(CS10203.of({ grid_id: cell }), ClientSocketType.BATTLE);
}

/**
 * Energy already requested by the player's cards. The server handles requests in order, and resends
 * the whole battle if it can't fulfil one.
 */
function owed(): number {
  const cards = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? [];
  return cards.reduce((sum, card) => sum + (card?.owed ?? 0), 0);
}

/** Creates a plant for the player: the next kind in line, or the given one. Null if there are none left. */
export function createPlayRole(
  cell: number,
  level = 1,
  side: FightCharacterData | null = assetsMgr.getCharacterData(),
  bid?: number,
): PlayRoleData | null {
  if (!side) return null;
  const data = pool.get(PoolType.TYPE_ROLE_PLAY, PlayRoleData);
  if (!side.getNextPlantId(data)) {
    pool.put(data);
    return null;
  }
  data.setMapType(MapType.MAP_SELF);
  if (bid !== undefined) data.setBid(bid);
  data.gridId = cell;
  data.lev = level;
  calcPlayAttrAndSkill(data);
  fightProtoMgr.addModel(data, null, false);
  return data;
}

const reductions = (side: FightCharacterData): [saved: number, off: number] => [
  Number(side.attr?.getSubVal(AttrVOCodeType.SP_CONSUME, 1) ?? 0),
  side.getExtVal(SkillExtType.SP_COST_DEL),
];

/** Cost of the next call; NaN if no call is possible. */
export function getCurCallCost(
  side: FightCharacterData | null = assetsMgr.getCharacterData(),
): number {
  const step = EDataUtil.getPlantStaticEData('call_inc');
  return side && step ? callPrice(step, side.callTime, ...reductions(side)) : Number.NaN;
}

/** A price after the side's reductions; the fallback if there is no side. */
export function calcSpCost(
  cost: number,
  side: FightCharacterData | null = assetsMgr.getCharacterData(),
  fallback = Number.NaN,
): number {
  return side ? energyPrice(cost, ...reductions(side)) : fallback;
}

/** Number of cells in the player's grid. */
export function getGridCount(): number {
  const { riskMapDataIndex: level } = assetsMgr;
  const cells = Number.isNaN(level) ? null : EDataUtil.getEData('RiskLevelEData', level)?.grids;
  return cells?.length || GRID_CELLS;
}

/** Marks all cells as free; tutorials define the order in which they are taken. */
export function openGrid(): void {
  const order = EDataUtil.getEData('DungEData', 'DungTutorialEData', assetsMgr.dungId)?.grids ?? [];
  assetsMgr.gridUseSort = order.length > 0;
  assetsMgr._gridIndices = assetsMgr.gridUseSort ? [...order] : allCells();
}

const allCells = () => Array.from({ length: assetsMgr.getGridCount() }, (_, i) => i + 1);

/** Takes a free cell; NaN if there is none. */
export function getPlantGridIndex(): number {
  const { _gridIndices: cells, gridUseSort } = assetsMgr;
  if (cells.length === 0 && gridUseSort) {
    cells.push(...allCells().filter((cell) => !assetsMgr.getPlayRole(cell)));
  }
  const place = gridUseSort ? 0 : assetsMgr.randomRangeInt(0, cells.length);
  return cells.splice(place, 1)[0] ?? Number.NaN;
}

/** Marks a cell as free or taken. */
export function changeFreeGridIndex(cell: number, free = true): void {
  const { _gridIndices: cells } = assetsMgr;
  const place = cells.indexOf(cell);
  if (free && place < 0) cells.push(cell);
  else if (!free && place >= 0) cells.splice(place, 1);
}
