import { screenEffect } from '../../screenEffect';

/** Wind that clears the path after a lost life. */
export default screenEffect('gust', 1.1, [
  {
    ...{ picture: 'fight/model/shot_1017', count: 24, size: [44, 44] },
    ...{ way: [900, 90], wide: 560, spin: 500 },
  },
]);
