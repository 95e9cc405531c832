/*
 * Builds the pictures of a reward road as SVG strings and layer lists, all once when the module
 * loads. Small recipes such as strip, disc and leaf take colours and sizes and return a picture or
 * a single layer, and the map at the end calls them with the theme's colours for the states of a
 * reward. Coordinates are units of the picture itself, and layers are listed from back to front.
 * The entries of the wheel are spread in first, so a key repeated further down would replace one
 * of them.
 */
import { theme } from '../ui/theme';
import { mix, plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { meadow } from './scenery';
import { box, gradient, shape, stroke } from './shapes';
import { wheel } from './wheel';

const { buttons, row, garden } = theme;

/** A reward on a track, in the colours of its state. */
const prize = (face: string, border: string): Picture =>
  plate({ face, border, radius: 28, line: 5, shade: 8, shadow: 5 });

/** Behind a track: a meadow, with a golden carpet on the right for the paid lane. */
function ground(): Picture {
  const [width, height] = [960, 1600];
  // A box that uses gold.paint finds its colours by id, so gold.define has to be among the layers
  // of the same picture.
  const gold = gradient('#ffe9a6', '#ffc95a');
  // The carpet covers x 572 to 960, so the paid lane is 388 units wide.
  const left = 572;
  // Eleven stripes are needed because they rise to the right: the last one starts at y 1640, below
  // the picture, but its right end spans 1540 to 1604 and fills the lower corner.
  const stripes = Array.from({ length: 11 }, (_, i) => {
    // Stripes are 64 thick and repeat after 160, which leaves 96 units of plain gold between them.
    const y = i * 160 + 40;
    return `<path d="M${left} ${y}L${width} ${y - 100}v64L${left} ${y + 64}z" fill="#ffffff" opacity="0.28"/>`;
  });
  return {
    width,
    height,
    layers: [
      meadow(width, 0, height, '#b4e78a', garden.grassLower),
      gold.define,
      box(left, 0, width - left, height, 0, { fill: gold.paint }),
      ...stripes,
      box(left, 0, 6, height, 0, { fill: buttons.gold.outline, opacity: 0.5 }),
    ],
    alone: 1,
  };
}

/** A vertical strip that stretches to any length. */
function strip(width: number, ...lanes: [from: number, width: number, colour: string][]): Picture {
  // Lanes are painted in the given order, so wide ones come first and narrower ones cover their
  // middle. In the ribbon, 0 to 100 is outline, 3 to 97 the outer colour, 20 to 80 white and 30 to
  // 70 the inner colour.
  const layers = lanes.map(([from, wide, fill]) => box(from, 0, wide, 8, 0, { fill }));
  return { width, height: 8, layers };
}

const disc = (face: string, border: string, size: number): string =>
  box(0, 0, size, size, size / 2, { fill: face, stroke: border, line: 4 });

/** A small picture on a disc. */
function signed(face: string, border: string, name: string, size = 54): Picture {
  // The icon takes 64% of the disc: for size 54 it is 34.56 wide with 9.72 left on either side,
  // and it sits one unit above the middle.
  const inner = size * 0.64;
  const edge = (size - inner) / 2;
  return {
    width: size,
    height: size,
    layers: [disc(face, border, size), { icon: name, x: edge, y: edge - 1, size: inner }],
  };
}

/**
 * The darker box below ends at y 50 and the disc at 48, so a rim of 2 units shows under the disc.
 */
const tick: Picture = {
  width: 50,
  height: 50,
  layers: [
    box(0, 3, 48, 47, 24, { fill: buttons.green.outline }),
    disc(buttons.green.lower, buttons.green.outline, 48),
    stroke('M14 24L21 32L35 16', '#ffffff', 7),
  ],
};

/** The ribbon with the medals of the pass. */
const ribbon = (outer: string, inner: string): Picture =>
  strip(100, [0, 100, theme.outline], [3, 94, outer], [20, 60, '#ffffff'], [30, 40, inner]);

/** One for each level of the pass. */
const medal = (face: string, border: string): Picture => ({
  width: 92,
  height: 96,
  layers: [
    box(0, 4, 92, 92, 46, { fill: '#3a210b', opacity: 0.3 }),
    box(0, 0, 92, 92, 46, { fill: face, stroke: border, line: 6 }),
    box(11, 11, 70, 70, 35, { fill: 'none', stroke: '#ffffff', line: 4, opacity: 0.7 }),
  ],
});

/** A golden background with rays from above its middle. */
export function shine(width: number, height: number): Picture {
  const gold = gradient('#fff3b8', '#ffc445');
  // The rays end at a distance of one width from this point, which must lie beyond the farthest
  // corner. At 588 x 470 that corner is about 407 away. Pictures taller than about 1.4 times their
  // width would show the ends of the rays.
  const [x, y] = [width / 2, height * 0.4];
  const rays = Array.from({ length: 16 }, (_, i) => {
    const at = (part: number) => {
      // A ray spans the first half of its sixteenth of the circle, so 11.25 degrees of light
      // alternate with 11.25 degrees of plain gold. Ray 4 starts at 90 degrees, which is straight
      // down because y grows downwards.
      const angle = ((i + part) / 16) * 2 * Math.PI;
      return `${(x + width * Math.cos(angle)).toFixed(0)} ${(y + width * Math.sin(angle)).toFixed(0)}`;
    };
    return `M${x} ${y}L${at(0)}L${at(0.5)}z`;
  }).join('');
  // Lies within the 5 units of border, with the radius reduced from 26 to 21 to match, so that the
  // rays, drawn after the border, don't cover it.
  const inside = box(5, 5, width - 10, height - 10, 21, { fill: '#ffffff' });
  const light = `<path d="${rays}" fill="#fffce6" opacity="0.55"/>`;
  return {
    width,
    height,
    layers: [
      gold.define,
      box(0, 0, width, height, 26, { fill: gold.paint, stroke: '#d97f12', line: 5 }),
      { group: [light], clip: inside },
    ],
  };
}

/** Grows upwards from the middle of its lower edge. */
const leaf = (face: string, edge: string): Picture => ({
  width: 36,
  height: 46,
  layers: [shape('M18 43Q1 27 18 3Q35 27 18 43z', face, edge), stroke('M18 38V18', edge, 2.5)],
  whole: true,
});

/** The gate of a tier, as wide as any window, with an arch as its upper edge. */
function gate(): Picture {
  const paint = gradient('#7ad6ff', '#2f97e0');
  // The curve passes through y at its middle, halfway between its ends at y + 46 and its control
  // point at y - 46. For 26 the crown is at 26 and the ends are at 72.
  const arch = (y: number) => `M-10 ${y + 46}Q480 ${y - 46} 970 ${y + 46}`;
  // The shape reaches 10 units past the left, right and lower edges, which keeps its outline out
  // of sight there. The box at 229 draws the lower line again inside the picture, with the same
  // thickness of 7.
  return {
    width: 960,
    height: 236,
    layers: [
      paint.define,
      `<path d="${arch(26)}V246H-10z" fill="${paint.paint}" stroke="${buttons.blue.outline}" stroke-width="7"/>`,
      stroke(arch(42), '#d6f3ff', 6),
      box(0, 229, 960, 7, 0, { fill: buttons.blue.outline }),
    ],
    alone: 1,
    whole: true,
  };
}

/** For the season's road, the medal pass, the wheel and the daily gifts. */
export const seasons: Pictures = {
  ...wheel,
  'ui/images/season/ground': ground(),
  'ui/images/season/gate': gate(),
  'ui/atlas/season/shine': shine(588, 470),
  'ui/atlas/season/fund': shine(588, 200),
  'ui/atlas/season/leaf': leaf('#8fdc4a', '#2f7a1f'),
  'ui/atlas/season/leafAhead': leaf('#f3e3b8', '#a08a62'),
  'ui/atlas/season/cell': prize(row.face, row.border),
  'ui/atlas/season/cellVip': prize('#fff0bd', '#d97f12'),
  'ui/atlas/season/cellNow': prize('#ffe25e', '#d97f12'),
  'ui/atlas/season/cellDone': prize('#e4dfc0', '#a58f5e'),
  'ui/atlas/season/tick': tick,
  'ui/atlas/season/locked': signed('#fff4d9', '#d97f12', 'locked'),
  'ui/atlas/season/vip': signed('#7c3bb8', '#51237f', 'crown'),
  'ui/atlas/season/mark': plate({ face: '#e9ddc6', border: row.border, radius: 25, line: 5 }),
  'ui/atlas/season/markDone': plate({
    face: buttons.green.lower,
    border: buttons.green.outline,
    radius: 25,
    line: 5,
  }),
  'ui/atlas/season/markGold': plate({
    face: buttons.gold.lower,
    border: buttons.gold.outline,
    radius: 25,
    line: 5,
  }),
  'ui/atlas/season/way': strip(
    64,
    [0, 64, garden.pathEdge],
    [7, 50, garden.path],
    [17, 30, mix(garden.path, theme.pill, 0.5)],
  ),
  'ui/atlas/season/wayDone': strip(30, [0, 30, '#7fce3a'], [5, 7, '#d5f3a8']),
  'ui/atlas/season/ribbon': ribbon('#3aa8f0', '#f2604f'),
  'ui/atlas/season/ribbonAhead': ribbon('#a9c4d4', '#d9b5a8'),
  'ui/atlas/season/medal': medal('#ffc93c', buttons.gold.outline),
  'ui/atlas/season/medalAhead': medal('#dfd9cd', buttons.grey.outline),
  'ui/atlas/season/gifts': icon('money-bag', { mark: 'clapper-board' }),
  'ui/atlas/season/clock': icon('alarm-clock', { size: 40 }),
};
