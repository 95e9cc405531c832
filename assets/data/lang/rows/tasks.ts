import type { Texts } from '../Text';

export const tasksTexts: Texts = {};
