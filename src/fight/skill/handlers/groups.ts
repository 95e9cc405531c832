import type { Scripts } from './Scripts';

/** By the plants of one kind. */
export const groups: Scripts = {};
