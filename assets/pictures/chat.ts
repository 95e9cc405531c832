import type { Pictures } from './Picture';

export const chat: Pictures = {};
