/*
 * Collects the pictures of the main screen, reward tracks and player profiles in one record from
 * path to picture. Symbols come from icon(), frames from plate() with theme colours, and the few
 * special shapes are drawn here by hand. Everything is computed while the module loads, so the
 * groups must be defined before the record at the end spreads them.
 */
import { theme } from '../ui/theme';
import { FIRST_FEATURE, featureIcons } from './featureIcons';
import { plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, shape, stroke } from './shapes';

/**
 * The number in the path is FIRST_FEATURE plus the position in featureIcons. Inserting a name in
 * the middle therefore moves the later icons to other numbers.
 */
const features = Object.fromEntries(
  featureIcons.map((name, i) => [`ui/icons/main/${FIRST_FEATURE + i}`, icon(name)]),
);

/** The marks of reward tracks. */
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

/** A white symbol on a round background. */
const sign = (colour: string, path: string): Picture => ({
  width: 40,
  height: 40,
  layers: [
    box(1, 1, 38, 38, 19, { fill: colour, stroke: '#ffffff', line: 4 }),
    `<g transform="translate(4 4) scale(0.8)">${stroke(path, '#ffffff', 4)}</g>`,
  ],
});

/** A player's default face and symbol, by sex. */
const players: Pictures = {
  'ui/icons/face/0': icon('cat-face'),
  'ui/icons/face/1': icon('fox'),
  'ui/icons/head/sex0': sign(
    '#3aa8f0',
    'M25 15L33 7M25 7H33V15M26 22a8 8 0 1 1-16 0a8 8 0 1 1 16 0',
  ),
  'ui/icons/head/sex1': sign('#f26fa5', 'M20 24V34M15 30H25M28 16a8 8 0 1 1-16 0a8 8 0 1 1 16 0'),
  'ui/icons/head/icon_bg': plate({
    ...theme.cell,
    border: theme.panel.border,
    radius: 22,
    line: 6,
  }),
};

/** The point of a speech bubble, covering its edge. */
const pointer: Picture = {
  width: 44,
  height: 30,
  layers: [
    shape('M4 30L22 5L40 30z', theme.panel.face),
    stroke('M5 27L22 5L39 27', theme.panel.border, 4),
  ],
};

/**
 * The groups use different path prefixes, so no spread overwrites another's entry.
 */
export const main: Pictures = {
  'ui/frame/pointer': pointer,
  'ui/atlas/main/fight': icon('crossed-swords'),
  ...features,
  ...rewards,
  ...players,
};
