import type { Scripts } from './Scripts';

/** Damage or healing of the targets. */
export const hits: Scripts = {};
