/*
 * Lays out two panels of daily rewards, one for gold and one for cards, with a note under them.
 * Both claim buttons come from one helper and differ in the kind they hand to their DailyClaimCP.
 * A tap finds that component by a path that starts at `window`, so the keys of the panels and of
 * their buttons must stay equal to the names in those paths.
 */
import { call, use } from '../../engine';
import { DailyClaimCP } from '../../src/features/events/dailyWelfare/DailyClaimCP';
import { DailyKind } from '../../src/features/events/dailyWelfare/DailyWelfareModel';
import { WelFareItem } from '../../src/features/events/dailyWelfare/WelFareItem';
import {
  button,
  i18n,
  label,
  line,
  node,
  plate,
  press,
  progress,
  row,
  sprite,
  stretched,
  title,
} from './kit';
import { theme } from './theme';

/**
 * `on` must lead to this very button, because the DailyClaimCP whose `claim` a tap calls sits on
 * it. The empty text still counts as a text for `button`, so a label is created beside the icon;
 * without `text` there would be only the icon.
 */
const claim = (
  kind: DailyKind,
  on: string,
  size: readonly [number, number],
  at: readonly [number, number],
) =>
  button('blue', {
    size,
    at,
    text: '',
    icon: 'ui/atlas/main/video',
    click: call('claim', { on, component: 'DailyClaimCP' }),
    with: use(DailyClaimCP, { kind }),
  });

/** On the bar. */
const step = node(
  { size: [88, 136], anchor: [0.5, 0], active: false, with: WelFareItem },
  {
    bg: stretched('ui/atlas/season/cell', { size: [88, 114], anchor: [0.5, 0] }),
    content: node(
      { at: [0, 57] },
      {
        icon: sprite('', { size: [64, 64], at: [0, 14] }),
        num: title(30, { width: 98, at: [0, -38] }),
      },
    ),
    mask: sprite('ui/atlas/season/tick', { size: [36, 36], active: false }),
    dot: node(
      { at: [0, -28] },
      {
        bg: stretched('ui/atlas/season/mark', { size: [50, 50], scale: 0.8 }),
        id: title(22),
      },
    ),
  },
);

const gold = sprite(
  'ui/atlas/season/shine',
  { size: [588, 470], at: [0, 168] },
  {
    name: title(34, { text: i18n('UI_DAILY_GOLD'), align: 'left', at: [-264, 196], width: 250 }),
    getGoldTimes: label(23, { align: 'right', at: [266, 196], width: 270 }),
    rewardPros: progress({ size: [540, 24], at: [0, -40] }),
    rewardList: line({ gap: 12, height: 136, at: [0, -12] }, { step }),
    freeCoinBtn: claim(DailyKind.Gold, 'window/gold/freeCoinBtn', [340, 108], [0, -148]),
  },
);

/**
 * The small pictures are named box1 to box5, as `i` starts at 0, and have no image yet. A tap on
 * the larger box calls `viewBox` on the prefab's root, unlike the claim button, which names its
 * own component.
 */
const cards = row(
  { size: [588, 262], at: [0, -214] },
  {
    name: title(34, { text: i18n('UI_DAILY_CARD_BOX'), align: 'left', at: [-264, 96], width: 250 }),
    cardTimes: label(23, { align: 'right', at: [266, 96], width: 270 }),
    box: plate(
      'cell',
      { size: [146, 150], at: [-190, -26], with: press('viewBox') },
      { boxIcon: sprite('', { size: [116, 116] }) },
    ),
    boxes: line(
      { gap: 8, height: 62, at: [90, 24] },
      Object.fromEntries(
        Array.from({ length: 5 }, (_, i) => [`box${i + 1}`, sprite('', { size: [62, 62] })]),
      ),
    ),
    freeCardBtn: claim(DailyKind.Card, 'window/cards/freeCardBtn', [364, 84], [90, -66]),
  },
);

/** The daily rewards for videos. Belongs in a node named `window`. */
export const dailyGifts = {
  gold,
  cards,
  note: label(21, {
    text: i18n('UI_DAILY_NOTE'),
    at: [0, -378],
    width: 580,
    color: theme.secondText,
  }),
};
