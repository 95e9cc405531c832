import type { Pictures } from './Picture';

export const seasons: Pictures = {};
