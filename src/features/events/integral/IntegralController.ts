/*
 * Exchanges the road's messages with the server. Various events lead to a request for the road,
 * whose answer goes straight into the model. A successful claim may also leave its id there, for
 * the bonus that `claimBonus` requests through the ad controller.
 */
import type { Node } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10600, CS10601, type SC10600, type SC10601 } from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdModel } from '../../gains/ad/AdModel';
import { claims } from '../../gains/claim/claims';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { IntegralModel } from './IntegralModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10600, this.onRecv10600, this);
    protoLib.on(10601, this.onRecv10601, this);
    EventMgr.on(RoleEvent.READY, this.send10600, this);
    // After a battle, the trophies arrive with the other assets.
    EventMgr.on(RoleEvent.INIT_ASSET, this.send10600, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET_(AssetVOCodeType.SCORE), this.send10600, this);
    EventMgr.on(PushEvent.PUSH_REWARD, this.gainScore, this);
    AdController.setClaim(AdType.Integral, (from) => this.claimBonus(from));
  }

  /** Requests the road, in one of the next frames or at once. */
  send10600(deferred: number | boolean = true): void {
    // The postponed call passes false and so reaches the request below; with the default it would
    // only postpone itself again. Listeners use this method directly, so whatever an event passes
    // arrives as `deferred`.
    if (deferred) gameUtil.addLaterCallback(this.send10600, this, false);
    else protoLib.ask(new CS10600());
  }

  /** Claims the reward of a lane. */
  send10601(id: number): void {
    claims.order(CS10601.of({ id }));
  }

  /**
   * Only gained trophies can move the road, so other gains cause no request.
   */
  gainScore({ bid }: Gain): void {
    if (bid === AssetVOCodeType.SCORE) this.send10600();
  }

  private onRecv10600(message: SC10600): void {
    IntegralModel.updateAwardList(message);
  }

  /** The display of some rewards offers more for a video. */
  private onRecv10601({ code, id }: SC10601): void {
    // A failed claim, or a reward without a row for the bonus, leaves the pending id untouched.
    if (!this.isOK(code) || !EDataUtil.getAdScoreRewardEData(id)) return;
    IntegralModel.rewardID = id;
    AdModel.extraADType = AdType.Integral;
  }

  private claimBonus(from?: Node): void {
    const { rewardID } = IntegralModel;
    // Cleared before the request, so that a second call can't ask for the same bonus again.
    IntegralModel.rewardID = null;
    if (rewardID !== null) AdController.send10611(rewardID, from);
  }
}

export const IntegralController = new Controller();
