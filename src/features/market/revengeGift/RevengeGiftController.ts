/*
 * Connects the revenge gift packs with the server. Message 13100 replaces the packs in the model;
 * a purchase goes out as 13101, and the pack leaves the model when the answer of the same number
 * reports success.
 */
import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import { CS13101, type SC13100, type SC13101 } from '../../../proto/ProtoMessages';
import { RevengeGiftModel } from './RevengeGiftModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(13100, this.onRecv13100, this);
    protoLib.on(13101, this.onRecv13101, this);
  }

  /** Buys a pack for a currency. */
  send13101(id: number): void {
    protoLib.order(CS13101.of({ id }));
  }

  private onRecv13100({ tasks }: SC13100): void {
    RevengeGiftModel.setData(tasks);
  }

  private onRecv13101({ code, id }: SC13101): void {
    if (this.succeeded(code)) RevengeGiftModel.removeGift(id);
  }
}

export const RevengeGiftController = new Controller();
