import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS13300,
  CS13301,
  CS13302,
  type SC13300,
  type SC13301,
  type SC13302,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { DialEvent, DialType } from './DialEvent';
import { DialModel } from './DialModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(13300, this.onRecv13300, this);
    protoLib.on(13301, this.onRecv13301, this);
    protoLib.on(13302, this.onRecv13302, this);
    // So that the wheel is never found empty.
    EventMgr.on(RoleEvent.READY, this.send13300, this);
    AdController.setClaim(AdType.Dial, () => this.send13301(DialType.AD));
  }

  /** Requests the wheel. */
  send13300(): void {
    protoLib.ask(new CS13300());
  }

  send13301(type: DialType): void {
    protoLib.order(CS13301.of({ type }));
  }

  /** The player has seen where the wheel stopped: requests the prize. */
  send13302(): void {
    protoLib.order(new CS13302());
  }

  private onRecv13300(message: SC13300): void {
    DialModel.initData(message);
  }

  private onRecv13301({ code, index }: SC13301): void {
    if (!this.succeeded(code)) {
      EventMgr.emit(DialEvent.DIAL_UPDATE_DATA);
      return;
    }
    DialModel.updateWin(index);
    // Nobody is watching the wheel any more, so it doesn't turn.
    if (!DialModel.getWinning()) this.send13302();
  }

  private onRecv13302(message: SC13302): void {
    this.succeeded(message.code);
    DialModel.updateLuckyData(message);
  }
}

export const DialController = new Controller();
