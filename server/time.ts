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

/** Asking for the processor's time takes long itself: what lasts less needs no second look. */
const SHORT_MS = 0.5;

const processorTime = () => {
  const { user, system } = process.cpuUsage();
  return (user + system) / 1000;
};

let sum = 0;
let lastTime = 0;
let lastLook = 0;
let sinceLook = 0;

/** By the clock; but while this program waited, or others had the machine, the processor's time stood. */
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
      timer = setTimeout(() => (left > step ? wait(left - step) : attempt(run)), step).unref();
    }
    wait(ms);
    return () => clearTimeout(timer);
  },
};
