import { clock } from '../../engine';
import type { Message } from './ProtoMessages';

/** After this long, no answer will come: the server doesn't know the request. */
const LONGEST_MS = 10_000;

interface Order {
  readonly request: Message;
  readonly since: number;
  /** Whether it survives the loss of its connection. */
  readonly isLasting: boolean;
  /** How often it was sent. */
  times: number;
}

/** Requests that cost or claim something and haven't been answered yet. */
export class Orders {
  private readonly open = new Map<string, Order>();
  /** Total number ever added. */
  count = 0;

  isOpen(order: Message): boolean {
    const sent = this.open.get(keyOf(order));
    return !!sent && isFresh(sent);
  }

  /** Whether the player is waiting for an answer; lasting orders don't count. */
  get areAwaited(): boolean {
    return [...this.open.values()].some((order) => !order.isLasting && isFresh(order));
  }

  add(request: Message, isLasting: boolean, isSent = true): void {
    const key = keyOf(request);
    this.count++;
    this.open.delete(key);
    this.open.set(key, { request, since: clock.now, isLasting, times: isSent ? 1 : 0 });
  }

  /** What has to be sent on a new connection, mostly again. */
  repeat(): Message[] {
    const lasting = [...this.open.values()].filter(({ isLasting }) => isLasting);
    for (const order of lasting) order.times++;
    return lasting.map(({ request }) => request);
  }

  /**
   * Servers answer in order, so the answer belongs to the oldest request with this id. Returns
   * whether that one had been sent more than once.
   */
  answered(id: number): boolean {
    const [key, order] = [...this.open].find(([, { request }]) => request.getPid() === id) ?? [];
    if (key !== undefined) this.open.delete(key);
    return !!order && order.times > 1;
  }

  loseLine(): void {
    for (const [key, { isLasting }] of this.open) if (!isLasting) this.open.delete(key);
  }

  clear(): void {
    this.open.clear();
  }
}

const isFresh = ({ since }: Order) => clock.now - since < LONGEST_MS;

const keyOf = (order: Message) => `${order.getPid()} ${JSON.stringify(order)}`;
