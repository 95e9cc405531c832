/*
 * Supplies an empty table, so it adds no texts.
 */
import type { Texts } from '../Text';

export const guideTexts: Texts = {};
