import { clock, type TimeSource } from '../core/clock';
import { runFrame } from '../scene/frame';
import { hideScreen, screen } from '../screen';

interface Pending {
  readonly due: number;
  readonly run: () => void;
}

/**
 * Time that only moves when told to. `step` runs timers, the answers of fakes, and frames in the
 * order they are due.
 */
export class ManualTime implements TimeSource {
  /** Ms between frames. */
  period = 1000 / 60;
  private time = 0;
  private wallOffset: number;
  private nextFrame = this.period;
  private pending: Pending[] = [];

  constructor(wall = Date.UTC(2026, 0, 5, 12)) {
    this.wallOffset = wall;
  }

  /** While true, time passes without frames. */
  get hidden(): boolean {
    return screen.hidden;
  }

  set hidden(hidden: boolean) {
    clock.between(() => hideScreen(hidden));
  }

  now(): number {
    return this.time;
  }

  /** Number of timers that aren't due yet. */
  get waiting(): number {
    return this.pending.length;
  }

  wall(): number {
    return Math.floor(this.wallOffset + this.time);
  }

  /** Only sets the wall clock. */
  setWall(ms: number): void {
    this.wallOffset = ms - this.time;
  }

  after(ms: number, run: () => void): () => void {
    const entry = { due: this.time + ms, run };
    const at = this.pending.findIndex((other) => other.due > entry.due);
    this.pending.splice(at < 0 ? this.pending.length : at, 0, entry);
    return () => {
      const index = this.pending.indexOf(entry);
      if (index >= 0) this.pending.splice(index, 1);
    };
  }

  step(ms: number): void {
    this.runUntil(this.time + ms);
  }

  /** Runs exactly n frames, and everything due in between. */
  frames(count = 1): void {
    for (let i = 0; i < count; i++) this.runUntil(this.nextFrame);
  }

  private runUntil(end: number): void {
    for (;;) {
      const next = this.pending[0];
      const frame = this.hidden ? Number.POSITIVE_INFINITY : this.nextFrame;
      if (next && next.due <= Math.min(frame, end)) {
        this.pending.shift();
        this.time = Math.max(this.time, next.due);
        next.run();
      } else if (frame <= end) {
        this.time = frame;
        this.nextFrame += this.period;
        runFrame();
      } else break;
    }
    this.time = end;
    if (this.hidden) this.nextFrame = end + this.period;
  }
}

let current: ManualTime | null = null;

/** Switches the engine to manual time. */
export function useManualTime(wall?: number): ManualTime {
  current = new ManualTime(wall);
  clock.use(current);
  return current;
}

/** The instance in use, for helpers that let time pass. */
export function manualTime(): ManualTime {
  return current ?? useManualTime();
}
