/** The number of the first one. */
export const FIRST_FEATURE = 1001;

/** What stands for the features on the fight page, by their numbers. */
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
