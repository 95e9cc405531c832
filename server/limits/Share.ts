import type { ServerTime } from '../time';
import { Allowance } from './Allowance';
import type { Rota } from './Rota';

/** The ms of work per second available to one sender: a fortieth. */
const MS_PER_SECOND = 25;
/** The ms that can be used at once: for a login, or whatever a slow connection has held back. */
const BURST_MS = 400;

/** A sender's share of the server's time, divided among their connections. */
export class Share {
  private readonly allowance = new Allowance(BURST_MS, MS_PER_SECOND);
  private readonly waiting = new Set<() => void>();
  private isAwaited = false;

  constructor(
    private readonly time: ServerTime,
    private readonly rota: Rota,
  ) {}

  /** Nothing is left now, or something is already waiting for it. */
  get isUsedUp(): boolean {
    return this.waiting.size > 0 || this.pause > 0;
  }

  spend(ms: number): void {
    this.allowance.spend(ms, this.time.passed());
  }

  /**
   * Continues when something is left again, after everything that is already waiting. Returns a
   * function that cancels the wait.
   */
  wait(goOn: () => void): () => void {
    this.waiting.add(goOn);
    this.awaitNext();
    return () => this.waiting.delete(goOn);
  }

  private get pause(): number {
    return this.allowance.pause(this.time.passed());
  }

  private awaitNext(): void {
    if (this.isAwaited || this.waiting.size === 0) return;
    this.isAwaited = true;
    const { pause } = this;
    if (pause > 0) this.time.after(Math.ceil(pause), () => this.rota.add(() => this.callNext()));
    else this.rota.add(() => this.callNext());
  }

  private callNext(): void {
    this.isAwaited = false;
    const [next] = this.pause > 0 ? [] : this.waiting;
    if (next) this.waiting.delete(next);
    next?.();
    this.awaitNext();
  }
}
