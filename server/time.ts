/** In seconds. */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/**
 * Who waits for a time of day looks at the clock so often: the machine may sleep meanwhile, or its clock be
 * put forward.
 */
export const LOOK_MS = 60_000;

/** Where time comes from. Tests give theirs. */
export interface ServerTime {
  /** Ms since 1970. */
  now(): number;
  /** Ms since some moment, whatever is done to the machine's clock meanwhile. It may stand while that sleeps. */
  passed(): number;
  /** Ms that this program has computed so far. Those in which it waits, or others have the machine, don't count. */
  worked(): number;
  /** Returns what cancels it. */
  after(ms: number, run: () => void): () => void;
}

/** A timer holds no more. */
const LONGEST_MS = 2 ** 31 - 1;

/** Nobody hears a fault in what has waited: it would end the server, and with it everybody's game. */
function attempt(run: () => void): void {
  try {
    run();
  } catch (error) {
    console.error('Something that was due failed', error);
  }
}

let last = { wall: 0, processor: 0, sum: 0 };

/** Other programs make the clock's time longer, other threads the processor's: the shorter one is nearer. */
function worked(): number {
  const wall = performance.now();
  const { user, system } = process.cpuUsage();
  const processor = (user + system) / 1000;
  const more = Math.min(wall - last.wall, processor - last.processor);
  last = { wall, processor, sum: last.sum + more };
  return last.sum;
}

export const systemTime: ServerTime = {
  now: () => Date.now(),
  passed: () => Math.floor(performance.now()),
  worked,
  after(ms, run) {
    let timer: NodeJS.Timeout;
    function wait(left: number): void {
      const step = Math.min(left, LONGEST_MS);
      timer = setTimeout(() => (left > step ? wait(left - step) : attempt(run)), step).unref();
    }
    wait(ms);
    return () => clearTimeout(timer);
  },
};
