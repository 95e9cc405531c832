/*
 * Links the daily gifts to the server. A request for the day's state ends in `initDaily`, which
 * fills the model, while a finished video leads through the handlers registered here to a claim.
 * `initListener` has to run before either, as it connects both the replies and the videos.
 */
import type { Node } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11304, CS11305, type SC11304 } from '../../../proto/ProtoMessages';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { claims } from '../../gains/claim/claims';
import { DailyKind, DailyWelfareModel } from './DailyWelfareModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11304, this.onRecv11304, this);
    protoLib.on(11305, this.onRecv11305, this);
    // Each video type is tied to one kind of gift. `from` is the node passed along to `claims`
    // with the order.
    AdController.setClaim(AdType.FreeGift, (from) => this.send11305(DailyKind.Gold, from));
    AdController.setClaim(AdType.DailyCardBox, (from) => this.send11305(DailyKind.Card, from));
  }

  /** Requests the state of the day. */
  send11304(): void {
    protoLib.ask(new CS11304());
  }

  /** Claims a gift, after its video. */
  send11305(type: DailyKind, from?: Node): void {
    claims.order(CS11305.of({ type }), from);
  }

  private onRecv11304(message: SC11304): void {
    DailyWelfareModel.initDaily(message);
  }

  private onRecv11305(): void {
    DailyWelfareModel.updateDaily();
  }
}

export const DailyWelfareController = new Controller();
