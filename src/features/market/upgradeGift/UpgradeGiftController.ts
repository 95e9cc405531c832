/*
 * Carries pack data between the server and UpgradeGiftModel: message 13200 brings the packs, while
 * 13201 both asks to buy one and brings the answer.
 */
import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import { CS13201, type SC13200, type SC13201 } from '../../../proto/ProtoMessages';
import { UpgradeGiftModel } from './UpgradeGiftModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(13200, this.onRecv13200, this);
    protoLib.on(13201, this.onRecv13201, this);
  }

  /** Buys a pack for a currency. */
  send13201(id: number): void {
    protoLib.order(CS13201.of({ id }));
  }

  private onRecv13200({ tasks }: SC13200): void {
    UpgradeGiftModel.setData(tasks);
  }

  private onRecv13201({ code, id }: SC13201): void {
    // The pack leaves the model once the server confirms the purchase, not when it is requested.
    if (this.succeeded(code)) UpgradeGiftModel.removeGift(id);
  }
}

export const UpgradeGiftController = new Controller();
