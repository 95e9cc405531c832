/*
 * Builds a row for `UnionBuildItemCP`: a picture, texts with the rewards below them, and a button
 * with its cost. The reward row has no children here and carries `RewardRow`, which gets its
 * scales.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { UnionBuildItemCP } from '../../../../src/features/people/union/UnionBuildItemCP';
import { button, label, line, row, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * The texts begin at -192 and end at 98, before the button's left edge at 118. The rewards are
 * anchored at the same left edge, so they line up with the texts however many there are. The red
 * point starts inactive at the button's upper right corner.
 */
export default row(
  { size: [628, 176], with: UnionBuildItemCP },
  {
    topSp: sprite('', { size: [92, 92], at: [-252, 10] }),
    title: label(28, { align: 'left', width: 290, at: [-192, 54] }),
    desc: label(21, { align: 'left', width: 290, at: [-192, 20], color: theme.secondText }),
    items: line(
      {
        gap: 8,
        height: 76,
        anchor: [0, 0.5],
        at: [-192, -38],
        with: use(RewardRow, { cellScale: 0.62, numScale: 1.35 }),
      },
      {},
    ),
    confirmBtn: button(
      'green',
      { size: [180, 90], at: [208, 22], weighty: true, click: 'build' },
      {
        content: line(
          { gap: 8, height: 44 },
          {
            assetIcon: sprite('', { size: [42, 42] }),
            cost: title(30, { width: 108 }),
          },
        ),
        point: sprite('ui/frame/badge', { size: [28, 28], at: [82, 36], active: false }),
      },
    ),
    limitLab: label(20, { width: 190, at: [208, -50], color: theme.secondText }),
  },
);
