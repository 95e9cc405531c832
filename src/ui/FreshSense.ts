import { clock } from '../../engine';

/** The second tap of a double tap comes within this time. */
const SOON_MS = 250;

/**
 * What a tap does may change with an answer: a claimed task's button then leads to the next task. The second
 * tap of a double tap was still meant for what was there before.
 */
export class FreshSense {
  private sense = '';
  private since = Number.NEGATIVE_INFINITY;

  /** Tells what a tap means from now on. */
  set(sense: string): void {
    if (sense === this.sense) return;
    if (this.sense) this.since = clock.now;
    this.sense = sense;
  }

  /** Nobody can have meant this yet. */
  get isNew(): boolean {
    return clock.now - this.since < SOON_MS;
  }
}
