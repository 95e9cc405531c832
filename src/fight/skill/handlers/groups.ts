import type { Scripts } from '../../types';

/** By the plants of one kind. */
export const groups: Scripts = {};
