import { InputBlocker, Mask } from '../../../../engine';
import { RandomBossItem } from '../../../../src/features/battle/bossInfo/RandomBossItem';
import { RandomBossUIView } from '../../../../src/features/battle/bossInfo/RandomBossUIView';
import { node, screen, sprite, stretched, title } from '../../kit';

/** Wide enough for the strip to cross the whole screen of a tablet. */
const WIDTH = 1600;

const randomBossItem = node(
  { size: [180, 140], active: false, with: RandomBossItem },
  {
    shadow: sprite('ui/frame/light', {
      size: [120, 34],
      at: [0, -38],
      color: '#000000',
      opacity: 130,
    }),
    sprite: sprite('', { size: [108, 108], at: [0, 14] }),
    labelBgNode: node(
      { at: [0, -50], active: false },
      {
        ribbon: stretched('ui/atlas/result/title1', { size: [236, 54] }),
        nameLabel: title(22, { at: [0, 3], width: 170 }),
      },
    ),
  },
);

/** Covers the opponent's path: the battle goes on, and the player's own side stays visible. */
const strip = node(
  { at: [0, 98] },
  {
    band: stretched('ui/atlas/fight/banner', { size: [WIDTH, 164], with: InputBlocker }),
    window: node({ size: [WIDTH, 158], with: Mask }, { listView: node({}, { randomBossItem }) }),
    triangle: sprite('ui/frame/arrowDown', { size: [44, 44], at: [0, 78] }),
  },
);

export default screen({ with: RandomBossUIView }, { strip });
