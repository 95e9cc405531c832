/*
 * Carries the gift messages between the server and GiftModel. initListener registers the handlers
 * and has all gifts requested when RoleEvent.READY comes. Answers with gift data go to GiftModel,
 * while the answer to a claim only passes its code on as an event.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10682,
  CS10684,
  CS10685,
  CS10688,
  type SC10682,
  type SC10684,
  type SC10685,
  type SC10688,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import { GiftEvent } from './GiftEvent';
import { GiftModel } from './GiftModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10682, this.onRecv10682, this);
    // Shares the handler of 10682, so its datas go to updateGift in the same way.
    protoLib.on(10683, this.onRecv10682, this);
    protoLib.on(10684, this.onRecv10684, this);
    protoLib.on(10685, this.onRecv10685, this);
    protoLib.on(10687, this.onRecv10687, this);
    protoLib.on(10688, this.onRecv10688, this);
    EventMgr.on(RoleEvent.READY, this.send10682, this);
  }

  /** Requests all gifts. */
  send10682(): void {
    protoLib.ask(new CS10682());
  }

  /** Claims a day of a gift. */
  send10684(acid: number, type: number): void {
    // Unlike the other requests here, a claim goes through claims instead of straight to protoLib.
    claims.order(CS10684.of({ acid, type }));
  }

  /** Asks how much has been paid so far. */
  send10685(): void {
    protoLib.ask(new CS10685());
  }

  /** Requests the product that activates a gift. */
  send10688(id: number): void {
    protoLib.ask(CS10688.of({ id }));
  }

  private onRecv10682({ datas }: Pick<SC10682, 'datas'>): void {
    GiftModel.updateGift(datas);
  }

  /** The day's new state arrives in a message of its own. */
  private onRecv10684({ code }: SC10684): void {
    EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
  }

  private onRecv10685(message: SC10685): void {
    GiftModel.updateChargeNum(message);
  }

  private onRecv10687(): void {
    // Set before the event, so that a listener already finds it true, and code that wasn't
    // listening can still look it up.
    GiftModel.isShowGift = true;
    EventMgr.emit(GiftEvent.SHOW_GIFT);
  }

  private onRecv10688(message: SC10688): void {
    GiftModel.updateDirectCharge(message);
  }
}

export const GiftController = new Controller();
