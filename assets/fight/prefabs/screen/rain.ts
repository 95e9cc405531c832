/*
 * Angle -98 lays each picture along its nearly vertical way.
 */
import { screenEffect } from '../../screenEffect';

export default screenEffect('rain', 1.2, [
  {
    ...{ picture: 'fight/model/shot_1021', count: 26, size: [34, 34] },
    ...{ way: [-90, -620], wide: 640, angle: -98 },
  },
]);
