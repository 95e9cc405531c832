/*
 * Builds the dial screen: a flower with twelve places for prizes around a heart, and a pot with
 * the progress bar, the spin button and the number of turns left. DialView drives it, and the
 * button calls clickDial. The flower and pot are tied to the lower edge, the title and close
 * button to the upper one.
 */
import { InputBlocker, use } from '../../../../engine';
import { DialView } from '../../../../src/features/events/dial/DialView';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { TallScreen } from '../../../../src/ui/TallScreen';
import { backdrop } from '../../backdrop';
import { twinkle } from '../../celebration';
import {
  button,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  progress,
  screen,
  signButton,
  sprite,
  title,
  titleBar,
} from '../../kit';

/**
 * Neighbouring places are 2 * 226 * sin(15°), about 117, apart, so the 108 wide prizes just fit
 * without touching.
 */
const RADIUS = 226;

/** In the order of the prizes, starting at the top. */
const places = Object.fromEntries(
  Array.from({ length: 12 }, (_, i) => {
    // Subtracting makes the order clockwise: place0 is at 90° and so at (0, 226), place3 at 0° and
    // so at (226, 0).
    const angle = Math.PI / 2 - (i / 12) * 2 * Math.PI;
    return [`place${i}`, node({ at: [RADIUS * Math.cos(angle), RADIUS * Math.sin(angle)] })];
  }),
);

const heart = node(
  { at: [0, 0] },
  {
    spark1: twinkle(36, [-84, 72]),
    spark2: twinkle(30, [82, 66], 0.7),
    spark3: twinkle(26, [-92, 4], 1.4),
    spark4: twinkle(34, [88, -6], 0.4),
    item: node({ at: [0, 34], scale: 1.25 }),
    itemDesc: label(22, { at: [0, -50], width: 220, color: '#7a3d06' }),
    itemName: title(28, { at: [0, -82], width: 210 }),
  },
);

/**
 * The caption is the one part active at first; the video icon, cost icon and cost have to be
 * activated when they apply.
 */
const spin = button(
  'gold',
  { size: [420, 120], weighty: true, click: 'clickDial', at: [0, -50] },
  {
    content: line(
      { gap: 14, height: 64 },
      {
        adIcon: sprite('ui/atlas/main/video', { size: [60, 60], active: false }),
        caption: title(46),
        costIcon: sprite('', { size: [56, 56], active: false }),
        costNun: title(44, { active: false }),
      },
    ),
  },
);

/**
 * In cnt, the text ends at 36 and the number starts at 46, so the gap stays 10 however many digits
 * there are.
 */
const pot = sprite(
  'ui/images/season/pot',
  { size: [632, 372], edges: { bottom: -8 } },
  {
    barTitle: title(28, { text: i18n('UI_DIAL_NUM'), align: 'left', at: [-272, 142], width: 90 }),
    bar: progress({ size: [420, 38], at: [48, 142], colour: 'gold', text: '' }),
    topDesc: label(22, {
      text: i18n('UI_DIAL_DESC1'),
      at: [0, 106],
      width: 560,
      color: '#5a1f08',
    }),
    dialBtn: spin,
    cnt: plate(
      'pill',
      { size: [270, 42], at: [0, -142] },
      {
        left: light(22, { text: i18n('UI_LEAVE_TIMES'), align: 'right', width: 150, at: [36, 0] }),
        num: light(24, { align: 'left', width: 70, at: [46, 0] }),
      },
    ),
  },
);

/**
 * The stem has to end behind the pot. The flower's centre is 478 + 330 = 808 above the lower edge,
 * so the stem ends at 808 - 160 - 560 = 88, well below the pot's top at 364.
 */
export default screen(
  { with: [DialView, InputBlocker] },
  {
    night: backdrop('#1f6a4c', 'ui/images/season/night'),
    plant: node(
      {
        size: [660, 660],
        edges: { bottom: 478 },
        with: use(TallScreen, { scale: 1.06, bottom: 590 }),
      },
      {
        stem: sprite('ui/atlas/dial/stem', { size: [42, 560], anchor: [0.5, 1], at: [0, -160] }),
        leaves: sprite('ui/atlas/dial/leaves', { size: [452, 136], at: [0, -392] }),
        flower: sprite('ui/images/season/flower', { size: [660, 660] }),
        itemNode: node({}, places),
        heart,
      },
    ),
    // Above a home bar, the spot where the pot stands is visible.
    shadow: sprite('ui/frame/light', {
      ...{ size: [720, 120], at: [0, -20], edges: { bottom: -68 } },
      ...{ color: '#06281a', opacity: 200 },
    }),
    pot,
    titleBar: titleBar({
      text: i18n('UI_DIAL_TITLE'),
      edges: { top: 34 },
      with: BelowNotch,
    }),
    closeBtn: signButton('close', {
      edges: { top: 44, right: 22 },
      click: 'close',
      with: BelowNotch,
    }),
  },
);
