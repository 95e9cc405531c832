import type { ServerTime } from '../../server/time';

/** The server's time. It outlives the clients, which each have their own. */
export class ServerClock implements ServerTime {
  private time = Date.UTC(2026, 0, 5, 12);
  private timers: { readonly due: number; readonly run: () => void }[] = [];

  now(): number {
    return Math.floor(this.time);
  }

  after(ms: number, run: () => void): () => void {
    const timer = { due: this.time + ms, run };
    this.timers.push(timer);
    return () => {
      this.timers = this.timers.filter((other) => other !== timer);
    };
  }

  advance(ms: number): void {
    this.time += ms;
    const due = this.timers.filter((timer) => timer.due <= this.time);
    this.timers = this.timers.filter((timer) => timer.due > this.time);
    for (const { run } of due.sort((a, b) => a.due - b.due)) run();
  }
}
