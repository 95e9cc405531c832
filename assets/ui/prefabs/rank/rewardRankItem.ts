/*
 * Lays out a reward row: a title above a line of prizes. The line is anchored on the left at the
 * title's x, so more prizes extend it to the right.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { RankRewardItemCP } from '../../../../src/features/people/rank/RankRewardItemCP';
import { label, line, row } from '../../kit';

export default row(
  { size: [628, 166], with: RankRewardItemCP },
  {
    titleLabel: label(24, { align: 'left', at: [-294, 56], width: 580 }),
    layout: line({
      gap: 12,
      height: 90,
      anchor: [0, 0.5],
      at: [-294, -18],
      with: use(RewardRow, { cellScale: 0.9 }),
    }),
  },
);
