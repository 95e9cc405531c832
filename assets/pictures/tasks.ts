import type { Pictures } from './Picture';

export const tasks: Pictures = {};
