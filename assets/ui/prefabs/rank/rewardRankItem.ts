import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { RankRewardItemCP } from '../../../../src/features/people/rank/RankRewardItemCP';
import { label, line, row } from '../../kit';

export default row(
  { size: [588, 150], with: RankRewardItemCP },
  {
    titleLabel: label(24, { align: 'left', at: [-274, 52], width: 540 }),
    layout: line({
      gap: 12,
      height: 90,
      anchor: [0, 0.5],
      at: [-274, -20],
      with: use(RewardRow, { cellScale: 0.9 }),
    }),
  },
);
