import type { Texts } from '../Text';

export const seasonsTexts: Texts = {};
