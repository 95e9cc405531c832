import type { ComponentClass } from '../../../engine';
import { assetsMgr } from '../AssetMgr';
import { FightResType } from '../enums';
import { MapGuildNode } from '../map/MapGuildNode';
import { MapPVENode } from '../map/MapPVENode';
import { MapPVPNode } from '../map/MapPVPNode';
import { MapRiskNode } from '../map/MapRiskNode';
import type { BattleMap, BattleMessage, SideEntry } from '../types';

/** Registers a side by its entry in the message that begins the battle. */
export function addCharacter(_entry: SideEntry): void {}

/** Loads and builds the map, and calls back when it stands. `first`: under the loading view. */
export function preLoadMap(_message: BattleMessage, _first: boolean, _ready: () => void): void {}

/** Loads what has been collected for the battle. */
export function startLoadRes(_silent = true, _done?: () => void): void {}

/** The component of the mode's map. */
export function getMapCls(): ComponentClass<BattleMap> {
  if (assetsMgr.checkIsTeam()) return MapPVENode;
  if (assetsMgr.checkIsRiskType()) return MapRiskNode;
  return assetsMgr.checkIsGuildDungType() ? MapGuildNode : MapPVPNode;
}

/** Adds the prefabs that every battle needs. */
export function getPreLoadingURL(list: string[] = []): string[] {
  return list;
}

/** Adds the address of a unit's picture or sound, once. Effects are loaded when they first play. */
export function getFightRes(
  res: string | number | null | undefined,
  kind: FightResType,
  list: string[] = [],
): string[] {
  if (!res || kind === FightResType.EFFECT) return list;
  const sound = kind === FightResType.AUDIO;
  const path = sound ? `audios/fight/${res}` : assetsMgr.getModelFrameURL(res);
  if (!list.includes(path)) list.push(path);
  return list;
}

/** The same for what is loaded before the battle. */
export function addFightPreloadRes(
  res: string | number | null | undefined,
  kind: FightResType,
): void {
  assetsMgr.getFightRes(res, kind, assetsMgr._fightPreLoad);
}
