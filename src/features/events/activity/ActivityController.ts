import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12200,
  CS12201,
  CS12202,
  CS12203,
  CS12204,
  type SC12200,
  type SC12201,
  type SC12202,
  type SC12203,
  type SC12204,
  type SC13400,
  type SC13450,
} from '../../../proto/ProtoMessages';
import { claims } from '../../gains/claim/claims';
import { ActivityOption } from './ActivityEnum';
import { ActivityModel } from './ActivityModel';

/** Exchanges the activities and the arena with the server. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(13400, this.onRecv13400, this);
    protoLib.on(13450, this.onRecv13450, this);
    protoLib.on(12200, this.onRecv12200, this);
    protoLib.on(12201, this.onRecv12201, this);
    protoLib.on(12202, this.onRecv12202, this);
    protoLib.on(12203, this.onRecv12203, this);
    protoLib.on(12204, this.onRecv12204, this);
  }

  /** Requests the list. The server also sends it unasked. */
  send12200(): void {
    protoLib.send(new CS12200());
  }

  /** Enters an activity: the answer opens its panel. */
  send12201(id: number): void {
    protoLib.order(CS12201.of({ id }));
  }

  /** Picks an offered plant. */
  send12202(bid: number): void {
    protoLib.order(CS12202.of({ bid }));
  }

  /** Claims the reward for this many wins. */
  send12203(gid: number): void {
    claims.order(CS12203.of({ gid }));
  }

  /** Pays the entry, or ends the run. */
  send12204(id: number, option: number = ActivityOption.ENTER): void {
    ActivityModel.option = option;
    ActivityModel.optionId = id;
    protoLib.order(CS12204.of({ id, option }));
  }

  /** Whether the entry is being paid for. */
  isEntering(id: number): boolean {
    return protoLib.isOrdered(CS12204.of({ id, option: ActivityOption.ENTER }));
  }

  private onRecv12200(message: SC12200): void {
    ActivityModel.updateActivityListDate(message);
  }

  private onRecv12201(message: SC12201): void {
    ActivityModel.updateArena(message);
  }

  /**
   * A refusal also carries the true state: the answer to a pick may have been lost. After the last
   * one, nothing is on offer.
   */
  private onRecv12202(message: SC12202): void {
    const isDone = this.succeeded(message.code);
    const { plant_bids, plants_shows } = message;
    if (isDone || plant_bids.length + plants_shows.length > 0) {
      ActivityModel.updatePlantList(message);
    }
  }

  private onRecv12203({ code, gain_lists }: SC12203): void {
    this.succeeded(code);
    ActivityModel.updateArenaAward(gain_lists);
  }

  /** The list that comes with it has the changes. A player who has paid goes straight in. */
  private onRecv12204({ code }: SC12204): void {
    const { option, optionId } = ActivityModel;
    if (this.succeeded(code) && option === ActivityOption.ENTER) this.send12201(optionId);
  }

  private onRecv13400({ act_ctrl }: SC13400): void {
    ActivityModel.updateActivitys(act_ctrl, true);
  }

  private onRecv13450({ act_ctrl }: SC13450): void {
    ActivityModel.updateActivitys(act_ctrl);
  }
}

export const ActivityController = new Controller();
