import type { Scripts } from './Scripts';

/** Buffs and attributes. */
export const buffs: Scripts = {};
