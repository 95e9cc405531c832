import { clock } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { MainMenuID } from '../../features/main/main/MainEnum';
import { MainEvent } from '../../features/main/main/MainEvent';
import { MainModel } from '../../features/main/main/MainModel';
import { protoLib } from '../../proto/ProtoLib';
import { CS10250, CS10252 } from '../../proto/ProtoMessages';
import { MatchType } from '../../proto/ProtoVO';
import { animationPool } from '../../util/AnimationPool';
import { EDataUtil } from '../../util/EDataUtil';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { QuadTree } from '../../util/QuadTree';
import { assetsMgr } from '../AssetMgr';
import { fightProtoMgr } from '../FightProtoMgr';
import type { Unit, UnitKind } from '../types';
import { BattleState } from './BattleState';

/** How many idle full-screen effects of each kind are kept. */
const SCREEN_EFFECTS = 5;

/** Registers the battle's animations, and listens for a battle to rejoin. */
export function initPool(): void {
  const table = EDataUtil.getEData('AniExEEData');
  if (table) animationPool.initConfig(table);
  fightProtoMgr.priorityInit();
}

/** Asks the server to find an opponent or a partner. */
export function doBattle(type: MatchType = MatchType.BATTLE_TYPE_AGAINST): void {
  fightProtoMgr.priorityInit();
  protoLib.send(CS10250.of({ type }));
}

/** Tells the server whether the player is in a battle or on the main view. */
export function sendInBattle(inBattle = false): void {
  // From the first battle on, the pools are trimmed regularly.
  if (inBattle && Number.isNaN(assetsMgr._preSetMaxTime)) assetsMgr._preSetMaxTime = clock.now;
  protoLib.send(CS10252.of({ is_in_main: inBattle ? 0 : 1 }));
}

/** Trims the pools. */
export function setMaxSize(): void {
  animationPool.setMaxSize(10);
  prefabPool.setMaxSize(50);
  pool.setMaxSize();
  for (const effects of Object.values(assetsMgr._screenEffectPool)) {
    for (const { node } of effects.splice(SCREEN_EFFECTS)) node.destroy();
  }
}

/** Leaves the battle. `destroy` also discards its map and pools. */
export function unuse(keepPlants = false, destroy = false): void {
  const map = assetsMgr.getMapNode();
  if (map) {
    if (protoLib.checkSocketIsOpen()) assetsMgr.sendInBattle();
    const { Activity, Fight } = MainMenuID;
    const id = MainModel.defID === Activity ? Activity : Fight;
    EventMgr.emit(MainEvent.MAIN_MENU_SELECT, { id });
  }
  fightProtoMgr.unuse();
  assetsMgr.unuseBattleMsg(keepPlants, false);
  assetsMgr.delTmpRoles([], true);
  for (const side of Object.values(assetsMgr._characters)) pool.put(side);
  if (!keepPlants) unusePaths();
  if (assetsMgr._quadTree) QuadTree.putQuat(assetsMgr._quadTree);
  // Not available before the first battle, as its code is loaded with the map.
  if (map) assetsMgr.clearEffects();
  if (destroy) destroyAll();
  else if (map) {
    prefabPool.put(assetsMgr.getMapCls(), map);
    assetsMgr.setMaxSize();
  }
  forget();
}

function unusePaths(): void {
  for (const paths of Object.values(assetsMgr._maps)) {
    for (const path of paths) pool.put(path, PoolType.TYPE_MAP);
  }
  for (const cell of assetsMgr._grids) pool.put(cell, PoolType.TYPE_MAP_GRID);
}

function destroyAll(): void {
  assetsMgr.getMapNode()?.node.destroy();
  prefabPool.clear();
  animationPool.clear();
  const effects = Object.values(assetsMgr._screenEffectPool).flat();
  for (const { node } of effects) node.destroy();
  for (const node of Object.values(assetsMgr._riskPoolNodes).flat()) node.destroy();
  assetsMgr._screenEffectPool = {};
  assetsMgr._riskPoolNodes = {};
}

/** Resets the state to what it was before the battle, except for what is deliberately kept. */
function forget(): void {
  const { _roleReported, canShowTips, round, _screenEffectPool, _riskPoolNodes } = assetsMgr;
  const kept = { _roleReported, canShowTips, round, _screenEffectPool, _riskPoolNodes };
  Object.assign(assetsMgr, new BattleState(), kept);
}

/** Clears everything related to a battle's units before they are recreated. */
export function unuseBattleMsg(keepPlants = false, clearFlags = true): void {
  assetsMgr.unuseRoles(keepPlants);
  assetsMgr._monsterCount = 0;
  assetsMgr._specialSkillScriptRoles = {};
  assetsMgr._stopAction = {};
  assetsMgr.clearRoundDeBuff = assetsMgr.readyInFight = false;
  assetsMgr._preSyncMS = Number.NaN;
  assetsMgr._fightPreLoad.length = 0;
  assetsMgr._damages.clear();
  if (clearFlags) assetsMgr.getMapNode()?.clearMonsterFlags();
}

/** Returns all units to their pools. */
export function unuseRoles(keepPlants = false): void {
  const kept: readonly UnitKind[] = keepPlants
    ? [PoolType.TYPE_ROLE_LEV, PoolType.TYPE_ROLE_PLAY]
    : [];
  for (const units of Object.values(assetsMgr._mapRoles)) {
    for (const kind of Object.keys(units).map(Number) as UnitKind[]) {
      if (kept.includes(kind)) continue;
      const leaving: readonly (Unit | null)[] = units[kind] ?? [];
      delete units[kind];
      for (const unit of leaving) unit?.putSelf2Pool();
    }
  }
  assetsMgr._monsterSortList = [];
}

/** Returns the player's hidden plants to the pool: those with the given uids, or all. */
export function delTmpRoles(uids: number | readonly number[], all = false): void {
  const wanted = typeof uids === 'number' ? [uids] : uids;
  assetsMgr._tmpSelfPlayRoles = assetsMgr._tmpSelfPlayRoles.filter((plant) => {
    const uid = plant.getData()?.getUid();
    if (uid === undefined) return false;
    if (!all && !wanted.includes(uid)) return true;
    plant.putSelf2Pool();
    return false;
  });
}
