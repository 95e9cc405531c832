import type { Item, SC12300 } from '../../../proto/ProtoMessages';
import { ServerTime } from '../../../util/ServerTime';

/** Things that are sold together for some time, for money or for a currency. */
export type GiftPack = Item<SC12300, 'tasks'>;

/** Packs beside each other. Those that have ended stay, but aren't offered any more. */
export class PackList<P extends GiftPack = GiftPack> {
  /** Of the current pack when it was last looked for; 0 without one. */
  endTime = 0;

  constructor(public gifts: P[] = []) {}

  /** A later one takes the place of an earlier one with its id. */
  get(id: number): P | undefined {
    return this.gifts.findLast((gift) => gift.id === id);
  }

  /** Whether there was such a pack. */
  remove(id: number): boolean {
    const left = this.gifts.filter((gift) => gift.id !== id);
    const isGone = left.length < this.gifts.length;
    this.gifts = left;
    return isGone;
  }

  get active(): P[] {
    return this.gifts.filter(({ time }) => time > ServerTime.now);
  }

  /** Not the one that ends first. */
  get current(): P | undefined {
    return this.active[0];
  }

  checkVisible(): boolean {
    const { current } = this;
    this.endTime = current?.time ?? 0;
    return !!current;
  }

  /** Whether the player hasn't seen one of them yet. */
  get hasNew(): boolean {
    return this.gifts.some(({ is_old }) => is_old === 0);
  }
}
