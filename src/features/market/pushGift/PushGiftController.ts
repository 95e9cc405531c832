/*
 * Connects the two pack channels to PushGiftModel. Both have the same three kinds of message,
 * numbered 12300 to 12302 and 16100 to 16102, so one set of methods serves them with the channel
 * as an argument. Purchases go the other way, from the view through send12301.
 */
import { BaseController } from '../../../core/BaseController';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12301,
  CS16101,
  type SC12300,
  type SC12301,
  type SC12302,
} from '../../../proto/ProtoMessages';
import { type Channel, PushGiftModel } from './PushGiftModel';

const { PUSH_GIFT, PUSH_GIFT2 } = CliModIndex;

class Controller extends BaseController {
  /** Created once, so that the event bus registers each handler only once. */
  private readonly handlers = ([PUSH_GIFT, PUSH_GIFT2] as const).map((channel) => ({
    // Each closure fixes its channel, since the message itself doesn't carry one.
    all: (message: SC12300) => this.onRecv12300(channel, message),
    sold: (message: SC12301) => this.onRecv12301(channel, message),
    added: (message: SC12302) => this.onRecv12302(channel, message),
  }));

  initListener(): void {
    const [first, second] = this.handlers;
    // The map yields two entries, so this merely narrows the types.
    if (!first || !second) return;
    protoLib.on(12300, first.all, this);
    protoLib.on(12301, first.sold, this);
    protoLib.on(12302, first.added, this);
    protoLib.on(16100, second.all, this);
    protoLib.on(16101, second.sold, this);
    protoLib.on(16102, second.added, this);
  }

  /** Buys a pack for a currency. */
  send12301(channel: Channel, id: number): void {
    protoLib.order(channel === PUSH_GIFT ? CS12301.of({ id }) : CS16101.of({ id }));
  }

  private onRecv12300(channel: Channel, { tasks }: SC12300): void {
    PushGiftModel.updateGifts(channel, tasks);
  }

  private onRecv12301(channel: Channel, { code, id }: SC12301): void {
    // The pack leaves the model when the server confirms the sale, not when the order is sent.
    if (this.tellResult(code)) PushGiftModel.removeGift(channel, id);
  }

  private onRecv12302(channel: Channel, { tasks }: SC12302): void {
    PushGiftModel.addGifts(channel, tasks);
  }
}

export const PushGiftControlller = new Controller();
