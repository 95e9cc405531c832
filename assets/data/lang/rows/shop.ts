import type { Texts } from '../Text';

export const shopTexts: Texts = {};
