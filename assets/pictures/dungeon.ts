/*
 * Paints the cavern page as one layered scene and lists it with the icons and row plates that go
 * with it, each under its loading path. The scene is built once, when the module loads, from
 * tables of stones and roots. Later shapes lie over earlier ones, so the grass must follow the
 * roots to cover their upper ends.
 */
import { theme } from '../ui/theme';
import { ellipse, PAGE, page, rays } from './eventPlaces';
import { plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

/**
 * Centre x, centre y and half-width. The half-height is 0.7 of that, so 40 gives 28.
 */
const stones = [
  [60, 250, 40],
  [660, 210, 34],
  [80, 560, 46],
  [650, 540, 50],
  [30, 930, 40],
  [700, 970, 40],
  [-60, 420, 44],
  [790, 760, 48],
] as const;

const roots = [
  ['M60 120Q44 180 74 216T64 276', 13],
  ['M150 120Q170 170 140 206', 9],
  ['M660 120Q682 180 652 216T662 276', 13],
  ['M560 120Q540 170 574 212', 9],
  ['M-50 120Q-70 180 -40 216', 11],
  ['M780 120Q760 190 790 226', 11],
] as const;

/** Under the garden: its grass above, its roots, and a stage in the light. */
function cavern(): Picture {
  const earth = gradient('#9a6238', '#4c2a1c');
  const grass = gradient('#a9e17b', '#6fbd49');
  // Each t mirrors the curve before it, so dips and humps alternate, 17 units either side of y
  // 134. With the first curve, 13 steps of 90 run from x 850 to -320.
  const waves = Array.from({ length: 12 }, () => 't-90 0').join('');
  return page(
    [earth.define, box(0, 0, PAGE.width, PAGE.height, 0, { fill: earth.paint })],
    [
      ...stones.map(([x, y, r]) => ellipse(x, y, r, r * 0.7, '#3a1f12', 'opacity="0.22"')),
      ...roots.map(([path, width]) => stroke(path, '#b9783f', width, theme.outline)),
      glow(360, 370, 330, '#ffcf6a', 0.85),
      rays(360, 362, 330, '#fff0a8', 16),
      grass.define,
      shape(`M850 -170V134q-45 34 -90 0${waves}V-170z`, grass.paint, '#3f7d2c', 6),
      ellipse(360, 486, 196, 44, '#3a1f12', 'opacity="0.5"'),
      ellipse(360, 472, 186, 42, '#d79a58', 'stroke="#5b3210" stroke-width="6"'),
      ellipse(360, 465, 160, 29, '#ecb877'),
    ],
  );
}

const prize = (name: string) => icon(name, { size: 92 });

/**
 * The two row plates differ only in colour; the same radius and line let one stand in for the
 * other.
 */
export const dungeon: Pictures = {
  'ui/images/events/cavern': cavern(),
  'ui/atlas/dungeon/theme2106': icon('mammoth', { size: 248 }),
  'ui/atlas/dungeon/theme2107': icon('gorilla', { size: 248 }),
  'ui/atlas/dungeon/crown': icon('crown', { size: 82, turn: -5 }),
  'ui/atlas/dungeon/rewards': prize('wrapped-gift'),
  'ui/atlas/dungeon/ranks': prize('trophy'),
  'ui/atlas/dungeon/row': plate({ face: '#fffaf0', border: '#c8a572', radius: 22, line: 4 }),
  'ui/atlas/dungeon/rowOwn': plate({ face: '#fff0a8', border: '#d97f12', radius: 22, line: 4 }),
};
