import type { Texts } from '../Text';

export const arenaTexts: Texts = {};
