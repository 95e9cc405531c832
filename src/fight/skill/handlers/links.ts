import type { Scripts } from './Scripts';

/** Chains from monster to monster. */
export const links: Scripts = {};
