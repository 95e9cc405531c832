/*
 * Builds the union pictures as plain data when the module loads and gathers them in one record by
 * path. The shields are generated from the table of logos, whose order decides their numbers; the
 * other pictures are drawn from shapes or come from the helpers for icons, plates and slots.
 * Shields, ways, stake and arrow take colours from the theme, so a change there reaches them too.
 */
import { type ButtonColour, theme } from '../ui/theme';
import { plate, slot } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, gradient, shape, stroke } from './shapes';

/**
 * A row's index is added to this: 'honeybee' at index 0 becomes 10001 and 'star' at index 19
 * becomes 10020. Add new logos at the end, because a row inserted earlier shifts the number of
 * each one after it.
 */
const FIRST_LOGO = 10_001;

/** In the order of their numbers. The first ones belong to neighbours' unions. */
const logos: readonly (readonly [icon: string, colour: ButtonColour])[] = [
  ['honeybee', 'gold'],
  ['snail', 'green'],
  ['hedgehog', 'blue'],
  ['lady-beetle', 'violet'],
  ['owl', 'blue'],
  ['frog', 'gold'],
  ['front-facing-baby-chick', 'red'],
  ['fox', 'green'],
  ['butterfly', 'gold'],
  ['bear', 'red'],
  ['sunflower', 'blue'],
  ['mushroom', 'green'],
  ['four-leaf-clover', 'gold'],
  ['cherry-blossom', 'green'],
  ['turtle', 'red'],
  ['duck', 'violet'],
  ['rabbit-face', 'red'],
  ['red-apple', 'blue'],
  ['rainbow', 'violet'],
  ['star', 'violet'],
];

/** Something on a shield. */
function shield(name: string, colour: ButtonColour): Picture {
  const { upper, lower, outline } = theme.buttons[colour];
  const face = gradient(upper, upper, lower, lower);
  // Three nested outlines, painted from the largest to the smallest. At the sides they begin at x
  // 8, 14 and 19.5, so a band of the outline colour and then a cream one stay visible around the
  // coloured ground.
  const edge = 'M50 5Q70 15 92 15V50C92 76 70 90 50 96C30 90 8 76 8 50V15Q30 15 50 5z';
  const rim = 'M50 12Q69 21 86 21V50C86 72 67 84 50 89.500C33 84 14 72 14 50V21Q31 21 50 12z';
  const ground =
    'M50 18Q67 26 80.500 26.500V50C80.500 69 65 79 50 84C35 79 19.500 69 19.500 50V26.500Q33 26 50 18z';
  return {
    width: 100,
    height: 100,
    layers: [
      face.define,
      shape(edge, outline),
      shape(rim, '#fff6dc'),
      shape(ground, face.paint),
      { icon: name, x: 25, y: 23, size: 50, shadow: 2 },
    ],
    whole: true,
  };
}

/** The paths from the house to everything around it. */
const ways: Picture = {
  width: 720,
  height: 230,
  layers: [
    ...[10, 0].flatMap((edge) => {
      // The wide pass with 10 comes first for both strokes, then the narrow one with 0. This way
      // no border crosses a path where the two meet. The main path is 94 wide below and 84 above,
      // which leaves 5 of border on each side.
      const { path, pathEdge } = theme.garden;
      const colour = edge ? pathEdge : path;
      return [
        stroke('M360 50V190', colour, 84 + edge),
        stroke('M112 36Q170 128 360 128Q550 128 612 36', colour, 52 + edge),
      ];
    }),
  ],
};

/** The post for a member's head. */
const stake: Picture = {
  width: 16,
  height: 50,
  layers: [shape('M2 2H14V42a6 6 0 0 1-12 0z', '#c98245', theme.outline, 3)],
};

/**
 * An open angle pointing up. Its three points keep 8 units from the nearest edge, which leaves
 * room for the line of 7 around them.
 */
const arrow: Picture = {
  width: 44,
  height: 30,
  layers: [stroke('M8 22L22 8L36 22', theme.panel.border, 7)],
};

export const union: Pictures = {
  ...Object.fromEntries(
    logos.map(([name, colour], i) => [`ui/icons/union/${FIRST_LOGO + i}`, shield(name, colour)]),
  ),
  'ui/atlas/union/ways': ways,
  'ui/atlas/union/stake': stake,
  'ui/atlas/union/arrow': arrow,
  'ui/atlas/union/away': {
    width: 20,
    height: 20,
    layers: [box(0, 0, 20, 20, 10, { fill: '#c9bfae', stroke: '#ffffff', line: 3 })],
  },
  /** Where the player could found a union of their own. */
  'ui/atlas/union/plot': slot(672, 304, 34),
  'ui/atlas/union/drawer': plate({ face: '#f9ecce', border: '#8a5527', radius: 30, line: 6 }),
  'ui/atlas/union/board': plate({
    face: '#93541f',
    border: theme.wood.edge,
    radius: 26,
    line: 6,
    shade: 8,
  }),
  'ui/atlas/union/house1': icon('hut', { size: 240 }),
  'ui/atlas/union/house2': icon('house-with-garden', { size: 240 }),
  'ui/atlas/union/house3': icon('houses', { size: 240 }),
  'ui/atlas/union/house4': icon('castle', { size: 240 }),
  'ui/atlas/union/shop': icon('circus-tent', { size: 144 }),
  'ui/atlas/union/requests': icon('open-mailbox-with-raised-flag', { size: 126 }),
  'ui/atlas/union/members': icon('busts-in-silhouette', { size: 64 }),
  'ui/atlas/union/search': icon('magnifying-glass-tilted-left', { size: 64 }),
  'ui/atlas/union/asked': icon('incoming-envelope', { size: 64 }),
  'ui/atlas/union/wins': icon('crossed-swords', { size: 48 }),
  'ui/atlas/union/rounds': icon('handshake', { size: 48 }),
  'ui/atlas/unionBuild/1': icon('droplet', { size: 96, back: 'blue' }),
  'ui/atlas/unionBuild/2': icon('wood', { size: 96, back: 'green' }),
  'ui/atlas/unionBuild/3': icon('hammer', { size: 96, back: 'gold' }),
};
