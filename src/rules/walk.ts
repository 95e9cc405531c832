/** The end of every path; positions count from 0. */
export const PATH_END = 10000;

/**
 * Milliseconds needed for the whole path.
 * @param time for a monster that nothing slows down, its `mspd`
 * @param slowed the share by which it is slowed; negative if it runs
 * @param slowest the minimum share of its speed, `mspd_min`
 */
export const walkTime = (time: number, slowed: number, slowest: number): number =>
  time / Math.max(1 - slowed, slowest);

/** The position of a monster after walking for this many milliseconds. */
export const walkOn = (position: number, elapsed: number, time: number): number =>
  Math.min(position + (PATH_END * elapsed) / time, PATH_END);
