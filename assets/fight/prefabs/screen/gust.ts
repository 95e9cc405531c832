import { screenEffect } from '../../screenEffect';

/** Wind that clears the path after a lost life. */
export default screenEffect('gust', 1.1, [
  {
    ...{ picture: 'ui/atlas/fight/streak', count: 9, size: [260, 14] },
    ...{ way: [1000, 60], wide: 520, angle: 3 },
  },
  {
    ...{ picture: 'fight/model/shot_1017', count: 12, size: [44, 44] },
    ...{ way: [900, 90], wide: 560, spin: 500 },
  },
]);
