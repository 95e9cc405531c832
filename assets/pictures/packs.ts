/*
 * Builds the large pictures for newly opened features, gifts and the shop.
 */
import { FIRST_FEATURE, featureIcons } from './featureIcons';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { shine } from './seasons';

/**
 * Subtracting FIRST_FEATURE reverses the numbering in main.ts, so a number shows the same symbol
 * here as on the main screen.
 */
const arrivals: Pictures = Object.fromEntries(
  [1001, 1005, 1007, 1008, 1009].map((number): [string, Picture] => [
    `ui/atlas/pushOpen/${number}`,
    icon(featureIcons[number - FIRST_FEATURE] ?? '', { size: 260 }),
  ]),
);

export const packs: Pictures = {
  ...arrivals,
  'ui/atlas/gift/first1': icon('rose', { size: 210 }),
  'ui/atlas/gift/first2': icon('money-bag', { size: 210 }),
  'ui/atlas/shop/shine': shine(588, 300),
};
