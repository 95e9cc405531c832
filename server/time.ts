import { attempt } from './attempt';

/** In seconds. */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/**
 * How often to check the clock when waiting for a time of day: the machine may sleep meanwhile, or
 * its clock be changed.
 */
export const LOOK_MS = 60_000;

/** The source of time. Tests supply their own. */
export interface ServerTime {
  /** Ms since 1970. */
  now(): number;
  /**
   * Ms since some fixed moment, unaffected by changes to the system clock. It may stop while the
   * machine sleeps.
   */
  passed(): number;
  /** Returns a function that cancels it. */
  after(ms: number, run: () => void): () => void;
}

/** The longest delay a timer can handle. */
const LONGEST_MS = 2 ** 31 - 1;

export const systemTime: ServerTime = {
  now: () => Date.now(),
  passed: () => Math.floor(performance.now()),
  after(ms, run) {
    let timer: NodeJS.Timeout;
    function wait(left: number): void {
      const step = Math.min(left, LONGEST_MS);
      const end = () => (left > step ? wait(left - step) : attempt('A scheduled task failed', run));
      timer = setTimeout(end, step).unref();
    }
    wait(ms);
    return () => clearTimeout(timer);
  },
};
