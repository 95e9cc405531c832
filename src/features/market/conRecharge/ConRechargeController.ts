/*
 * Links the recharge messages to ConRechargeModel and starts payments. When the role is ready it
 * requests the tiers, and the answer fills the model. Later messages change single parts of it: a
 * day, or the state of the final award. Buying takes two steps, since send12804 only asks the
 * server, and its answer carries the charge that pay hands to the platform's SDK.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12800,
  CS12801,
  CS12804,
  CS12805,
  type SC12800,
  type SC12801,
  type SC12802,
  type SC12803,
  type SC12804,
  type SC12805,
  type SC12806,
} from '../../../proto/ProtoMessages';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import { ConRechargeEvent } from './ConRechargeEvent';
import { ConRechargeModel } from './ConRechargeModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12800, this.onRecv12800, this);
    protoLib.on(12801, this.onRecv12801, this);
    protoLib.on(12802, this.onRecv12802, this);
    protoLib.on(12803, this.onRecv12803, this);
    // The answer goes straight to pay, so no payment opens until the server has replied.
    protoLib.on(12804, this.pay, this);
    protoLib.on(12805, this.onRecv12805, this);
    protoLib.on(12806, this.onRecv12806, this);
    EventMgr.on(RoleEvent.READY, this.onReday, this);
  }

  onReday(): void {
    this.send12800();
  }

  /** Requests the tiers. */
  send12800(): void {
    protoLib.ask(new CS12800());
  }

  /** Claims a day that has been bought. */
  send12801(chargeid: number, id: number): void {
    claims.order(CS12801.of({ chargeid, id }));
  }

  /** Starts buying a day: the answer opens the payment. */
  send12804(id: number): void {
    protoLib.order(CS12804.of({ id }));
  }

  /** Claims the final award. */
  send12805(id: number): void {
    claims.order(CS12805.of({ id }));
  }

  /** The server sends what was bought. */
  pay({ day, charge: { id, name, desc, price } }: SC12804): void {
    ChannelSDKClr.pay(id, gameUtil.getI18nString(name) ?? '', desc, price, day);
  }

  private onRecv12800(message: SC12800): void {
    ConRechargeModel.updateChargeDate(message);
  }

  /**
   * The model changes only if the claim succeeded, so a refused claim leaves the day as it was.
   */
  private onRecv12801(message: SC12801): void {
    if (this.succeeded(message.code)) ConRechargeModel.updateGainAward(message);
  }

  /**
   * This message is applied without checking a code, unlike the answers to claims.
   */
  private onRecv12802(message: SC12802): void {
    ConRechargeModel.updateItem(message);
  }

  private onRecv12803({ chargeid, status }: SC12803): void {
    ConRechargeModel.updateBigAward(chargeid, status);
  }

  /**
   * Ends in the same model update as 12803; the tier is called id here and chargeid there.
   */
  private onRecv12805({ code, id, status }: SC12805): void {
    if (this.succeeded(code)) ConRechargeModel.updateBigAward(id, status);
  }

  private onRecv12806({ code }: SC12806): void {
    if (!this.isOK(code)) return;
    // Set before the event, so that listeners already find the new value in the model.
    ConRechargeModel.isFrist = true;
    EventMgr.emit(ConRechargeEvent.CONRECHARGE_OPEN);
  }
}

export const ConRechargeController = new Controller();
