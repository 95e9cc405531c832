import { theme } from '../ui/theme';
import { plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { shape, stroke } from './shapes';

/** Icons of the features on the fight page, by their numbers. */
const features = Object.fromEntries(
  [
    'stopwatch',
    'tear-off-calendar',
    'seedling',
    'bar-chart',
    'money-bag',
    'red-envelope',
    'wrapped-gift',
    'boxing-glove',
    'rocket',
    'handshake',
    'ferris-wheel',
  ].map((name, i) => [`ui/icons/main/${1001 + i}`, icon(name)]),
);

/** Marks of reward tracks. */
const rewards: Pictures = {
  'ui/icons/item/item_kuang1': plate({ ...theme.cell, radius: 18, shade: 7, shadow: 5 }),
  'ui/icons/item/item_kuang2': plate({
    face: '#ffe07a',
    border: '#d97f12',
    radius: 18,
    shade: 7,
    shadow: 5,
  }),
  'ui/icons/item/item_vip': icon('crown', { size: 56 }),
  'ui/icons/item/item_lock': icon('locked', { size: 56 }),
};

/** A player's own face and sign, by sex. */
const players: Pictures = {
  'ui/icons/face/0': icon('cat-face'),
  'ui/icons/face/1': icon('fox'),
  'ui/icons/head/sex0': icon('male-sign', { size: 40 }),
  'ui/icons/head/sex1': icon('female-sign', { size: 40 }),
  'ui/icons/head/icon_bg': plate({
    ...theme.cell,
    border: theme.panel.border,
    radius: 22,
    line: 6,
  }),
};

/** The point of a speech bubble, over its edge. */
const pointer: Picture = {
  width: 44,
  height: 30,
  layers: [shape('M4 30L22 5L40 30z', '#ffffff'), stroke('M5 27L22 5L39 27', '#c9a878', 3)],
};

export const main: Pictures = {
  'ui/frame/pointer': pointer,
  'ui/atlas/main/fight': icon('crossed-swords'),
  ...features,
  ...rewards,
  ...players,
};
