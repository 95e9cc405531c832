/*
 * Connects the pass with the server. It requests the data once the role is ready and hands the
 * answers to BossBoxModel, which the views read. Claims and purchases go out from here, and their
 * replies only report a result code.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS16300,
  CS16302,
  CS16303,
  type SC16300,
  type SC16301,
  type SC16302,
  type SC16303,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import type { BossBoxType } from './BossBoxEvent';
import { BossBoxModel } from './BossBoxModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(16300, this.onRecv16300, this);
    protoLib.on(16301, this.onRecv16301, this);
    protoLib.on(16302, this.onRecv16302, this);
    protoLib.on(16303, this.onRecv16303, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
  }

  onReady(): void {
    this.send16300();
  }

  /** Requests the pass. */
  send16300(): void {
    protoLib.ask(new CS16300());
  }

  /** Claims the reward of a level on one of the lanes. */
  send16302(lane: BossBoxType, lev: number): void {
    claims.order(CS16302.of({ privilege: lane, lev }));
  }

  /** Buys the next level. */
  send16303(lev: number): void {
    protoLib.order(CS16303.of({ lev }));
  }

  /**
   * Replaces nothing by itself: the model takes the whole message and works out the pass's data.
   */
  private onRecv16300(message: SC16300): void {
    BossBoxModel.note('首领宝箱', message);
    BossBoxModel.updateDatas(message);
  }

  /**
   * Passes the message on to the model's status update, apart from the full data of 16300.
   */
  private onRecv16301(message: SC16301): void {
    BossBoxModel.note('首领宝箱获得勋章', message);
    BossBoxModel.updateStatus(message);
  }

  /**
   * Only the code is used. The model is left alone here, so a view must not expect new reward
   * states from this reply; the same goes for 16303.
   */
  private onRecv16302({ code }: SC16302): void {
    this.tellResult(code);
  }

  private onRecv16303({ code }: SC16303): void {
    this.tellResult(code);
  }
}

export const BossBoxController = new Controller();
