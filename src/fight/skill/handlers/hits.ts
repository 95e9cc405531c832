import type { Scripts } from '../../types';

/** Damage or healing of the targets. */
export const hits: Scripts = {};
