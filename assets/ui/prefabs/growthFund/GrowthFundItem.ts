import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { GrowthFundItemCP } from '../../../../src/features/events/growthFund/GrowthFundItemCP';
import { badge, button, label, line, row, sprite, title } from '../../kit';

export default row(
  { size: [620, 150], with: GrowthFundItemCP },
  {
    title: label(26, { align: 'left', at: [-288, 46], width: 250 }),
    desc: label(22, { align: 'left', at: [-288, 12], width: 230 }),
    progress: label(22, { align: 'left', at: [-296, -26], width: 170 }),
    rewards: line(
      { gap: -14, height: 100, at: [60, -2], with: use(RewardRow, { cellScale: 0.76 }) },
      {},
    ),
    takeSprite: button(
      'blue',
      { size: [142, 80], at: [224, 0], click: 'click' },
      {
        label: title(28, { width: 120, at: [0, 4] }),
      },
    ),
    tagNode: sprite('ui/atlas/season/tick', { size: [56, 56], at: [224, 0], active: false }),
    red: badge('1', { at: [290, 40], active: false }),
  },
);
