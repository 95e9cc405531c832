import { InputBlocker, Mask } from '../../../../engine';
import { RandomBossItem } from '../../../../src/features/battle/bossInfo/RandomBossItem';
import { RandomBossUIView } from '../../../../src/features/battle/bossInfo/RandomBossUIView';
import { node, screen, sprite, stretched, title } from '../../kit';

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
        ribbon: stretched('ui/atlas/result/title1', { size: [270, 74] }),
        nameLabel: title(25, { at: [0, 4], width: 180 }),
      },
    ),
  },
);

/** Over the line between both sides: the battle goes on, and the own cells can be touched. */
const strip = node(
  { at: [0, 48] },
  {
    band: stretched('ui/atlas/fight/banner', { size: [WIDTH, 290], with: InputBlocker }),
    window: node({ size: [WIDTH, 270], with: Mask }, { listView: node({}, { randomBossItem }) }),
    triangle: sprite('ui/frame/arrowDown', { size: [64, 64], at: [0, 138] }),
  },
);

export default screen({ with: RandomBossUIView }, { strip });
