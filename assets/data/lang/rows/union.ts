import type { Texts } from '../Text';

export const unionTexts: Texts = {};
