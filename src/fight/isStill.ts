import type { Touch } from '../../engine';

/** A finger that moves further than this drags. */
const STILL = 20;

export const isStill = ({ start, location }: Touch): boolean =>
  Math.abs(location.x - start.x) <= STILL && Math.abs(location.y - start.y) <= STILL;
