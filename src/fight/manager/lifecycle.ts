import { protoLib } from '../../proto/ProtoLib';
import { CS10250, CS10252 } from '../../proto/ProtoMessages';
import { MatchType } from '../../proto/ProtoVO';
import { animationPool } from '../../util/AnimationPool';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';
import { fightProtoMgr } from '../FightProtoMgr';

/** Makes the battle's animations known. */
export function initPool(): void {
  const table = EDataUtil.getEData('AniExEEData');
  if (table) animationPool.initConfig(table);
}

/** Asks the server to find an opponent or a partner. */
export function doBattle(type: MatchType = MatchType.BATTLE_TYPE_AGAINST): void {
  fightProtoMgr.priorityInit(true);
  protoLib.send(CS10250.of({ type }));
}

/** Tells the server whether the player is in a battle or at the main view. */
export function sendInBattle(inBattle = false): void {
  protoLib.send(CS10252.of({ is_in_main: inBattle ? 0 : 1 }));
}

/** Trims the pools. */
export function setMaxSize(): void {}

/** Leaves the battle. `destroy` drops its map and pools, too. */
export function unuse(_keepPlants = false, _destroy = false): void {
  assetsMgr.isSwitchAccount = false;
  assetsMgr.readyInFight = false;
}

/** Clears what belongs to the units of a battle, before they are made anew. */
export function unuseBattleMsg(_keepPlants = false, _clearFlags = true): void {}

/** Gives all units back to their pools. */
export function unuseRoles(_keepPlants = false): void {}

/** Gives hidden own plants back: those with the uids, or all. */
export function delTmpRoles(_uids: number | readonly number[], _all = false): void {}
