import type { Meter } from './Meter';
import type { Share } from './Share';

/** After so many ms of work, others come first. */
const TURN_MS = 5;

/**
 * What comes over one line, done in its order. Whoever has used up his share of the server's time waits until
 * he has some again: nobody loses his line for asking too much.
 */
export class Turns {
  private waiting: (() => void)[] = [];
  private isBusy = false;
  private isLate = false;
  /** Ms of work since others came first. */
  private worked = 0;
  private stop = () => {};

  /** `hold` hears when something must wait, and when nothing does any more. */
  constructor(
    private readonly meter: Meter,
    private readonly payer: () => Share,
    private readonly hold: (isLate: boolean) => void = () => {},
  ) {}

  /** Does it at once if there is time. */
  add(work: () => void): void {
    this.waiting.push(work);
    if (!this.isBusy) this.go();
  }

  /** Does it before all that waits. */
  addFirst(work: () => void): void {
    this.waiting.unshift(work);
    if (!this.isBusy) this.go();
  }

  /** Forgets all that waits. */
  clear(): void {
    this.waiting = [];
    this.stop();
    if (this.isLate) this.isBusy = false;
    this.tell(false);
  }

  /** Whose turn it is does all that fits into it, so that a few small things need no more than one. */
  private go(isTurn = false): void {
    this.isBusy = true;
    for (let work = this.waiting[0]; work; work = this.waiting[0]) {
      const payer = this.payer();
      this.meter.serve(payer);
      if (this.worked > TURN_MS || (!isTurn && payer.isUsedUp)) {
        this.worked = 0;
        this.stop = payer.wait(() => this.go(true));
        this.tell(true);
        return;
      }
      this.waiting.shift();
      work();
      this.worked += this.meter.settle();
    }
    this.isBusy = false;
    this.tell(false);
  }

  private tell(isLate: boolean): void {
    if (isLate === this.isLate) return;
    this.isLate = isLate;
    this.hold(isLate);
  }
}
