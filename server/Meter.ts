import { Allowance } from './Allowance';
import type { ServerTime } from './time';

/** Of each second, so many ms of the server's work are for one sender: a fortieth. */
const MS_PER_SECOND = 25;
/** So many may come at once: a login, or all that a slow line has held back. */
const BURST_MS = 400;
/** A line is shared as well: a byte weighs as much as so many ms of work. */
const BYTE_MS = 0.0001;

/** A player, or the address of somebody who hasn't logged in. */
type Sender = object | string;

/** Knows for whom the server works, and how much of its time everybody has had. */
export class Meter {
  /** For whom it works now. */
  payer: Allowance | null = null;
  private since = 0;
  private readonly players = new WeakMap<object, Allowance>();
  private readonly addresses = new Map<string, Allowance>();

  constructor(private readonly time: ServerTime) {}

  shareOf(sender: Sender): Allowance {
    const known =
      typeof sender === 'string' ? this.addresses.get(sender) : this.players.get(sender);
    if (known) return known;
    const share = new Allowance(BURST_MS, MS_PER_SECOND);
    if (typeof sender === 'string') this.addresses.set(sender, share);
    else this.players.set(sender, share);
    return share;
  }

  /** What is done from now on is done for him, until the next call or the end of the event. */
  serve(payer: Allowance | null): void {
    if (payer === this.payer) return;
    if (payer && !this.payer) queueMicrotask(() => this.serve(null));
    this.settle();
    this.payer = payer;
  }

  /** Counts what was done since the last time, and returns how many ms that were. */
  settle(): number {
    const worked = this.time.worked();
    const cost = worked - this.since;
    this.since = worked;
    this.payer?.spend(cost, this.time.passed());
    return cost;
  }

  carry(bytes: number): void {
    this.payer?.spend(bytes * BYTE_MS, this.time.passed());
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
