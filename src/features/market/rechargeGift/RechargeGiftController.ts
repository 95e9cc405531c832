/*
 * Exchanges the messages about payment rewards with the server and passes the answers to
 * RechargeGiftModel, which informs the views. Tiers and the amount paid are requested when the
 * role is ready, and again whenever a caller uses askAll.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10690,
  CS10691,
  CS10692,
  type SC10690,
  type SC10691,
  type SC10692,
  type SC10693,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import { RechargeGiftModel } from './RechargeGiftModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10690, this.onRecv10690, this);
    protoLib.on(10691, this.onRecv10691, this);
    protoLib.on(10692, this.onRecv10692, this);
    protoLib.on(10693, this.onRecv10693, this);
    EventMgr.on(RoleEvent.READY, this.askAll, this);
  }

  askAll(): void {
    this.send10692();
    this.send10690();
  }

  /** Requests all tiers. */
  send10690(): void {
    protoLib.ask(new CS10690());
  }

  /** Claims a day of a tier. */
  send10691(reward_id: number, type: number): void {
    // The view passes the day's id as type.
    claims.order(CS10691.of({ reward_id, type }));
  }

  /** Asks how much has been paid so far. */
  send10692(): void {
    protoLib.ask(new CS10692());
  }

  private onRecv10690({ datas }: SC10690): void {
    RechargeGiftModel.updateGift(datas);
  }

  private onRecv10691(message: SC10691): void {
    // A successful claim updates the one day locally, so the tiers needn't be requested again.
    if (this.tellResult(message.code)) RechargeGiftModel.updateDayGift(message);
  }

  private onRecv10692(message: SC10692): void {
    RechargeGiftModel.updateChargeNum(message);
  }

  private onRecv10693(message: SC10693): void {
    // There is no request for this state here; the model keeps its initial value until the message
    // comes.
    RechargeGiftModel.updateIsShow(message);
  }
}

export const RechargeGiftController = new Controller();
