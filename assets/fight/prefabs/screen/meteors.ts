/*
 * Angle -120 points each picture along its way, down and left.
 */
import { screenEffect } from '../../screenEffect';

export default screenEffect('meteors', 1.3, [
  {
    ...{ picture: 'fight/model/shot_1003', count: 14, size: [84, 84] },
    ...{ way: [-360, -620], wide: 620, angle: -120 },
  },
]);
