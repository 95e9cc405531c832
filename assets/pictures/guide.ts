import type { Pictures } from './Picture';

export const guide: Pictures = {};
