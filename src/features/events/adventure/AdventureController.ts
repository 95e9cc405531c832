/*
 * Sends the requests about missions and hands the answers to the model. Claiming takes several
 * steps that share state. A plain claim notes its mission in `adTaskId`, and its success sets the
 * kind of video on offer. The video's claim then sends `BONUS` for the noted mission, while
 * confirming the display sends `SEEN`.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12500,
  CS12501,
  CS12502,
  CS12503,
  type SC12500,
  type SC12501,
  type SC12502,
  type SC12503,
} from '../../../proto/ProtoMessages';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdModel } from '../../gains/ad/AdModel';
import { AdventureEvent } from './AdventureEvent';
import { AdventureModel, AdventureTaskState } from './AdventureModel';

/** What is claimed from a mission. */
export enum AdventureClaim {
  /**
   * These values are sent as `reward_type`, so they must stay as the server knows them.
   */
  REWARD = 1,
  /** The extra reward for a video. */
  BONUS = 2,
  /** Claims nothing: the player has closed the reward's display. */
  SEEN = 3,
}

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12500, this.onRecv12500, this);
    protoLib.on(12501, this.onRecv12501, this);
    protoLib.on(12502, this.onRecv12502, this);
    protoLib.on(12503, this.onRecv12503, this);
    EventMgr.on(AdventureEvent.END_PUSH, this.onEndPush, this);
    // The mission is read when the claim runs, not when it is registered, so it is the one noted
    // last.
    AdController.setClaim(AdType.AdventureExt, () =>
      this.send12502(AdventureModel.adTaskId, AdventureClaim.BONUS),
    );
  }

  /** Requests the missions. */
  send12500(): void {
    protoLib.ask(new CS12500());
  }

  /** Sends out the plants, one per place. */
  send12501(task_id: number, plant_list: number[]): void {
    protoLib.order(CS12501.of({ task_id, plant_list }));
  }

  send12502(task_id: number, reward_type: AdventureClaim): void {
    protoLib.order(CS12502.of({ task_id, reward_type }));
    // Only the plain claim notes its mission. `BONUS` depends on that note, and `SEEN` leaves it
    // alone.
    if (reward_type === AdventureClaim.REWARD) AdventureModel.adTaskId = task_id;
  }

  /** Replaces a mission. */
  send12503(task_id: number): void {
    protoLib.order(CS12503.of({ task_id }));
  }

  private onEndPush(task: number): void {
    this.send12502(task, AdventureClaim.SEEN);
  }

  private onRecv12500({ times, plant_info }: SC12500): void {
    AdventureModel.setUsed(times);
    AdventureModel.initData(plant_info);
  }

  private onRecv12501(message: SC12501): void {
    // A refused start leaves the stored mission as it was and shows no success message.
    if (!this.succeeded(message.code)) return;
    AdventureModel.setData(message);
    EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_ADV_GO_SUC);
  }

  /** After a plain reward, its display offers the extra one for a video. */
  private onRecv12502(message: SC12502): void {
    const { task_id, task_state, code } = message;
    // Compares the stored state with the answer's, so it has to come before `setData` receives the
    // new one. Only a step from `End` to `RewradGeted` counts as a fresh claim.
    const isClaimed =
      AdventureModel.getData(task_id)?.task_state === AdventureTaskState.End &&
      task_state === AdventureTaskState.RewradGeted;
    // `succeeded` comes first so that it sees the code of each answer, even when no video is to be
    // offered.
    if (this.succeeded(code) && isClaimed) AdModel.extraADType = AdType.AdventureExt;
    // A refusal may come without the mission's data.
    if (message.plant_con.length > 0) AdventureModel.setData(message);
  }

  private onRecv12503({ code }: SC12503): void {
    // Only the code is used here: the handler announces success and stores nothing.
    if (this.succeeded(code)) EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_ADV_REFRESH_SUC);
  }
}

export const AdventureController = new Controller();
