import { Mask } from '../../../../engine';
import { RandomBossItem } from '../../../../src/mod/bossInfo/RandomBossItem';
import { RandomBossUIView } from '../../../../src/mod/bossInfo/RandomBossUIView';
import { dim, node, plate, screen, sprite, title } from '../../kit';
import { board } from '../../results';

/** Rather wide: the strip runs over the whole of a tablet, too. */
const WIDTH = 1600;

const randomBossItem = node(
  { size: [220, 260], active: false, with: RandomBossItem },
  {
    shadow: sprite('ui/frame/light', {
      size: [170, 50],
      at: [0, -62],
      color: '#000000',
      opacity: 130,
    }),
    sprite: sprite('', { size: [158, 158], at: [0, 14] }),
    labelBgNode: plate(
      'pill',
      { size: [210, 48], at: [0, -94], active: false },
      {
        nameLabel: title(24, { width: 190 }),
      },
    ),
  },
);

export default screen(
  { with: RandomBossUIView },
  {
    dim: dim({ opacity: 120 }),
    band: board('ui/atlas/fight/banner', { size: [WIDTH, 290] }),
    window: node({ size: [WIDTH, 270], with: Mask }, { listView: node({}, { randomBossItem }) }),
    triangle: sprite('ui/frame/arrowDown', { size: [64, 64], at: [0, 150] }),
  },
);
