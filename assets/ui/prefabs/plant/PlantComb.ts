/*
 * Shows one suggested line-up as a card with two faces: the plants with a button to use them, and
 * a page of explanations. Both faces lie side by side in a masked window, so the one outside it is
 * cut off. The question mark calls showDesc and the back button showItems.
 */
import { Mask, use } from '../../../../engine';
import { PlantComb } from '../../../../src/features/garden/lineUp/PlantComb';
import {
  button,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  press,
  signButton,
  sprite,
  stretched,
  title,
} from '../../kit';
import { theme } from '../../theme';

/**
 * The card, the window and both faces share this size, and the second face is also offset by its
 * width.
 */
const size = [700, 222] as const;
/**
 * The left margin of the texts and items: 22 in from the card's edge at -350.
 */
const LEFT = -328;
/**
 * These names serve both the stars and the pips, in order from the left.
 */
const places = ['first', 'second', 'third', 'fourth', 'fifth'];
/**
 * Calls node once per name, so each place gets a spec of its own.
 */
const five = (each: Parameters<typeof node>[0], children?: Parameters<typeof node>[1]) =>
  Object.fromEntries(places.map((name) => [name, node(each, children)]));

/** On the same line as the reason. */
const difficulty = line(
  { gap: 2, height: 24, anchor: [1, 0.5], at: [330, 42] },
  {
    controlLevel: line(
      { gap: 0, height: 24 },
      five({ size: [22, 22] }, { lit: sprite('ui/icons/inteStar/1', { size: [22, 22] }) }),
    ),
  },
);

/**
 * Five plants of 88 with four gaps of 12 need 440 + 48 = 488, exactly the fixed width of the
 * items. The button and the sign for a line-up in use occupy nearly the same place on the right,
 * the sign hidden at first.
 */
const itemView = node(
  { size },
  {
    medal: sprite('ui/atlas/rank/rankBg1', { size: [46, 46], at: [-310, 78], active: false }),
    desc: title(29, { align: 'left', at: [LEFT, 79], width: 380 }),
    pips: line(
      { gap: 3, height: 20, anchor: [1, 0.5], at: [268, 78] },
      Object.fromEntries(
        places.map((name) => [name, sprite('ui/atlas/plant/pip', { size: [20, 20] })]),
      ),
    ),
    why: label(20, { align: 'left', at: [LEFT, 42], width: 630, color: '#7d5c36' }),
    difficulty,
    descBtn: node(
      { size: [70, 66], at: [310, 78], with: press('showDesc') },
      {
        ground: plate('chip', { size: [42, 42] }),
        sign: label(24, { text: '?', color: theme.panel.border }),
      },
    ),
    // With room for all five from the start, the first ones don't move when the next appear.
    items: line({
      gap: 12,
      size: [488, 98],
      fixed: true,
      anchor: [0, 0.5],
      at: [LEFT, -30],
    }),
    battleBtn: button(
      'green',
      { size: [148, 91], at: [256, -38], click: 'fastGroup' },
      {
        label: title(30, { text: i18n('UI_FAST_GROUP'), width: 116 }),
        lacking: light(19, { at: [0, -17], width: 116, active: false }),
      },
    ),
    onBattle: plate(
      'pill',
      { size: [148, 56], at: [256, -35], active: false },
      { label: light(20, { text: i18n('UI_ARD_GROUP'), width: 118 }) },
    ),
  },
);

/**
 * Room for wrapped text that ends at 222, well before the back button at 304.
 */
const text = { align: 'left', width: 550, height: 62, wrap: true, color: theme.text } as const;

/**
 * Starts 700 to the right, just outside the window, and comes into view when the faces are shifted
 * left by that much.
 */
const descView = node(
  { size, at: [size[0], 0] },
  {
    desc1Title: title(22, {
      text: i18n('UI_SUG_DESC1'),
      align: 'left',
      at: [LEFT, 84],
      width: 480,
    }),
    desc1: label(20, { ...text, at: [LEFT, 40] }),
    desc2Title: title(22, {
      text: i18n('UI_SUG_DESC2'),
      align: 'left',
      at: [LEFT, -14],
      width: 480,
    }),
    desc2: label(20, { ...text, at: [LEFT, -58] }),
    backBtn: signButton('back', { at: [304, 66], click: 'showItems' }),
  },
);

/**
 * The glow lies outside the window's mask and has a rounded one of its own. Its rays are centred
 * on the sign for a line-up in use.
 */
export default node(
  { size, with: PlantComb },
  {
    ground: stretched('ui/atlas/plant/lineUp', { size }),
    light: node(
      { size: [690, 212], with: use(Mask, { _radius: 22 }), active: false },
      { rays: sprite('ui/frame/rays', { size: [520, 520], at: [256, -35], color: '#ffe27a' }) },
    ),
    window: node({ size, with: Mask }, { itemView, descView }),
  },
);
