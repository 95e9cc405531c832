/*
 * Carries chest messages between the server and `FightBoxModel`. Sending a request changes nothing
 * in the model; the answer does, when it arrives at one of the handlers that `initListener`
 * registers. A claimed video takes the same way as a tap, as a request with its own action.
 */
import { log } from '../../../engine';
import { BaseController } from '../../core/BaseController';
import { EventMgr } from '../../core/EventMgr';
import { ChestAction } from '../../dataEnum/ChestEnum';
import { protoLib } from '../../proto/ProtoLib';
import {
  CS16401,
  ProtoEnum,
  type SC16400,
  type SC16401,
  type SC16402,
} from '../../proto/ProtoMessages';
import { MessageEvent } from '../../ui/MessageEvent';
import { AdController } from '../ad/AdController';
import { AdType } from '../ad/AdType';
import { FightBoxModel } from './FightBoxModel';

/** The battle chests on the server's side. It alone changes their states. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(ProtoEnum.PROTO_SC16400, this.onRecv16400, this);
    protoLib.on(ProtoEnum.PROTO_SC16401, this.onRecv16401, this);
    protoLib.on(ProtoEnum.PROTO_SC16402, this.onRecv16402, this);
    // The chest is looked up when the claim is made, so it is the one chosen by then, not at
    // registration.
    AdController.setClaim(AdType.FightBox, () => this.claimVideo());
  }

  send16401(id: number, pos: number, opt: ChestAction): void {
    this.note('战斗宝箱请求', { id, pos, opt });
    protoLib.send(CS16401.of({ id, pos, opt }));
  }

  private claimVideo(): void {
    // With no chest chosen, the claim sends nothing.
    const chest = FightBoxModel.choseData?.data;
    if (chest) this.send16401(chest.chest_id, chest.chest_pos, ChestAction.VIDEO);
  }

  private onRecv16400(message: SC16400): void {
    this.note('战斗宝箱', message);
    FightBoxModel.setBoxList(message);
  }

  /** A refusal says nothing about the slot. */
  private onRecv16401(message: SC16401): void {
    this.note('战斗宝箱变动', message);
    // Only an accepted change reaches the model; otherwise the code goes out as a message and the
    // slots keep their state.
    if (this.isOK(message.code)) FightBoxModel.boxDataChange(message);
    else EventMgr.emit(MessageEvent.MESSAGE_CODE, message.code);
  }

  private onRecv16402(message: SC16402): void {
    FightBoxModel.setPushData(message);
  }

  private note(...values: unknown[]): void {
    if (FightBoxModel.debug) log.debug(...values);
  }
}

export const FightBoxController = new Controller();
