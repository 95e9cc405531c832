import { attempt } from '../attempt';
import type { Meter } from './Meter';
import type { Share } from './Share';

/** After this many ms of work, it is somebody else's turn. */
const TURN_MS = 5;

/**
 * The requests on one connection, handled in order. Senders who have used up their share of the
 * server's time wait until they have some again: nobody is disconnected for asking too much.
 */
export class Turns {
  private waiting: (() => void)[] = [];
  private isBusy = false;
  private isLate = false;
  /** Ms of work since the last turn began. */
  private worked = 0;
  private stop = () => {};

  /** `hold` is called when something has to wait, and when nothing does any more. */
  constructor(
    private readonly meter: Meter,
    private readonly payer: () => Share,
    private readonly hold: (isLate: boolean) => void = () => {},
  ) {}

  /** Does the work at once if there is time. */
  add(work: () => void): void {
    this.waiting.push(work);
    if (!this.isBusy) this.go();
  }

  /** Does the work before everything that is waiting. */
  addFirst(work: () => void): void {
    this.waiting.unshift(work);
    if (!this.isBusy) this.go();
  }

  /** Drops everything that is waiting. */
  clear(): void {
    this.waiting = [];
    this.stop();
    if (this.isLate) this.isBusy = false;
    this.tell(false);
  }

  /** Each turn handles as much as fits into it, so that a few small requests need only one. */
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
      attempt('A request failed', work);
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
