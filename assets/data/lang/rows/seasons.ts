/*
 * Holds a single label, for the royal pass, in both languages.
 */
import type { Texts } from '../Text';

export const seasonsTexts: Texts = {
  charge_medal_pass: ['尊享特权', 'Royal pass'],
};
