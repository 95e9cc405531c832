import { LastTime } from './LastTime';

/**
 * An answer may change what a tap does: after a task is claimed, its button leads to the next task.
 * The second tap of a double tap was still meant for the old action.
 */
export class FreshSense {
  private sense = '';
  private readonly change: LastTime;

  /** @param ms how long a new action ignores taps; by default, only as long as a double tap takes */
  constructor(ms?: number) {
    this.change = new LastTime(ms);
  }

  /** Sets what a tap does from now on. */
  set(sense: string): void {
    if (sense === this.sense) return;
    if (this.sense) this.change.mark();
    this.sense = sense;
  }

  /** Whether the action changed so recently that a tap can't have been meant for it. */
  get isNew(): boolean {
    return this.change.isJustNow;
  }
}
