/*
 * Builds the recharge window with two tabs, a big award with its progress by day, a description
 * and a list of smaller awards. ConRechargeView drives the whole, while the rows come from the
 * ConRechargeItem prefab through ListView2. The tabs and the big award call handlers named by
 * strings.
 */
import { asset, call, ref, ScrollView, use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { ConRechargeDay } from '../../../../src/features/market/conRecharge/ConRechargeDay';
import { ConRechargeView } from '../../../../src/features/market/conRecharge/ConRechargeView';
import { ListView2 } from '../../../../src/ui/lists/ListView2';
import {
  badge,
  dim,
  i18n,
  label,
  line,
  node,
  panel,
  press,
  progress,
  rich,
  screen,
  scroll,
  signButton,
  sprite,
  stretched,
  tab,
  tabs,
  title,
  titleBar,
} from '../../kit';

/**
 * The ref looks for 'listView', the key of the very node that carries this component, so rename
 * both together. Rows are 124 high, which with 12 of spacing makes a step of 136, so the 530 high
 * list shows nearly four.
 */
const rows = use(ListView2, {
  scrollView: ref('listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/conRecharge/ConRechargeItem'),
  renderHandler: call('renderHandler'),
  column: 1,
  spacingY: 12,
});

/**
 * Just the first tab passes true, so the window opens with one tab checked.
 */
const paging = (click: string, checked = false) =>
  tab(
    { size: [250, 70], checked, click },
    { red: badge('!', { at: [112, 28], scale: 0.8, active: false }) },
  );

/** One for each day, on the bar. */
const dayItem = node(
  { active: false, with: ConRechargeDay },
  {
    icon: stretched('ui/atlas/season/mark', { size: [46, 46] }),
    gain: sprite('ui/atlas/season/tick', { size: [34, 34] }),
  },
);

/**
 * The whole 280 by 120 area around the award takes the press, not just the icons. The bar holds
 * dayItem, which starts inactive.
 */
const big = sprite(
  'ui/atlas/shop/shine',
  { size: [588, 270], at: [0, 224] },
  {
    topTitle: title(32, {
      text: i18n('UI_CON_RECHARGE_BIG_AWARD'),
      align: 'left',
      width: 250,
      at: [-266, 100],
    }),
    timeDesc: label(22, { align: 'right', width: 270, at: [266, 100] }),
    clickNode: node(
      { size: [280, 120], at: [0, 14], with: press('gainBigAward') },
      {
        award: line({ gap: 20, height: 110, with: use(RewardRow, { cellScale: 1.2 }) }, {}),
      },
    ),
    proBar: progress({ size: [470, 24], at: [0, -92] }, { dayItem }),
  },
);

export default screen(
  { with: ConRechargeView },
  {
    dim: dim(),
    win: panel(
      { size: [648, 1050] },
      {
        toggles: tabs(
          { gap: 16, height: 70, at: [0, 410] },
          { toggle1: paging('clickFirst', true), toggle2: paging('clickSecond') },
        ),
        big,
        desc: rich(26, { color: '#ffffff', align: 'center', width: 590, at: [0, 62] }),
        listView: scroll({ size: [588, 530], at: [0, -232], with: rows }, { content: {} }),
        titleBar: titleBar({ text: i18n('UI_CON_RECHARGE_NAME'), at: [0, 521] }),
        colseBtn: signButton('close', { at: [294, 505], click: 'close' }),
      },
    ),
  },
);
