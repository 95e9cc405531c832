import type { Scripts } from './Scripts';

/** Damage of the targets and of those behind them. */
export const areas: Scripts = {};
