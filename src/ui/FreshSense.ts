import { LastTime } from './LastTime';

/**
 * What a tap does may change with an answer: a claimed task's button then leads to the next task. The second
 * tap of a double tap was still meant for what was there before.
 */
export class FreshSense {
  private sense = '';
  private readonly change = new LastTime();

  /** Tells what a tap means from now on. */
  set(sense: string): void {
    if (sense === this.sense) return;
    if (this.sense) this.change.mark();
    this.sense = sense;
  }

  /** Nobody can have meant this yet. */
  get isNew(): boolean {
    return this.change.isJustNow;
  }
}
