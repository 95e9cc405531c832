/*
 * Builds the full-screen map of the risk event: a scrolling path of levels with fixed boards over
 * its top and a wooden bar along the bottom. RiskMap receives the cell prefabs from which the path
 * can be made, while markers that exist once, such as the play button, the reward tip and the
 * clouds, are ready-made children of the scroll content. RiskView handles the screen as a whole,
 * and smaller components look after the chest, the counters and the ranking places. Later children
 * are drawn over earlier ones, so the boards must come after the scroll view.
 */
import { below, InputBlocker, Label, type NodeSpec, Prefab, use } from '../../../../engine';
import { AssetCounter } from '../../../../src/features/common/components/AssetCounter';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { ChestAhead } from '../../../../src/features/events/risk/ChestAhead';
import { NextStop } from '../../../../src/features/events/risk/NextStop';
import { RiskItem } from '../../../../src/features/events/risk/RiskItem';
import { RiskMap } from '../../../../src/features/events/risk/RiskMap';
import { RiskRankItem } from '../../../../src/features/events/risk/RiskRankItem';
import { RiskView } from '../../../../src/features/events/risk/RiskView';
import { MainRoleInfo } from '../../../../src/features/main/main/MainRoleInfo';
import { UIShowTypes } from '../../../../src/ui/BaseView';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { Sparks } from '../../../../src/ui/components/Sparks';
import { backdrop } from '../../backdrop';
import {
  button,
  count,
  i18n,
  light,
  line,
  node,
  type Props,
  panel,
  pill,
  plate,
  press,
  screen,
  scroll,
  signButton,
  sprite,
  title,
  wood,
} from '../../kit';
import { player } from '../../player';
import { theme } from '../../theme';
import { currency } from '../../wallet';

/**
 * Height of the bottom bar. The scroll view is 1280 - 130 = 1150 high by size, but its bottom edge
 * is pinned at 122, so the map runs 8 units under the bar and leaves no gap between them.
 */
const BAR = 130;
const atlas = 'ui/atlas/risk/';
/**
 * A function because each kind of cell has its tick in another corner position. It starts hidden
 * and is meant to be switched on per cell.
 */
const tick = (at: readonly [number, number]) =>
  sprite('ui/atlas/season/tick', { size: [38, 38], at, active: false });

/**
 * The picture is 642 high in a cell of 640, so it sticks out by 1 at top and bottom. Chunks
 * stacked 640 apart overlap by 2 and show no seam.
 */
const chunk = node(
  { size: [960, 640], with: RiskItem },
  { bgSprite: sprite('', { size: [960, 642] }) },
);

/**
 * The three state pictures lie on nearly the same spot, and only ahead starts active. Showing
 * another state means switching that picture on and the previous one off. The number comes after
 * them so it stays readable on top.
 */
const level = node(
  { size: [100, 84], weighty: true },
  {
    ahead: sprite(`${atlas}stopAhead`, { size: [100, 98], at: [0, -6] }),
    done: sprite(`${atlas}stopDone`, { size: [100, 98], at: [0, -6], active: false }),
    now: sprite(`${atlas}stopNow`, { size: [132, 123], at: [0, -8], active: false }),
    number: title(38, { width: 72 }),
    tick: tick([38, 26]),
  },
);

/**
 * The boss counterpart of a level. It has a single ground for every state, so progress can show
 * only through the tick or the boss and crown nodes.
 */
const lair = node(
  { size: [150, 140], weighty: true },
  {
    ground: sprite(`${atlas}lair`, { size: [164, 158], at: [0, -8] }),
    boss: sprite('', { size: [96, 96], at: [0, 4] }),
    crown: sprite(`${atlas}crown`, { size: [50, 50], at: [0, 64] }),
    tick: tick([56, 40]),
  },
);

/**
 * lit is drawn later and is larger, 20 against 16, so switching it on covers dull without having
 * to hide it.
 */
const stone = node(
  { size: [16, 16] },
  {
    dull: sprite(`${atlas}stoneAhead`, { size: [16, 16] }),
    lit: sprite(`${atlas}stoneDone`, { size: [20, 20], active: false }),
  },
);

/**
 * The light is first so that its glow lies behind the chest. closed and open share one place, so
 * they must be switched as a pair.
 */
const chest = node(
  { size: [96, 96] },
  {
    light: sprite(`${atlas}light`, { size: [220, 220], active: false }),
    closed: sprite('ui/icons/item/chest4', { size: [94, 94] }),
    open: sprite('ui/icons/item/chest4Open', { size: [94, 94], active: false }),
    tick: tick([36, 34]),
  },
);

/**
 * The keys are the property names set on RiskMap, so they must match its fields. Prefabs let the
 * map make as many copies as the path needs, unlike the single markers that are already in the
 * content.
 */
const cells = {
  listItemPrefab: new Prefab('chunk', chunk),
  iconPrefab: new Prefab('level', level),
  iconBossPrefab: new Prefab('lair', lair),
  linePrefab: new Prefab('stone', stone),
  rewardPrefab: new Prefab('chest', chest),
};

/** Above the clouds. */
const sky = { anchor: [0.5, 0], at: [0, 98], color: '#bfe8fc' } as const;

/** Covers the levels. */
const above: Record<string, NodeSpec> = {
  foot: sprite('', { size: [960, 642], anchor: [0.5, 1], z: -3 }),
  here: node({ z: 1, active: false }, { light: sprite(`${atlas}light`, { size: [400, 400] }) }),
  sparks: node(
    { z: 3, with: Sparks },
    { spark: sprite('ui/frame/star', { size: [44, 44], active: false }) },
  ),
  clouds: sprite(
    'ui/images/risk/clouds',
    { size: [960, 200], z: 4 },
    {
      sky: plate('plain', { ...sky, size: [960, 10] }),
      left: sprite('ui/images/cloud', { at: [-190, 190], opacity: 190 }),
      right: sprite('ui/images/cloud', { at: [200, 270], scale: 0.8, opacity: 190 }),
    },
  ),
  play: node(
    { z: 5, active: false },
    {
      bob: node(
        {},
        {
          playBtn: button('green', {
            size: [164, 90],
            text: i18n('UI_ARENA_START'),
            weighty: true,
            click: 'playCurrent',
          }),
        },
      ),
    },
  ),
  suggest: plate(
    'pill',
    { size: [250, 44], z: 5, active: false },
    {
      trophy: sprite('ui/icons/item/4', { size: [32, 32], at: [-98, 0] }),
      suggestLabel: light(22, { width: 190, at: [16, 0] }),
    },
  ),
  tip: panel(
    { size: [240, 170], anchor: [0.5, 0], z: 6, active: false },
    {
      rewards: line({
        gap: 14,
        height: 110,
        at: [0, 85],
        with: use(RewardRow, { cellScale: 0.9 }),
      }),
    },
  ),
};

/**
 * The unlit back stays visible, and lighting a pip just activates the inner plate. Five pips with
 * gaps of 6 take 5 × 34 + 4 × 6 = 194 of the 308 wide chest board.
 */
const pip = plate(
  'progressBack',
  { size: [34, 18] },
  { lit: plate('progress', { size: [30, 14], active: false }) },
);

const counter = (code: number, edges: Props['edges']) => {
  // The same code picks both the icon and the asset that is counted, so the two cannot disagree.
  // The label is looked up by the name num inside the pill; renaming that node in the kit would
  // break the counter.
  const amount = use(AssetCounter, { _assetBid: code, num: below('num', Label) });
  return pill(`ui/icons/item/${code}`, { size: [150, 44], edges, with: [amount, BelowNotch] });
};

/**
 * RiskRankItem also drives the rows of the full ranking, which have a rank label and a trophy
 * sprite that this small place lacks. Changes to that component must work with both layouts. The
 * three badges start hidden.
 */
const place = node(
  { size: [146, 84], with: RiskRankItem },
  {
    back: plate('pill', { size: [146, 84], opacity: 150 }),
    indexNodes: node(
      { at: [-50, 0] },
      [1, 2, 3].map((i) => sprite(`ui/atlas/rank/rankBg${i}`, { size: [44, 44], active: false })),
    ),
    nameLabel: light(20, { align: 'left', size: [92, 48], at: [-24, 13] }),
    stageLabel: light(19, { align: 'left', width: 88, at: [-24, -24], color: '#ffdf9c' }),
  },
);

/**
 * The three bars are named after their y (line12, line0, line-12), so the heights must stay
 * distinct or one bar would replace another.
 */
const menu = plate(
  'box',
  { size: [70, 78], edges: { left: 16, top: 126 }, with: [press('onApplyBtn'), BelowNotch] },
  {
    ...Object.fromEntries(
      [12, 0, -12].map((y) => [
        `line${y}`,
        plate('plain', { size: [34, 6], at: [0, y], color: theme.panel.border }),
      ]),
    ),
    RedPoint: count('', { at: [28, 28], active: false }),
  },
);

/**
 * In the scroll content, foot at z -3 lies below cells left at zero, and clouds at 4 cover markers
 * at 1 and 3 but not the play button at 5 or the tip at 6. The sky plate starts at 98, just under
 * the 200 high cloud picture's top at 100, so no slit appears. Diamond and friend value share
 * offset 16, so only one may be active. In the bar, three places take 450 and span -241 to 209,
 * between the back button ending at -264 and the ranks button starting at 218.
 */
export default screen(
  { with: [use(RiskView, { showType: UIShowTypes.UIFullScreen }), InputBlocker] },
  {
    ground: backdrop('#93cf5e'),
    scrollView: scroll(
      {
        size: [720, 1280 - BAR],
        edges: { left: 0, right: 0, top: 0, bottom: BAR - 8 },
        with: use(RiskMap, cells),
      },
      { content: node({ size: [720, 1280], anchor: [0.5, 0], with: NextStop }, above) },
    ),
    // The path stays below the boards instead of running under them.
    head: node(
      { size: [720, 260], edges: { left: 0, right: 0, top: 0 }, with: [BelowNotch, InputBlocker] },
      {
        edge: sprite(
          'ui/images/risk/clouds',
          { size: [960, 200], at: [0, -30] },
          { sky: plate('plain', { ...sky, size: [960, 300] }) },
        ),
      },
    ),
    role: node(
      { size: [720, 120], edges: { left: 0, right: 0, top: 0 }, with: [MainRoleInfo, BelowNotch] },
      {
        player,
        diamond: currency(1, 16),
        gold: currency(2, 178),
        friendValue: currency(20, 16, { more: false, active: false }),
      },
    ),
    trophies: counter(4, { left: 98, top: 143 }),
    topMenu: menu,
    chest: plate(
      'box',
      {
        size: [308, 88],
        edges: { right: 16, top: 80 },
        with: [ChestAhead, BelowNotch, press('seekChest')],
      },
      {
        icon: sprite('ui/icons/item/chest4', { size: [56, 56], at: [-116, 0] }),
        words: title(22, { align: 'left', width: 214, at: [-76, 16] }),
        pips: line({ gap: 6, height: 18, at: [26, -18] }, [pip, pip, pip, pip, pip]),
      },
    ),
    bar: wood(
      { size: [720, BAR] },
      {
        back: signButton('back', {
          size: [78, 84],
          edges: { left: 18 },
          click: 'backActivityMain',
        }),
        rankListView: line({ gap: 6, height: 84, at: [-16, 0] }, [place, place, place]),
        ranks: button('gold', {
          size: [128, 84],
          edges: { right: 14 },
          text: i18n('UI_RISK_RANK_MORE'),
          click: 'openRankView',
        }),
      },
    ),
  },
);
