import type { Scripts } from '../../types';

/** Chains from monster to monster. */
export const links: Scripts = {};
