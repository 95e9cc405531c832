import './yardstick.js';

/** The yardstick's time on a quiet machine, in ms. All limits refer to such a machine. */
export const YARDSTICK = 3.3;

export const median = (values: readonly number[]): number =>
  values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;

function time(run: () => void): number {
  const start = performance.now();
  run();
  return performance.now() - start;
}

/** The median time of the calls on a quiet machine, in ms. `before` isn't counted. */
export function quietTime(calls: number, run: () => void, before: () => void = () => {}): number {
  const own: number[] = [];
  const yardsticks: number[] = [];
  for (let i = 0; i < calls; i++) {
    before();
    own.push(time(run));
    if (i % 20 === 0) yardsticks.push(time(yardstick));
  }
  return (median(own) * YARDSTICK) / median(yardsticks);
}

declare global {
  var yardstick: () => number;
}
