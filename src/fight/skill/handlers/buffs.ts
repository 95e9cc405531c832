import type { Scripts } from '../../types';

/** Buffs and attributes. */
export const buffs: Scripts = {};
