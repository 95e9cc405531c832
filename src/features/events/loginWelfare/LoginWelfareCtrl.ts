/*
 * Carries the login rewards between the server and LoginWelfareModel. Message 12400 brings all
 * days and 12401 the result of one claim; both end in the model, which tells the views. The
 * controller also registers with the ad feature how to claim and label a doubled day, and checks
 * for a due window when the main screen becomes free.
 */
import type { Node } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { LoginWelfareStae, LoginWelfareType } from '../../../dataEnum/LoginWelfareEnum';
import { protoLib } from '../../../proto/ProtoLib';
import { CS12400, CS12401, type SC12400, type SC12401 } from '../../../proto/ProtoMessages';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdModel } from '../../gains/ad/AdModel';
import { claims } from '../../gains/claim/claims';
import { MainEvent } from '../../main/main/MainEvent';
import { LoginWelfareModel } from './LoginWelfareModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12400, this.onRecv12400, this);
    protoLib.on(12401, this.onRecv12401, this);
    EventMgr.on(MainEvent.MAIN_FREE, this.greet, this);
    // The day is read when the claim is made, not at registration, so choeseDay must be set before
    // the video starts.
    AdController.setClaim(AdType.LoginWelfare, (from) =>
      this.onSend12401(LoginWelfareModel.choeseDay, LoginWelfareType.double, from),
    );
    AdModel.setLabel(AdType.LoginWelfare, () =>
      LoginWelfareModel.getDoubleText(LoginWelfareModel.choeseDay),
    );
  }

  /** Requests the days. */
  onSend12400(): void {
    protoLib.ask(new CS12400());
  }

  /** Claims a day. */
  onSend12401(day: number, day_reward: LoginWelfareType, from?: Node): void {
    claims.order(CS12401.of({ day, day_reward }), from);
  }

  /** The player is free to see the reward that is waiting. */
  greet(): void {
    LoginWelfareModel.cheackOpenWinQueue();
  }

  private onRecv12400(message: SC12400): void {
    LoginWelfareModel.updateDays(message);
  }

  /** The reward's display offers to double it, unless a video has already done so. */
  private onRecv12401(message: SC12401): void {
    const { code, is_reward } = message;
    const isPlain = this.succeeded(code) && is_reward === LoginWelfareStae.normalReceive;
    // Has to run before updateDay: getChossDayIsDoubke needs the stored state to be canReceive
    // still. Once normalReceive is stored, it would return false and the offer would never appear.
    if (isPlain && LoginWelfareModel.getChossDayIsDoubke()) {
      AdModel.extraADType = AdType.LoginWelfare;
    }
    LoginWelfareModel.updateDay(message);
  }
}

export const LoginWelfareCtrl = new Controller();
