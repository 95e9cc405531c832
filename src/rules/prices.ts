import { ATTR_RATIO } from '../proto/codes';

/**
 * What a side pays for something.
 * @param price before reductions
 * @param saved the side's `sp_consume`, a ratio in stored form
 * @param off energy deducted from each price: the side's extension `SP_COST_DEL`
 */
export const energyPrice = (price: number, saved = 0, off = 0): number =>
  Math.max(Math.floor((price * (ATTR_RATIO - saved)) / ATTR_RATIO) - off, 0);

/** Each call costs one step more than the last; the first is free. */
export const callPrice = (step: number, calls: number, saved = 0, off = 0): number =>
  energyPrice(step * calls, saved, off);
