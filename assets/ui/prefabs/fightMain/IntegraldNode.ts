import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { IntegralEntryCP } from '../../../../src/features/events/integral/IntegralEntryCP';
import { TallScreen } from '../../../../src/ui/TallScreen';
import { i18n, label, line, node, plate, progress, sprite, title } from '../../kit';
import { trophy } from '../../trophy';

/** The next reward of the season's road, on a stump next to the trophy. */
const rewards = node(
  { at: [214, 139], with: use(TallScreen, { scale: 1.13 }) },
  {
    stump: sprite('ui/atlas/fightMain/stump', { at: [0, 23] }),
    general: node(
      { at: [0, 98] },
      {
        effect: sprite('ui/frame/rays', { size: [300, 300], active: false }),
        item: line({ height: 86, with: use(RewardRow, { cellScale: 0.72 }) }),
        awardTip: node(
          { at: [0, 54], active: false },
          {
            bg: plate('count', { size: [84, 32] }),
            label: label(20, { text: i18n('UI_GAIN_AWARD'), width: 74, color: '#8a5527' }),
          },
        ),
      },
    ),
    vip: node(
      { at: [72, 24] },
      {
        vipEffect: sprite('ui/frame/rays', { size: [220, 220], active: false }),
        item: line({ height: 60, with: use(RewardRow, { cellScale: 0.5, numScale: 1.4 }) }),
        tag: sprite('ui/atlas/season/vip', { size: [32, 32], at: [24, 26] }),
      },
    ),
  },
);

/** Between the board and the deck, from the lower edge up. On tall screens the trophy is larger. */
export default node(
  {
    size: [490, 357],
    anchor: [0.388, 0],
    edges: { top: 306, bottom: 617 },
    with: [IntegralEntryCP, use(TallScreen, { bottom: 735 })],
  },
  {
    shadow: sprite('ui/frame/light', {
      size: [300, 60],
      at: [0, 146],
      color: '#1f4d16',
      opacity: 150,
    }),
    trophy: trophy({ edges: { bottom: 139 }, with: use(TallScreen, { scale: 1.64, bottom: 139 }) }),
    tier: title(44, { at: [0, 111], width: 460 }),
    bar: progress({ size: [360, 36], at: [0, 63], text: '' }),
    next: node(
      { at: [0, 37], active: false },
      {
        mark: plate('plain', { size: [4, 10], at: [0, 14], color: '#fff4d9' }),
        badge: sprite('', { size: [30, 30] }),
      },
    ),
    integraldRewardNode: rewards,
    tipLab: label(20, { at: [0, 23], width: 460, color: '#2c561b' }),
  },
);
