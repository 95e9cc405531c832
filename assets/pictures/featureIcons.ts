/** The number of the first icon. */
export const FIRST_FEATURE = 1001;

/** The features' icons on the fight page, in the order of their numbers. */
export const featureIcons = [
  'stopwatch',
  'tear-off-calendar',
  'seedling',
  'bar-chart',
  'money-bag',
  'red-envelope',
  'wrapped-gift',
  'boxing-glove',
  'rocket',
  'handshake',
  'ferris-wheel',
];
