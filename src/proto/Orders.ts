import { clock } from '../../engine';
import type { Message } from './ProtoMessages';

/** Nothing comes any more after so long: the server doesn't know the request. */
const LONGEST_MS = 10_000;

/** Requests that cost or claim something, each until its answer is here. */
export class Orders {
  /** By content: its id, and when it left. */
  private readonly open = new Map<string, { readonly id: number; readonly since: number }>();

  isOpen(order: Message): boolean {
    const sent = this.open.get(keyOf(order));
    return !!sent && clock.now - sent.since < LONGEST_MS;
  }

  add(order: Message): void {
    const key = keyOf(order);
    this.open.delete(key);
    this.open.set(key, { id: order.getPid(), since: clock.now });
  }

  /** Servers answer in turn, so it belongs to the oldest one with its id. */
  answered(id: number): void {
    const found = [...this.open].find(([, order]) => order.id === id);
    if (found) this.open.delete(found[0]);
  }

  clear(): void {
    this.open.clear();
  }
}

const keyOf = (order: Message) => `${order.getPid()} ${JSON.stringify(order)}`;
