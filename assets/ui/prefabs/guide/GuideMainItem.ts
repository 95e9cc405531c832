import { GuideMainItem } from '../../../../src/features/start/guide/GuideMainItem';
import { node, sprite } from '../../kit';

/** Sizes are for the open stop; the others are smaller. */
export default node(
  { size: [720, 164], with: GuideMainItem },
  {
    stop: node(
      {},
      {
        effectNode: sprite('ui/frame/rays', { size: [440, 440] }),
        ground: sprite('', { size: [188, 150], at: [0, -29] }),
        notPassNode: sprite('ui/frame/lock', { size: [76, 76], at: [0, 10] }),
        frame: node({ at: [0, 34] }, { icon: sprite('', {}) }),
        passNode: sprite('ui/guide/stop/tick', { size: [60, 64], at: [55, -25] }),
        hand: sprite('ui/guide/hand', { size: [157, 180], anchor: [0.36, 0.814], at: [54, -32] }),
      },
    ),
  },
);
