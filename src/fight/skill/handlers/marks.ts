import type { Scripts } from './Scripts';

/** Flags for the next hit. */
export const marks: Scripts = {};
