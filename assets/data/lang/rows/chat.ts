import type { Texts } from '../Text';

export const chatTexts: Texts = {};
