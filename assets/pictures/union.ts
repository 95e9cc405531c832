import type { Pictures } from './Picture';

export const union: Pictures = {};
