import { asset, call, InputBlocker, ref, ScrollView, use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { GrowthFundView } from '../../../../src/features/events/growthFund/GrowthFundView';
import { ListView2 } from '../../../../src/ui/ListView2';
import {
  badge,
  button,
  dim,
  i18n,
  label,
  line,
  panel,
  plate,
  row,
  screen,
  scroll,
  signButton,
  sprite,
  title,
  titleBar,
} from '../../kit';

const rows = use(ListView2, {
  scrollView: ref('listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/growthFund/GrowthFundItem'),
  renderHandler: call('renderHandler'),
  column: 1,
  spacingY: 12,
});

const rewards = use(RewardRow, { cellScale: 0.8 });

/** For all days. */
const big = plate(
  'cell',
  { size: [620, 200], at: [0, 388] },
  {
    rays: sprite('ui/frame/rays', { size: [230, 190], at: [-196, 4], opacity: 200 }),
    bigRewardLyout: line(
      { gap: 8, height: 130, at: [-196, 2], with: use(RewardRow, { cellScale: 1.2 }) },
      {},
    ),
    title2: label(22, {
      text: i18n('UI_GROWTH_FUND_TITLE2'),
      align: 'left',
      at: [-80, 66],
      width: 200,
    }),
    title3: title(30, { align: 'left', at: [-80, 28], width: 370 }),
    title4: label(22, { align: 'left', at: [-80, -8], width: 370 }),
    title5: label(24, { align: 'left', at: [-90, -52], width: 160 }),
    bigTakeNode: button(
      'grey',
      { size: [190, 76], at: [198, -50], click: 'bigTake' },
      {
        label: title(28, { width: 166, at: [0, 4] }),
        red: badge('1', { at: [88, 32], active: false }),
      },
    ),
  },
);

/** For all targets of the chosen day. */
const day = row(
  { size: [620, 128], at: [0, 128] },
  {
    rewardsNode: line({ gap: 8, height: 96, at: [-240, 0], with: rewards }, {}),
    rewardDesc: label(24, { align: 'left', at: [-176, 18], width: 300 }),
    rewardProgressLabel: label(22, { align: 'left', at: [-186, -20], width: 160 }),
    takeNode: button(
      'grey',
      { size: [150, 80], at: [220, -2], click: 'take' },
      {
        label: title(28, { text: i18n('UI_CLAIM'), width: 126, at: [0, 4] }),
        red: badge('1', { at: [68, 34], active: false }),
      },
    ),
    okBtn: sprite('ui/atlas/season/tick', { size: [56, 56], at: [220, 0], active: false }),
  },
);

export default screen(
  { with: [InputBlocker, GrowthFundView] },
  {
    dim: dim(),
    panel: panel(
      { size: [680, 1120] },
      {
        titleBar: titleBar({ text: i18n('UI_GROWTH_FUND_TITLE'), at: [0, 552] }),
        big,
        scrollView: scroll(
          { size: [628, 92], at: [0, 236], sideways: true },
          { content: line({ gap: 10, height: 92, padding: 4 }) },
        ),
        day,
        listView: scroll({ size: [632, 580], at: [0, -244], with: rows }, { content: {} }),
        closeNode: signButton('close', { at: [322, 540], click: 'close' }),
      },
    ),
  },
);
