import type { Scripts } from '../../types';

/** What fits nowhere else. */
export const others: Scripts = {};
