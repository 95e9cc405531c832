/*
 * Each thing makes half a turn during its 0.9 seconds.
 */
import { screenEffect } from '../../screenEffect';

export default screenEffect('snow', 1.8, [
  {
    ...{ picture: 'fight/model/shot_1022', count: 24, size: [40, 40] },
    ...{ way: [-160, -560], wide: 680, spin: 180 },
  },
]);
