import type { Meter } from './limits/Meter';

const RETRY_MS = 1000;

/**
 * Holds answers back until everything they report has been stored. One save covers all answers
 * since the last one.
 */
export class Outbox {
  private held: (() => void)[] = [];
  private busy = false;

  constructor(
    private readonly save: () => Promise<void>,
    private readonly meter: Meter,
  ) {}

  /** Calls `send` after the next save, in the order of the calls. */
  put(send: () => void): void {
    this.held.push(this.meter.bill(send));
    if (this.busy) return;
    this.busy = true;
    setImmediate(() => this.empty());
  }

  private async empty(): Promise<void> {
    while (this.held.length > 0) {
      const ready = this.held;
      this.held = [];
      await this.store();
      for (const send of ready) this.release(send);
    }
    this.busy = false;
  }

  /** An answer that fails doesn't hold up the others. */
  private release(send: () => void): void {
    try {
      send();
    } catch (error) {
      console.error('A reply was lost', error);
    }
  }

  private async store(): Promise<void> {
    for (;;) {
      try {
        return await this.save();
      } catch (error) {
        console.error("The players can't be stored. Replies wait until they can.", error);
        await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
      }
    }
  }
}
