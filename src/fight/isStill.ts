import type { Touch } from '../../engine';

/** If a finger moves further than this, it is a drag. */
const STILL = 20;

export const isStill = ({ start, location }: Touch): boolean =>
  Math.abs(location.x - start.x) <= STILL && Math.abs(location.y - start.y) <= STILL;
