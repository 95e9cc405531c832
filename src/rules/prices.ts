import { ATTR_RATIO } from '../proto/codes';

/**
 * What something costs a side.
 * @param price without what the side saves
 * @param saved the side's `sp_consume`: a ratio, as its record holds it
 * @param off energy taken off each price, the side's extension `SP_COST_DEL`
 */
export const energyPrice = (price: number, saved = 0, off = 0): number =>
  Math.max(Math.floor((price * (ATTR_RATIO - saved)) / ATTR_RATIO) - off, 0);

/** Each call costs one step more than the one before: the first is free. */
export const callPrice = (step: number, calls: number, saved = 0, off = 0): number =>
  energyPrice(step * calls, saved, off);
