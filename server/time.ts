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
  /** Ms that this program has spent computing, without waiting or other programs. */
  worked(): number;
  /** Returns a function that cancels it. */
  after(ms: number, run: () => void): () => void;
}

/** The longest delay a timer can handle. */
const LONGEST_MS = 2 ** 31 - 1;

/** Asking for the processor time is slow itself, so it isn't worth it for shorter spans. */
const SHORT_MS = 0.5;

const processorTime = () => {
  const { user, system } = process.cpuUsage();
  return (user + system) / 1000;
};

let sum = 0;
let lastTime = 0;
let lastLook = 0;
let sinceLook = 0;

/** Goes by the clock, minus the time when this program was waiting or interrupted. */
function worked(): number {
  const now = performance.now();
  let passed = now - lastTime;
  lastTime = now;
  if (passed < SHORT_MS) sinceLook += passed;
  else {
    const look = processorTime();
    passed = Math.min(passed, Math.max(look - lastLook - sinceLook, 0));
    lastLook = look;
    sinceLook = 0;
  }
  sum += passed;
  return sum;
}

export const systemTime: ServerTime = {
  now: () => Date.now(),
  passed: () => Math.floor(performance.now()),
  worked,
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
