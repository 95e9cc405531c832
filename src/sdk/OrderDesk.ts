import { clock } from '../../engine';
import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { HttpUtil } from '../core/HttpUtil';
import { MessageEvent } from '../ui/MessageEvent';
import { miniGameOrder, type Product, recordOf } from './records';

/** The code that tells the player of a failed payment. */
const NOT_PAID = 1176;
const TRIES = 3;
const PAUSE_MS = 1000;

/** Begins with the buyer's id, so that the order is good for nobody else. */
export const newOrder = (): string =>
  `${Config.RoleID}-${clock.wall().toString(36)}${Math.random().toString(36).slice(2)}`;

/** Buys where there is no store: only the order service can sell then, and only one that takes no money does. */
export class OrderDesk {
  /** An order is on its way: a second tap must not buy again. */
  private busy = false;
  /** Its answer got lost. The next tap asks for it, since it may have been delivered. */
  private open: Product | null = null;

  buy(product: Product): void {
    if (this.busy) return;
    const { open } = this;
    const isSame =
      open?.id === product.id &&
      open.extraId === product.extraId &&
      open.order.startsWith(Config.RoleID);
    this.send(isSame ? open : product, TRIES);
  }

  private send(product: Product, tries: number): void {
    if (!Config.OrderURL) {
      this.end(false);
      return;
    }
    this.busy = true;
    HttpUtil.xhrPostJson(
      Config.mixUrl(Config.OrderURL),
      miniGameOrder(product),
      (reply) => {
        this.open = null;
        this.end(recordOf(reply)?.success === 1);
      },
      () => {
        this.open = product;
        if (tries > 1) clock.after(PAUSE_MS, () => this.send(product, tries - 1));
        else this.end(false);
      },
    );
  }

  private end(isPaid: boolean): void {
    this.busy = false;
    if (!isPaid) EventMgr.emit(MessageEvent.MESSAGE_CODE, NOT_PAID);
  }
}
