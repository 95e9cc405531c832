import type { ServerTime } from '../time';
import { Rota } from './Rota';
import { Share } from './Share';

/** Bandwidth is shared as well: a byte costs as much as this many ms of work. */
const BYTE_MS = 0.0001;

/** Knows whom the server is working for, and charges their share of its time. */
export class Meter {
  private payer: Share | null = null;
  private since = 0;
  private readonly players = new WeakMap<object, Share>();
  private readonly addresses = new Map<string, Share>();

  private readonly rota: Rota;

  constructor(private readonly time: ServerTime) {
    this.rota = new Rota(time);
  }

  /** The share of a player, or of an address that isn't logged in. */
  shareOf(sender: object | string): Share {
    const isAddress = typeof sender === 'string';
    const known = isAddress ? this.addresses.get(sender) : this.players.get(sender);
    const share = known ?? new Share(this.time, this.rota);
    if (isAddress) this.addresses.set(sender, share);
    else this.players.set(sender, share);
    return share;
  }

  /** Everything from now on is charged to `payer`, until the next call or the end of the event. */
  serve(payer: Share | null): void {
    if (payer === this.payer) return;
    if (payer && !this.payer) process.nextTick(() => this.serve(null));
    this.settle();
    this.payer = payer;
  }

  /** Charges the work since the last call, and returns its ms. */
  settle(): number {
    const worked = this.time.worked();
    const cost = worked - this.since;
    this.since = worked;
    this.payer?.spend(cost);
    return cost;
  }

  carry(bytes: number): void {
    this.payer?.spend(bytes * BYTE_MS);
  }

  /** Wraps work to be done later, charging it to whoever is being served now. */
  bill<T>(work: () => T): () => T {
    const { payer } = this;
    return () => {
      this.serve(payer);
      return work();
    };
  }
}
