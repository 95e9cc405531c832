import type { Pictures } from './Picture';

export const friends: Pictures = {};
