import { clock, underWay } from '../../engine';

const MOST_MS = 3000;
const STEP_MS = 50;

/** Waits for pictures still loading, but only up to a limit. */
export function whenDrawn(done: () => void, most = MOST_MS): void {
  if (underWay.size === 0 || most <= 0) done();
  else clock.after(STEP_MS, () => whenDrawn(done, most - STEP_MS));
}
