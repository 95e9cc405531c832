import type { Pictures } from './Picture';

export const packs: Pictures = {};
