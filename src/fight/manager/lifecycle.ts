import { protoLib } from '../../proto/ProtoLib';
import { CS10250 } from '../../proto/ProtoMessages';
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

/** Leaves the battle. */
export function unuse(): void {
  assetsMgr.isSwitchAccount = false;
  assetsMgr.readyInFight = false;
}
