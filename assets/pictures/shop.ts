import type { Pictures } from './Picture';

export const shop: Pictures = {};
