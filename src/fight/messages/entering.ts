import { clock, log } from '../../../engine';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10202, SC10200, type SC10217, type SC10221 } from '../../proto/ProtoMessages';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { ServerTime } from '../../util/ServerTime';
import { assetsMgr } from '../AssetMgr';
import { fightProtoMgr } from '../FightProtoMgr';
import type { BattleMessage } from '../types';

/** A battle begins. */
export function onRecSC10200(message: SC10200): void {
  fightProtoMgr.readyEnterMap(message, true);
}

/** A running battle is told anew, all of it. */
export function onRecSC10221(message: SC10221): void {
  fightProtoMgr.readyEnterMap(message, false);
}

/** Notes the battle and its sides, and enters as soon as the map stands. */
export function readyEnterMap(message: BattleMessage, first = true): void {
  // A message that was long on its way would put the clock back.
  if (message.timestamp > ServerTime.now) ServerTime.init(message.timestamp, message.timezone);
  assetsMgr.dungBid = message.dung_bid;
  assetsMgr.dungId = message.dung_id;
  assetsMgr.dungType = message.type;
  assetsMgr.fightRoleHeadData = message;
  for (const side of message.roles) assetsMgr.addCharacter(side);
  const enter = () => fightProtoMgr._realEnterMap(message);
  const map = assetsMgr.getMapNode();
  if (map) {
    map.lineStands();
    // Nothing of before may reach the battle that is told anew.
    assetsMgr.unuseBattleMsg();
    assetsMgr.delTmpRoles([], true);
    assetsMgr._deaths.length = assetsMgr._endedCalls.length = 0;
    enter();
  } else assetsMgr.preLoadMap(message, first, enter);
}

/** The map stands: hears the battle, tells the server, and makes all units. */
export function _realEnterMap(message: BattleMessage): void {
  assetsMgr.isPause = false;
  fightProtoMgr.reuse();
  const map = assetsMgr.getMapNode();
  if (!map) {
    log.error('startGameErr------fightMapNull');
    return;
  }
  const { _tmpSC10217: round } = fightProtoMgr;
  if (round) map.setExtInfo(round, true, false);
  fightProtoMgr._tmpSC10217 = null;
  protoLib.send(new CS10202(), ClientSocketType.BATTLE);
  fightProtoMgr._addBattleMsg(message);
  map.onRefreshAll();
  // The map enters the scene in this frame. In the middle of the battle nobody wants to see it again.
  if (message instanceof SC10200 && assetsMgr.playMirrorEffect()) {
    clock.after(0, () => assetsMgr.getMapNode()?.copyAndPlayLevRoles());
  }
}

/** Makes all units that the message names. */
export function _addBattleMsg({ roles, plants, mons, calls }: BattleMessage): void {
  assetsMgr.openGrid();
  for (const { role_id, base_plants } of roles) {
    const panel = assetsMgr.getMapTypeNode(assetsMgr.getMapTypeById(role_id));
    panel?.setLevRoleBgVisible(base_plants.length);
    fightProtoMgr.addLevPlant(role_id, base_plants);
  }
  fightProtoMgr.addPlayPlant(plants, false);
  fightProtoMgr.addMonster(mons);
  fightProtoMgr.addCall(calls, false);
}

/** The round and its boss. It waits while the loading view is open. */
export function onRecSC10217(message: SC10217): void {
  const map = assetsMgr.getMapNode();
  if (map && !uiManager.isOpen(UIID.UILoad)) map.setExtInfo(message);
  else fightProtoMgr._tmpSC10217 = message;
}
