import type { Texts } from '../Text';

export const packsTexts: Texts = {};
