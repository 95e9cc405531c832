/** The end of each path; positions count from 0. */
export const PATH_END = 10000;

/**
 * Milliseconds for the whole path.
 * @param time of a monster that nothing slows, its `mspd`
 * @param slowed by which share; below 0 it runs
 * @param slowest the lowest share of its speed that it keeps, `mspd_min`
 */
export const walkTime = (time: number, slowed: number, slowest: number): number =>
  time / Math.max(1 - slowed, slowest);

/** Where a monster is after walking on for so many milliseconds. */
export const walkOn = (position: number, elapsed: number, time: number): number =>
  Math.min(position + (PATH_END * elapsed) / time, PATH_END);
