import type { ServerTime } from '../time';

/** Lets those who ask for a lot take turns. In between, the others are answered at once. */
export class Rota {
  private readonly waiting: (() => void)[] = [];

  constructor(private readonly time: ServerTime) {}

  add(goOn: () => void): void {
    this.waiting.push(goOn);
    if (this.waiting.length === 1) this.awaitNext();
  }

  private awaitNext(): void {
    this.time.after(0, () => {
      const [next] = this.waiting;
      try {
        next?.();
      } finally {
        this.waiting.shift();
        if (this.waiting.length > 0) this.awaitNext();
      }
    });
  }
}
