import type { Scripts } from '../../types';

/** Flags for the next hit. */
export const marks: Scripts = {};
