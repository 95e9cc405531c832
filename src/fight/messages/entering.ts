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

/** The server has resent the complete state of a battle. */
export function onRecSC10221(message: SC10221): void {
  fightProtoMgr.readyEnterMap(message, false);
}

/** Stores the battle and its sides, and enters as soon as the map is ready. */
export function readyEnterMap(message: BattleMessage, first = true): void {
  // A delayed message would set the clock back.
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
    // Nothing from before may carry over into the resent battle.
    assetsMgr.unuseBattleMsg();
    assetsMgr.delTmpRoles([], true);
    assetsMgr._deaths.length = assetsMgr._endedCalls.length = 0;
    enter();
  } else assetsMgr.preLoadMap(message, first, enter);
}

/** Called when the map is ready: listens to the battle, tells the server, and creates all units. */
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
  // Wait, as the map only enters the scene in this frame. A resent battle doesn't show the decks
  // again.
  if (message instanceof SC10200 && assetsMgr.playMirrorEffect()) {
    clock.after(0, () => assetsMgr.getMapNode()?.copyAndPlayLevRoles());
  }
}

/** Creates all units in the message. */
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

/** The round and its boss. Kept for later while the loading view is open. */
export function onRecSC10217(message: SC10217): void {
  const map = assetsMgr.getMapNode();
  if (map && !uiManager.isOpen(UIID.UILoad)) map.setExtInfo(message);
  else fightProtoMgr._tmpSC10217 = message;
}
