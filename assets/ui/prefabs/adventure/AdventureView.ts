/*
 * Builds the page with the daily tasks and the missions as two views on the same spot, chosen by
 * tabs above them. Buttons inside a mission reach their component by a path of node keys from the
 * root, so these keys are more than labels: renaming one of views, explore, missions, itemScroll
 * or itemP means changing MISSION as well. The box, the mission and the place for a plant start
 * inactive.
 */
import { call, use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { AdventurePlantSlotCP } from '../../../../src/features/events/adventure/AdventurePlantSlotCP';
import { AdventureView } from '../../../../src/features/events/adventure/AdventureView';
import { ItemCp } from '../../../../src/features/events/adventure/ItemCp';
import { MissionWay } from '../../../../src/features/events/adventure/MissionWay';
import { DailyTaskPanel } from '../../../../src/features/events/task/DailyTaskPanel';
import { TaskBoxCP } from '../../../../src/features/events/task/TaskBoxCP';
import { Sparks } from '../../../../src/ui/components/Sparks';
import {
  badge,
  button,
  column,
  count,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  press,
  progress,
  row,
  scroll,
  sprite,
  stretched,
  tab,
  tabs,
  title,
} from '../../kit';
import { theme } from '../../theme';

/**
 * The page and both views share this size and centre, so y runs from 516 down to -516 in each of
 * them.
 */
const SIZE = [640, 1032] as const;
const second = { color: theme.secondText };

/**
 * Both tabs call the same handler. Two of them with the gap fill the page exactly: 2 * 312 + 16 =
 * 640.
 */
const choice = (name: 'UI_TASK_DAILY_TITLE' | 'UI_ADV_TITLE', checked = false) =>
  tab(
    { text: i18n(name), checked, click: 'onTab', size: [312, 66] },
    { red: count('1', { at: [142, 28], active: false }) },
  );

/** A box on the track. */
const reward = node(
  { size: [150, 232], active: false, with: TaskBoxCP },
  {
    rays: sprite('ui/frame/rays', { size: [420, 420], at: [0, 6], color: '#ffc94a' }),
    chest: node({}, { bg2: sprite('', { size: [106, 106], at: [0, 4] }) }),
    bubble: node(
      { at: [40, 50] },
      {
        disc: sprite('ui/atlas/activity/disc', { size: [66, 70] }),
        icon: sprite('', { size: [44, 44], at: [0, 2] }),
      },
    ),
    num: title(32, { at: [0, -28] }),
    take: sprite('ui/atlas/season/tick', { size: [58, 58], at: [0, 6] }),
    sparks: node(
      { at: [0, 10], with: Sparks },
      { spark: sprite('ui/frame/star', { size: [44, 44], active: false }) },
    ),
    threshold: stretched('ui/atlas/season/mark', { size: [82, 50], at: [0, -76] }),
    vitalityLabel: title(30, { at: [0, -76] }),
  },
);

/** Designed for boxes 150 apart, five of which have to fit. */
const SCALE = 0.695;
/**
 * Kept outside the scroll view and listed before it, so the track stays in place while the boxes
 * slide in front of it.
 */
const track = stretched('ui/atlas/task/track', { size: [640, 204], at: [0, 324] });

/**
 * The scroll view's width is divided by SCALE because the scale applies to it as well: 626 / 0.695
 * is about 901 inside and 626 on the page. Its height of 276 becomes about 192, within the 204 of
 * the track. The content's 814 shrink to about 566, so the row fits without scrolling.
 */
const daily = node(
  { size: SIZE, with: DailyTaskPanel },
  {
    track,
    rewardScrollView: scroll(
      { size: [626 / SCALE, 276], scale: SCALE, at: [0, 320], sideways: true },
      {
        itemContent: node(
          { size: [814, 276] },
          {
            progressBar: progress({ size: [836, 34], at: [432, -76] }),
            reward,
          },
        ),
      },
    ),
    dailyIcon: sprite('ui/atlas/task/sun', { size: [48, 48], at: [-278, 390] }),
    dailyTitle: title(36, { align: 'left', width: 120, at: [-248, 390] }),
    timeLabel: label(20, { align: 'right', at: [298, 390], width: 270, ...second }),
    scrollView: scroll(
      { size: [648, 722], at: [0, -151] },
      { content: column({ width: 640, gap: 12, padding: 4 }) },
    ),
  },
);

/** The template of a mission. */
const MISSION = 'views/explore/missions/itemScroll/itemP';

/**
 * The press names this node by its full path, down to the key plantP in the mission's plants, and
 * its component by class name. The plus and the item share a spot, and the item comes later, so
 * whatever is put into it lies in front of the plus.
 */
const place = node(
  {
    size: [92, 112],
    active: false,
    with: [
      AdventurePlantSlotCP,
      press(
        call('selectPlant', {
          on: `${MISSION}/unlock/plants/plantP`,
          component: 'AdventurePlantSlotCP',
        }),
      ),
    ],
  },
  {
    slot: plate('cell', { size: [78, 83], at: [0, 25], opacity: 150 }),
    plus: title(50, { text: '+', at: [0, 29] }),
    item: node({ at: [0, 25], scale: 0.93 }),
    desc: label(18, { at: [0, -43], size: [98, 48], ...second }),
  },
);

/**
 * Listed after the ground in the mission's way, so it is drawn in front of it.
 */
const walker = sprite('', { size: [60, 60], at: [0, -16], active: false });

/**
 * The unlocked and the locked content cover the same area; the locked one starts inactive, and
 * showing one means hiding the other. The glow is 14 larger than the ground both ways, which
 * leaves a rim of 7 around it. Rewards grow to the left from x 276, plants to the right from -276.
 * Three plants take 3 * 92 + 2 * 8 = 292 and end at 16, short of the blue button at 30; a fourth
 * would run under it.
 */
const mission = node(
  { size: [588, 280], active: false, with: ItemCp },
  {
    glow: stretched('ui/atlas/task/ready', { size: [602, 294], active: false }),
    ground: row({ size: [588, 280] }),
    unlock: node(
      { size: [588, 280] },
      {
        way: node(
          { size: [580, 136], at: [0, 68], with: MissionWay },
          { ground: sprite('', { size: [580, 136] }), walker },
        ),
        title: title(28, { align: 'left', at: [-272, 110], width: 260 }),
        rewardDesc: title(22, { align: 'right', at: [272, 114], width: 120 }),
        rewards: line(
          {
            gap: 10,
            height: 90,
            anchor: [1, 0.5],
            at: [276, 54],
            with: use(RewardRow, { cellScale: 0.78 }),
          },
          {},
        ),
        plants: line({ gap: 8, height: 112, anchor: [0, 0.5], at: [-276, -66] }, { plantP: place }),
        reshBtn: button(
          'blue',
          {
            size: [76, 92],
            at: [68, -72],
            weighty: true,
            click: call('replace', { on: MISSION, component: 'ItemCp' }),
          },
          {
            icon: sprite('ui/atlas/task/again', { size: [46, 46], at: [0, 2] }),
          },
        ),
        mainBtn: button(
          'gold',
          {
            size: [170, 92],
            at: [196, -72],
            weighty: true,
            click: call('click', { on: MISSION, component: 'ItemCp' }),
          },
          {
            btnDesc: title(30, { at: [0, 12], width: 150 }),
            btnTime: light(20, { at: [0, -20], width: 150 }),
          },
        ),
        btnRed: badge('!', { at: [274, -34], active: false }),
      },
    ),
    lock: node(
      { size: [588, 280], active: false },
      {
        cup: sprite('ui/icons/item/4', { size: [110, 110], at: [0, 26] }),
        unlockDesc: label(28, { at: [0, -60], width: 500 }),
      },
    ),
  },
);

/**
 * Starts inactive to match its unchecked tab. The scroll view is 604 wide although the missions
 * are 588, which leaves room for their glow of 602.
 */
const explore = node(
  { size: SIZE, active: false },
  {
    refresh: label(22, { at: [0, 424], width: 560, ...second }),
    missions: scroll(
      { size: [604, 920], at: [0, -52] },
      { itemScroll: column({ width: 588, gap: 10, padding: 4 }, { itemP: mission }) },
    ),
  },
);

/**
 * The starting state is set in two places that have to agree: the daily tab is checked here, and
 * the explore view is inactive in its own definition.
 */
export default node(
  { size: SIZE, with: AdventureView },
  {
    panles: tabs(
      { gap: 16, height: 76, at: [0, 484] },
      { daily: choice('UI_TASK_DAILY_TITLE', true), explore: choice('UI_ADV_TITLE') },
    ),
    views: node({ size: SIZE }, { daily, explore }),
  },
);
