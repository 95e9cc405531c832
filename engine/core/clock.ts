import { raise } from './errors';

/** Where time comes from. Tests replace it with a manual one. */
export interface TimeSource {
  /** Monotonic ms. */
  now(): number;
  /** Ms since 1970. */
  wall(): number;
  /** Runs once, between frames. Returns a function that cancels it. */
  after(ms: number, run: () => void): () => void;
}

const systemTime: TimeSource = {
  now: () => performance.now(),
  wall: () => Date.now(),
  after(ms, run) {
    const id = setTimeout(run, ms);
    return () => clearTimeout(id);
  },
};

export interface Timer {
  cancel(): void;
}

class Clock {
  /**
   * Whole ms since the program started. Frozen during a frame, so that everything in it sees the
   * same time.
   */
  now = 0;
  /** Number of the current or last frame. */
  frame = 0;
  private source = systemTime;
  private startedAt = systemTime.now();

  use(source: TimeSource): void {
    this.source = source;
    this.startedAt = source.now() - this.now;
  }

  renew(): void {
    this.now = Math.floor(this.source.now() - this.startedAt);
  }

  /** Unrounded and never frozen: for measuring and for pacing frames. */
  precise(): number {
    return this.source.now() - this.startedAt;
  }

  wall(): number {
    return this.source.wall();
  }

  /** Every callback from outside a frame enters the program through here. */
  between(run: () => void): void {
    this.renew();
    try {
      run();
    } catch (error) {
      raise(error);
    }
  }

  after(ms: number, run: () => void): Timer {
    return { cancel: this.source.after(Math.max(0, ms), () => this.between(run)) };
  }

  /** Keeps its rhythm; missed ticks are dropped. */
  every(ms: number, run: () => void): Timer {
    const period = Math.max(1, ms);
    let due = this.precise() + period;
    let cancel: () => void;
    const tick = () => {
      const now = this.precise();
      due += period;
      if (due <= now) due = now + period;
      cancel = this.source.after(due - now, tick);
      this.between(run);
    };
    cancel = this.source.after(period, tick);
    return { cancel: () => cancel() };
  }

  /** Runs soon, but never within the current call. */
  defer(run: () => void): void {
    this.after(0, run);
  }
}

export const clock = new Clock();
