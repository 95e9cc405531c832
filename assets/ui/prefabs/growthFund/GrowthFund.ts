/*
 * Lays out the fund screen: a top bar with the player and currencies, and a panel that holds the
 * reward for all days, a sideways scroll, the list of targets and the reward for the chosen day.
 * The scroll contents and reward lines start empty and wait for code to fill them. In the big
 * reward, the vine and the button for taking it share one place; the button starts hidden, so
 * showing it means hiding the vine.
 */
import { asset, call, InputBlocker, ref, ScrollView, use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { FundVine } from '../../../../src/features/events/growthFund/FundVine';
import { GrowthFundView } from '../../../../src/features/events/growthFund/GrowthFundView';
import { MainRoleInfo } from '../../../../src/features/main/main/MainRoleInfo';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { ListView2 } from '../../../../src/ui/lists/ListView2';
import {
  badge,
  button,
  i18n,
  label,
  line,
  node,
  panel,
  plate,
  press,
  progress,
  row,
  screen,
  scroll,
  shade,
  signButton,
  sprite,
  title,
  titleBar,
} from '../../kit';
import { player } from '../../player';
import { theme } from '../../theme';
import { currency } from '../../wallet';

/**
 * The number of leaves. Their spacing suits this count: the last leaf stands at -184 + 38 * 9 =
 * 158 on a stem that ends at 204. A twelfth would stand at 234, past the end.
 */
const DAYS = 10;
/**
 * Width of both reward rows and the note. The two scroll views add 12 to it, which makes 600
 * within the panel's 648.
 */
const WIDTH = 588;

/**
 * The scroll view is found by the node name listView and the handler by the name renderHandler.
 * Renaming either one elsewhere breaks the list unless the string here changes too.
 */
const rows = use(ListView2, {
  scrollView: ref('listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/growthFund/GrowthFundItem'),
  renderHandler: call('renderHandler'),
  column: 1,
  spacingY: 10,
});

/** A leaf for each day, alternating above and below the vine. */
const vine = node(
  { at: [-66, -52], with: FundVine },
  {
    stem: progress({ size: [408, 18] }),
    leaves: node(
      {},
      Array.from({ length: DAYS }, (_, i) => {
        // Even indexes go above the stem and odd ones below. For i = 3 the side is -1 and x is
        // -184 + 114 = -70.
        const [side, x] = [i % 2 ? -1 : 1, -184 + 38 * i];
        // Anchored at the middle of its lower edge, a leaf turns about its stalk, which sits 4 off
        // the stem's middle line. The angles -24 and -156 mirror each other across the stem, so
        // leaves on both sides lean the same way along it.
        return sprite('ui/atlas/season/leafAhead', {
          size: [32, 42],
          anchor: [0.5, 0],
          at: [x, 4 * side],
          angle: side > 0 ? -24 : -156,
        });
      }),
    ),
  },
);

/** The reward for all days. */
const big = sprite(
  'ui/atlas/season/fund',
  { size: [WIDTH, 200], at: [0, 402] },
  {
    // Next to the reward, which explains itself.
    words: node({ size: [430, 200], at: [-79, 0], with: press('bigTake') }),
    bigRewardLyout: line(
      { gap: 8, height: 160, at: [206, 0], with: use(RewardRow, { cellScale: 1.24 }) },
      {},
    ),
    title2: label(21, {
      text: i18n('UI_GROWTH_FUND_TITLE2'),
      align: 'left',
      at: [-266, 74],
      width: 250,
    }),
    bigState: label(21, { align: 'right', at: [138, 74], width: 140 }),
    title3: title(34, { align: 'left', at: [-266, 40], width: 390 }),
    title4: label(22, { align: 'left', at: [-266, 4], width: 280 }),
    title5: label(22, { align: 'right', at: [138, 4], width: 110 }),
    vine,
    bigTakeNode: button(
      'green',
      { size: [200, 76], at: [-66, -50], click: 'bigTake', active: false },
      {
        label: title(30, { width: 176, at: [0, 4] }),
        red: badge('1', { at: [92, 32], active: false }),
      },
    ),
  },
);

/** The reward for all targets of the chosen day. */
const day = row(
  { size: [WIDTH, 120], at: [0, -414] },
  {
    rewardsNode: line(
      { gap: 8, height: 90, at: [-230, 0], with: use(RewardRow, { cellScale: 0.7 }) },
      {},
    ),
    rewardDesc: label(24, { align: 'left', at: [-168, 22], width: 290 }),
    dayBar: progress({ size: [240, 28], at: [-48, -22] }, { rewardProgressLabel: title(18) }),
    takeNode: button(
      'grey',
      { size: [150, 80], at: [202, -2], click: 'take' },
      {
        label: title(28, { text: i18n('UI_CLAIM'), width: 126, at: [0, 4] }),
        red: badge('1', { at: [68, 34], active: false }),
      },
    ),
    okBtn: sprite('ui/atlas/season/tick', { size: [52, 52], at: [202, 0], active: false }),
  },
);

/**
 * The panel's parts are placed by hand and nearly touch: the big reward spans 502 to 302, the
 * sideways scroll 294 to 198, the list 194 to -342 and the day's row -354 to -474. Making one
 * higher means moving the others. In the top bar, diamond and friendValue share x 98 and
 * friendValue starts hidden, so they have to be swapped rather than shown together. The bar is
 * pinned to both sides and its menu to the right, so the menu stays at the edge on a wider screen.
 */
export default screen(
  { with: [InputBlocker, GrowthFundView] },
  {
    dim: shade(),
    top: node(
      { size: [720, 120], edges: { left: 0, right: 0, top: 0 }, with: [MainRoleInfo, BelowNotch] },
      {
        player,
        diamond: currency(1, 98),
        gold: currency(2, 260),
        friendValue: currency(20, 98, { more: false, active: false }),
        topMenu: plate(
          'box',
          { size: [70, 80], edges: { right: 14, top: 12 }, with: press('onApplyBtn') },
          [13, 0, -13].map((y) =>
            plate('plain', { size: [34, 6], at: [0, y], color: theme.panel.border }),
          ),
        ),
      },
    ),
    panel: panel(
      { size: [648, 1124], at: [0, -62] },
      {
        titleBar: titleBar({ text: i18n('UI_GROWTH_FUND_TITLE'), at: [0, 558] }),
        big,
        scrollView: scroll(
          { size: [WIDTH + 12, 96], at: [0, 246], sideways: true },
          { content: line({ gap: 9, height: 96, padding: 8 }) },
        ),
        listView: scroll({ size: [WIDTH + 12, 536], at: [6, -74], with: rows }, { content: {} }),
        day,
        note: label(21, {
          text: i18n('UI_GROWTHFUND_NOTE'),
          color: theme.secondText,
          width: WIDTH,
          at: [0, -506],
        }),
        closeNode: signButton('close', { at: [294, 542], click: 'close' }),
      },
    ),
  },
);
