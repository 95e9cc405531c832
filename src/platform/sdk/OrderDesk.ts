import { clock } from '../../../engine';
import { Config } from '../../Config';
import { EventMgr } from '../../core/EventMgr';
import { HttpUtil } from '../../core/HttpUtil';
import { MessageEvent } from '../../core/MessageEvent';
import { miniGameOrder, type Product, recordOf } from './records';

/** The code of the message about a failed payment. */
const NOT_PAID = 1176;
const TRIES = 3;
const PAUSE_MS = 1000;
/** For this long after a purchase, another tap is still taken for the same one. */
const ECHO_MS = 1000;

const isFor = (order: Product | null, { id, extraId }: Product): order is Product =>
  order?.id === id && order.extraId === extraId;

/** Starts with the buyer's id, so that nobody else can use the order. */
export const newOrder = (): string =>
  `${Config.RoleID}-${clock.wall().toString(36)}${Math.random().toString(36).slice(2)}`;

/**
 * Handles purchases where there is no store: only the order service can sell then, and only if it
 * takes no real money.
 */
export class OrderDesk {
  /** An order is in progress: a second tap mustn't buy again. */
  private busy = false;
  /** An order whose answer was lost. It may have been delivered, so the next tap asks for it again. */
  private open: Product | null = null;
  /** The product that was just bought. */
  private bought: Product | null = null;

  buy(product: Product): void {
    if (this.busy || isFor(this.bought, product)) return;
    const { open } = this;
    const isOpen = isFor(open, product) && open.order.startsWith(Config.RoleID);
    this.send(isOpen ? open : product, TRIES);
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
        const isPaid = recordOf(reply)?.success === 1;
        if (isPaid) this.keepOff(product);
        this.end(isPaid);
      },
      () => {
        this.open = product;
        if (tries > 1) clock.after(PAUSE_MS, () => this.send(product, tries - 1));
        else this.end(false);
      },
    );
  }

  private keepOff(product: Product): void {
    this.bought = product;
    clock.after(ECHO_MS, () => {
      if (this.bought === product) this.bought = null;
    });
  }

  private end(isPaid: boolean): void {
    this.busy = false;
    if (!isPaid) EventMgr.emit(MessageEvent.MESSAGE_CODE, NOT_PAID);
  }
}
