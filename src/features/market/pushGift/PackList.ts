import type { Item, SC12300 } from '../../../proto/ProtoMessages';
import { ServerTime } from '../../../util/ServerTime';

/** Goods sold together for a limited time, for money or a currency. */
export type GiftPack = Item<SC12300, 'tasks'>;

/** A list of packs. Those that have expired stay in it, but are no longer offered. */
export class PackList<P extends GiftPack = GiftPack> {
  /** The end of the current pack when last checked; 0 without one. */
  endTime = 0;

  constructor(public gifts: P[] = []) {}

  /** With duplicate ids, the latest pack counts. */
  get(id: number): P | undefined {
    return this.gifts.findLast((gift) => gift.id === id);
  }

  /** Returns whether there was such a pack. */
  remove(id: number): boolean {
    const left = this.gifts.filter((gift) => gift.id !== id);
    const isGone = left.length < this.gifts.length;
    this.gifts = left;
    return isGone;
  }

  get active(): P[] {
    return this.gifts.filter(({ time }) => time > ServerTime.now);
  }

  /** The first active pack, not the one that ends first. */
  get current(): P | undefined {
    return this.active[0];
  }

  checkVisible(): boolean {
    const { current } = this;
    this.endTime = current?.time ?? 0;
    return !!current;
  }

  /** Whether there is a pack that the player hasn't seen. */
  get hasNew(): boolean {
    return this.gifts.some(({ is_old }) => is_old === 0);
  }
}
