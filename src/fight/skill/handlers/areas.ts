import type { Scripts } from '../../types';

/** Damage of the targets and of those behind them. */
export const areas: Scripts = {};
