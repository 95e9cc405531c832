import type { Pictures } from './Picture';

export const arena: Pictures = {};
