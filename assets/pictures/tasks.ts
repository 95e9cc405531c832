/*
 * Draws the task list's frames, symbols and icons, and three landscapes that an expedition
 * crosses. The landscapes share one recipe, way, in which the house and the road stay fixed while
 * colours and scenery vary. Everything is built when the module loads.
 */
import { theme } from '../ui/theme';
import { plate } from './frames';
import { icon } from './icon';
import type { Layer, Picture, Pictures } from './Picture';
import { gradient, stroke } from './shapes';

const { garden } = theme;

/** Something in the landscape: its icon, position and size. */
type Thing = readonly [name: string, x: number, y: number, size: number, hue?: number];

const WIDTH = 580;
const HEIGHT = 136;
/**
 * Round at the top with a radius of 22, square at the bottom. The numbers repeat WIDTH and HEIGHT
 * (558 + 22 = 580), so a change of size has to be made here and in PATH too.
 */
const ROUND = 'M0 136V22a22 22 0 0 1 22-22H558a22 22 0 0 1 22 22V136z';
/**
 * Starts and ends 6 units outside the picture, so the round ends of the line are out of sight.
 */
const PATH = 'M-6 110C134 86 234 126 354 104S534 98 594 106';

/** The path of an expedition, from the house to its destination. */
function way(sky: string, land: string, hill: string, things: readonly Thing[]): Picture {
  const air = gradient(sky, land);
  // The scenery comes before the road, which therefore covers the feet of trees that reach down to
  // it. The house comes last and stands on the road. The two road lines, 38 and 28 wide, leave an
  // edge of 5 on either side. Dashes of 0.1 with round ends become dots 6 units across.
  const layers: Layer[] = [
    air.define,
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="${air.paint}"/>`,
    `<ellipse cx="300" cy="134" rx="400" ry="62" fill="${hill}"/>`,
    ...things.map(([name, x, y, size, hue]) => ({ icon: name, x, y, size, hue })),
    stroke(PATH, garden.pathEdge, 38),
    stroke(PATH, garden.path, 28),
    `<path d="${PATH}" fill="none" stroke="#c9974f" stroke-width="6" stroke-dasharray="0.1 24" stroke-linecap="round"/>`,
    { icon: 'house-with-garden', x: 16, y: 44, size: 88 },
  ];
  return {
    width: WIDTH,
    height: HEIGHT,
    layers: [{ group: layers, clip: `<path d="${ROUND}"/>` }],
  };
}

/** A circular arrow. */
const again: Picture = {
  width: 52,
  height: 52,
  layers: [stroke('M41 17A18 18 0 1 0 43 32M45 5V20H30', '#ffffff', 7, theme.buttons.blue.outline)],
};

/**
 * The line reaches 2.5 units beyond its points, so the tip at x 14 ends at 16.5 and fits into the
 * width of 18.
 */
const go: Picture = {
  width: 18,
  height: 28,
  layers: [stroke('M5 5l9 9l-9 9', theme.panel.border, 5)],
};

/**
 * Things are drawn in the order of their list. In the first landscape the tree follows the sun and
 * so stands partly in front of it.
 */
export const tasks: Pictures = {
  'ui/atlas/task/ready': plate({ face: '#f3ffd9', border: '#5fae34', radius: 26 }),
  'ui/atlas/task/track': plate({ face: '#ffe7b4', border: '#ffe7b4', radius: 26 }),
  'ui/atlas/task/row': plate({ face: '#fffaf0', border: '#e0c592', radius: 26, line: 3 }),
  'ui/atlas/task/done': plate({ face: '#f6ead0', border: '#f6ead0', radius: 18 }),
  'ui/atlas/task/go': go,
  'ui/atlas/task/again': again,
  'ui/atlas/task/sun': icon('glowing-star', { size: 64 }),
  'ui/atlas/task/way1': way('#bdeeff', '#a7e07a', '#8fd45f', [
    ['sun', 340, 4, 60],
    ['deciduous-tree', 300, 22, 80],
  ]),
  'ui/atlas/task/way2': way('#ffe3b0', '#f0c070', '#e0a14c', [
    ['deciduous-tree', 170, 18, 84, -62],
    ['deciduous-tree', 290, 18, 70, -75],
    ['maple-leaf', 262, 52, 28],
  ]),
  'ui/atlas/task/way3': way('#cdd9f6', '#9db4e0', '#7fb98a', [
    ['snow-capped-mountain', 170, 0, 120],
    ['evergreen-tree', 330, 36, 62],
  ]),
  'ui/icons/task/battle': icon('crossed-swords', { size: 80 }),
  'ui/icons/task/win': icon('trophy', { size: 80 }),
  'ui/icons/task/coop': icon('handshake', { size: 80 }),
  'ui/icons/task/chest': icon('wrapped-gift', { size: 80 }),
  'ui/icons/task/plant': icon('potted-plant', { size: 80 }),
  'ui/icons/task/shop': icon('convenience-store', { size: 80 }),
};
