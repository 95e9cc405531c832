import type { Scripts } from './Scripts';

/** What fits nowhere else. */
export const others: Scripts = {};
