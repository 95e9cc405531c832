import { attempt } from './attempt';

const RETRY_MS = 1000;

/**
 * Holds answers back until everything they report has been stored. One save covers all answers
 * since the last one.
 */
export class Outbox {
  private held: (() => void)[] = [];
  private busy = false;

  constructor(private readonly save: () => Promise<void>) {}

  /** Calls `send` after the next save, in the order of the calls. */
  put(send: () => void): void {
    this.held.push(send);
    if (this.busy) return;
    this.busy = true;
    setImmediate(() => this.empty());
  }

  private async empty(): Promise<void> {
    while (this.held.length > 0) {
      const ready = this.held;
      this.held = [];
      await this.store();
      for (const send of ready) attempt('A reply was lost', send);
    }
    this.busy = false;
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
