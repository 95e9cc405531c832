import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { IntegralEntryCP } from '../../../../src/features/events/integral/IntegralEntryCP';
import { TallScreen } from '../../../../src/ui/TallScreen';
import { i18n, light, line, node, plate, progress, sprite, stretched, title } from '../../kit';
import { trophy } from '../../trophy';

const rewards = node(
  {},
  {
    general: node(
      { at: [132, 70], z: 1 },
      {
        effect: sprite('ui/frame/rays', { size: [210, 210], active: false }),
        item: line({ height: 100, with: use(RewardRow, { cellScale: 0.78 }) }),
        awardTip: node(
          { at: [0, 62], active: false },
          {
            bg: stretched('ui/atlas/season/markDone', { size: [112, 50], scale: 0.8 }),
            label: title(19, { text: i18n('UI_GAIN_AWARD'), width: 84 }),
          },
        ),
      },
    ),
    vip: node(
      { at: [-128, 72] },
      {
        item: line({ height: 86, with: use(RewardRow, { cellScale: 0.68 }) }),
        tag: sprite('ui/atlas/season/vip', { size: [34, 34], at: [-36, 38] }),
      },
    ),
    tip: plate('pill', { size: [340, 34], at: [0, -146] }, { tipLab: light(20, { width: 310 }) }),
  },
);

/** In the middle between the top bar and the deck. */
export default node(
  {
    size: [400, 330],
    edges: { top: 300, bottom: 656 },
    with: [IntegralEntryCP, use(TallScreen, { scale: 1.22, bottom: 826 })],
  },
  {
    shadow: sprite('ui/frame/light', {
      size: [230, 60],
      at: [0, -8],
      color: '#1f4d16',
      opacity: 150,
    }),
    trophy: trophy({ at: [0, 74] }),
    tier: title(42, { at: [0, -48], width: 460 }),
    bar: progress({ size: [340, 36], at: [0, -108], text: '' }),
    integraldRewardNode: rewards,
  },
);
