import { Mask } from '../../../../engine';
import { RandomBossItem } from '../../../../src/mod/bossInfo/RandomBossItem';
import { RandomBossUIView } from '../../../../src/mod/bossInfo/RandomBossUIView';
import { dim, node, screen, sprite, title } from '../../kit';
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
    labelBgNode: node(
      { at: [0, -96], active: false },
      {
        ribbon: board('ui/atlas/result/title1', { size: [270, 74] }),
        nameLabel: title(25, { at: [0, 4], width: 180 }),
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
