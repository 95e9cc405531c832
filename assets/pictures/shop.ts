/*
 * Makes the shop's pictures when the module loads: cell frames, price buttons, piles of gems and
 * coins, the striped awning and two golden offers. Three partial maps are built first and then
 * merged into the exported one. The prices follow the theme, so a colour added to its buttons gets
 * a price background too, while the piles come from a table of positions that gems and coins
 * share.
 */
import { theme } from '../ui/theme';
import { button, mix, pill, plate } from './frames';
import { icon } from './icon';
import type { IconLayer, Picture, Pictures } from './Picture';
import { box, shape } from './shapes';

/** The backgrounds of the cells: for sale, highlighted, sold out, done. */
const cells: Pictures = {
  'ui/frame/good': plate({ face: '#fffaf0', border: '#c8892f', radius: 24 }),
  'ui/frame/goodLit': plate({ face: '#fff3b8', border: '#ffb52e', radius: 24 }),
  'ui/frame/goodOut': plate({ face: '#efe6d3', border: '#c9b38c', radius: 24 }),
  'ui/frame/goodDone': plate({ face: '#e3efc4', border: '#a3b56e', radius: 24 }),
  'ui/frame/note': pill('#ffe08a', 1, 15),
  'ui/frame/tagRed': plate({
    face: theme.badge,
    border: mix(theme.badge, '#000000', 0.35),
    radius: 12,
    line: 3,
  }),
  'ui/frame/tagGreen': plate({
    face: theme.buttons.green.lower,
    border: theme.buttons.green.outline,
    radius: 12,
    line: 3,
  }),
  'ui/frame/goodLight': softLight('#ffcd3c'),
  'ui/atlas/shop/locked': {
    width: 198,
    height: 220,
    layers: [
      box(0, 0, 198, 220, 24, { fill: '#f6e9cd' }),
      box(0, 0, 198, 220, 24, { fill: 'none', stroke: '#b98a4e', line: 4, dash: '12 10' }),
    ],
  },
};

/** Shines out from under a cell, by 26 units on each side. */
function softLight(colour: string): Picture {
  // Thirteen boxes of 9% opacity lie on top of each other, each 2 units further in. The rim has
  // one layer, and the middle has all thirteen, about 71% in total. The cells above call this
  // function before its place in the file, which works for a function declaration but not for a
  // constant.
  const rings = Array.from({ length: 13 }, (_, i) =>
    box(i * 2, i * 2, 120 - i * 4, 120 - i * 4, 50 - i * 2, { fill: colour, opacity: 0.09 }),
  );
  // Box i starts at 2i and has the radius 50 - 2i, so all corners end 50 units from the edge. A
  // border of 52 keeps them out of the 16 units that stretch.
  return { width: 120, height: 120, layers: rings, border: [52, 52, 52, 52] };
}

/** The background of a price. Its colour shows the means of payment. */
const prices: Pictures = Object.fromEntries(
  Object.entries(theme.buttons).map(([colour, colours]) => [
    `ui/frame/price/${colour}`,
    button(colours, { radius: 18, height: 60, width: 48 }),
  ]),
);

/**
 * Left edge, upper edge and size of an icon, before pile moves it by 13 and 12. This is why some
 * positions are negative.
 */
type Place = readonly [x: number, y: number, size: number];

/** The larger the amount, the larger the pile. */
const piles: readonly (readonly Place[])[] = [
  [[39, 6, 52]],
  [
    [20, 6, 50],
    [60, 6, 50],
  ],
  [
    [10, 12, 48],
    [72, 12, 48],
    [39, 2, 52],
  ],
  [
    [2, 14, 46],
    [82, 14, 46],
    [24, 2, 46],
    [60, 2, 46],
    [41, 16, 48],
  ],
  [
    [-4, 16, 44],
    [90, 16, 44],
    [16, 0, 44],
    [70, 0, 44],
    [43, -6, 46],
    [26, 18, 46],
    [60, 18, 46],
  ],
  [
    [-12, 16, 42],
    [100, 16, 42],
    [4, 0, 42],
    [84, 0, 42],
    [28, -10, 44],
    [59, -10, 44],
    [44, 4, 44],
    [18, 20, 46],
    [66, 20, 46],
  ],
];

function pile(name: string, places: readonly Place[]): Picture {
  const layers = places.map(([x, y, size]): IconLayer => {
    // The shift brings the widest pile inside the picture: its outer icons at -12 and 100, 42
    // wide, end up between x 1 and 155 of 156. Later places are drawn over earlier ones.
    return { icon: name, x: x + 13, y: y + 12, size, shadow: 2 };
  });
  return { width: 156, height: 84, layers, whole: true };
}

/**
 * The position in piles decides the id: gems run from 10401 with one stone to 10406 with nine.
 * Coins pick entries 0, 2 and 3, which gives 10601 to 10603 with one, three and five coins. An
 * entry inserted in the middle would shift the gems' ids and change the coins' piles.
 */
const heaps: Pictures = {
  ...Object.fromEntries(
    piles.map((places, i) => [`ui/icons/item/${10401 + i}`, pile('gem-stone', places)]),
  ),
  ...Object.fromEntries(
    [0, 2, 3].map((size, i) => [`ui/icons/item/${10601 + i}`, pile('coin', piles[size] ?? [])]),
  ),
};

const STRIPE = 60;

/** Above the page, with the goods scrolling below it. Wider than any screen. */
function awning(): Picture {
  const stripes = Array.from({ length: 28 }, (_, i) => {
    const x = i * STRIPE;
    // A straight strip down to y 26, closed by half an ellipse that hangs another 26 units, to y
    // 52.
    const path = `M${x} 0H${x + STRIPE}V26a${STRIPE / 2} 26 0 0 1 -${STRIPE} 0z`;
    return shape(path, i % 2 ? '#fff4d9' : '#f47a63', theme.outline);
  });
  const width = 28 * STRIPE;
  // The shadow is a plain bar. Moved down by 6 it ends at y 40, so it shows in the gaps between
  // the round ends of the stripes.
  const shadow = shape(`M0 0H${width}V34H0z`, '#283c0a');
  return {
    width,
    height: 62,
    layers: [
      `<g opacity="0.2" transform="translate(0 6)">${shadow}</g>`,
      ...stripes,
      box(0, 0, width, 8, 0, { fill: theme.outline, opacity: 0.18 }),
    ],
    alone: 1,
  };
}

/** A golden light, with a border in the colour of legends. */
function golden(width: number, height: number): Picture {
  // The centre and radius are fractions of the box, so one definition fits any height. The id
  // contains just the width: both offers are 640 wide and share the name golden640, with identical
  // text. A variant with other colours would need another id.
  const light = `<radialGradient id="golden${width}" cx="0.24" cy="0.5" r="0.9"><stop offset="0" stop-color="#fff6c4"/><stop offset="0.6" stop-color="#ffd45a"/><stop offset="1" stop-color="#ffbf3c"/></radialGradient>`;
  const line = theme.qualities[4].outline;
  return {
    width,
    height,
    layers: [
      light,
      box(0, 0, width, height, 30, { fill: `url(#golden${width})`, stroke: line, line: 6 }),
    ],
  };
}

export const shop: Pictures = {
  ...cells,
  ...prices,
  ...heaps,
  'ui/atlas/shop/awning': awning(),
  'ui/atlas/shop/super': golden(640, 330),
  'ui/atlas/shop/20001': golden(640, 150),
  'ui/atlas/shop/10501': icon('gem-stone', { mark: 'spiral-calendar' }),
  'ui/atlas/shop/10502': icon('crown', { mark: 'glowing-star' }),
  'ui/atlas/shop/goods': icon('shopping-bags'),
  'ui/atlas/shop/exchange': icon('counterclockwise-arrows-button'),
  'ui/atlas/shop/clock': icon('alarm-clock'),
  'ui/atlas/shop/done': icon('check-mark-button'),
};
