import { Rota } from './Rota';
import { Share } from './Share';
import type { ServerTime } from './time';

/** A line is shared as well: a byte weighs as much as so many ms of work. */
const BYTE_MS = 0.0001;

/** Knows for whom the server works, and has him pay with his share of its time. */
export class Meter {
  private payer: Share | null = null;
  private since = 0;
  private readonly players = new WeakMap<object, Share>();
  private readonly addresses = new Map<string, Share>();

  private readonly rota: Rota;

  constructor(private readonly time: ServerTime) {
    this.rota = new Rota(time);
  }

  /** Of a player, or of the address from which somebody comes who hasn't logged in. */
  shareOf(sender: object | string): Share {
    const isAddress = typeof sender === 'string';
    const known = isAddress ? this.addresses.get(sender) : this.players.get(sender);
    const share = known ?? new Share(this.time, this.rota);
    if (isAddress) this.addresses.set(sender, share);
    else this.players.set(sender, share);
    return share;
  }

  /** What is done from now on is done for him, until the next call or the end of the event. */
  serve(payer: Share | null): void {
    if (payer === this.payer) return;
    if (payer && !this.payer) process.nextTick(() => this.serve(null));
    this.settle();
    this.payer = payer;
  }

  /** Counts what was done since the last time, and returns how many ms that were. */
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

  /** For later: whoever is served now pays for it then. */
  bill<T>(work: () => T): () => T {
    const { payer } = this;
    return () => {
      this.serve(payer);
      return work();
    };
  }
}
