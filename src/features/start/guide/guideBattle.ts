import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr, fightProtoMgr } from '../../../fight';
import type { MatchType } from '../../../proto/codes';
import { ClientSocketType, protoLib } from '../../../proto/ProtoLib';
import { CS10225, CS10226, CS10250, type SC10220 } from '../../../proto/ProtoMessages';
import { RiskController } from '../../events/risk/RiskController';
import { RiskModel } from '../../events/risk/RiskModel';
import { GUIDE_EVENTS } from './GuideEvent';

/**
 * Starts a battle of this type, unless one is already on its way. `id`: the adventure level, by
 * default the next one.
 */
export function doBattle(type: MatchType, id = 0): void {
  if (fightProtoMgr.getTicket() !== null) return;
  if (assetsMgr.checkIsRiskType(type)) {
    RiskController.chanlenge(id || RiskModel.getLastIndex());
    return;
  }
  fightProtoMgr.priorityInit();
  // The server would refuse a second search.
  protoLib.order(CS10250.of({ type }));
}

/** The server ends a pause itself when it resends the whole battle. */
export function pauseBattle(): void {
  assetsMgr.isPause = true;
  protoLib.send(new CS10225(), ClientSocketType.BATTLE);
  EventMgr.emit(GUIDE_EVENTS.BATTLE_PAUSE, true);
}

export function ruseBattle(): void {
  protoLib.send(new CS10226(), ClientSocketType.BATTLE);
}

export const onStepShowResult = (result?: SC10220): void =>
  assetsMgr.showResult(result ?? undefined, true);

/** While this is set, the player can neither move nor merge plants. */
export function changeCompose(stopped: boolean): void {
  assetsMgr.stopCompose = stopped;
}

export function changeShowTips(shown = true): void {
  assetsMgr.canShowTips = shown;
}
