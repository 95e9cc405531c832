/*
 * Draws the arena's event page and the small pictures that go with it, and collects them in a
 * table keyed by path. Helpers build SVG path data for hedges and flags, which stage stacks with
 * the sky and the sand, while wreath and burst repeat one shape around a centre. The table calls
 * them once, when the module loads.
 */
import { theme } from '../ui/theme';
import { ellipse, PAGE, page } from './eventPlaces';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { meadow } from './scenery';
import { box, gradient, shape, stroke } from './shapes';

const colours = ['#f2604f', '#ffd040', '#3aa8f0', '#8fdc4a', '#c07bf2'];

/** Flags on a line between two posts. */
function bunting(from: number, to: number, y: number, sag: number, count: number): string {
  // A quadratic curve gets only halfway to its control point, hence the doubled sag: with y 300
  // and sag 30, the line's lowest point is 330.
  const line = `M${from} ${y}Q${(from + to) / 2} ${y + sag * 2} ${to} ${y}`;
  const flags = Array.from({ length: count }, (_, i) => {
    const part = (i + 0.5) / count;
    const x = from + (to - from) * part;
    // The same curve's height at this part, so that flags hang on the line. The first of five has
    // part 0.1 and top 300 + 120 * 0.09 = 310.8.
    const top = y + 4 * sag * part * (1 - part);
    const flag = `M${x - 17} ${top}H${x + 17}L${x} ${top + 36}z`;
    return shape(flag, colours[i % colours.length] ?? '', theme.outline, 3.5);
  });
  return stroke(line, theme.outline, 5) + flags.join('');
}

const bushes = (y: number, size: number, count: number) => {
  const width = (PAGE.width + 80) / count;
  // The horizontal radius must not fall below half the width, or SVG enlarges both radii. At 0.54,
  // a bush rises about 0.62 of its size.
  const arcs = Array.from({ length: count }, () => `a${width * 0.54} ${size} 0 0 1 ${width} 0`);
  return `M-160 ${y}${arcs.join('')}V${y + 260}H-160z`;
};

/** The evening of a tournament: a ring of sand between hedges. */
function stage(): Picture {
  const sky = gradient('#ff9a6a', '#ffe2a0');
  // The brown ellipse under the sand is slightly larger and lower, which leaves a rim of 1 at the
  // top and 13 at the bottom.
  return page(
    [sky.define, box(0, 0, PAGE.width, 640, 0, { fill: sky.paint })],
    [
      ellipse(360, 340, 200, 200, '#fff1b8', 'opacity="0.55"'),
      ellipse(360, 340, 150, 150, '#fff6d0', 'opacity="0.7"'),
      { icon: 'cloud', x: 30, y: 190, size: 130, opacity: 0.5 },
      { icon: 'cloud', x: 590, y: 250, size: 110, opacity: 0.5 },
      shape(bushes(400, 60, 9), '#3f8a3a', '#2c6a2b', 6),
      shape(bushes(436, 50, 10), '#56a648'),
      bunting(-160, 40, 300, 30, 5) + bunting(40, 240, 300, 30, 5),
      bunting(480, 680, 300, 30, 5) + bunting(680, 880, 300, 30, 5),
      `<g transform="translate(-120 0)">${meadow(PAGE.width, 486, 1460, '#96d46a', '#5cab40')}</g>`,
      ellipse(360, 710, 520, 224, '#9b6a35'),
      ellipse(360, 704, 512, 217, '#f3d398'),
    ],
  );
}

/** Golden leaves around the number of wins. */
function wreath(): Picture {
  const [x, y] = [170, 150];
  const gold = gradient('#ffe27a', '#ffab2e');
  const edge = theme.buttons.gold.outline;
  const leaf = (angle: number) => {
    // Opposite signs on the two sides keep the halves mirrored.
    const turn = (angle * 180) / Math.PI + (Math.cos(angle) > 0 ? -60 : 60);
    const at = `${x + 134 * Math.cos(angle)} ${y + 134 * Math.sin(angle)}`;
    const path = shape('M-29 0Q0 -24 29 0Q0 24 -29 0z', '#ffcf3f', edge, 5);
    return `<g transform="translate(${at}) rotate(${turn})">${path}${stroke('M-18 0H16', '#d98a1c', 4)}</g>`;
  };
  // Pairs start beside the bottom, since y points down, and end 2.565 radians from it, leaving a
  // wider gap at the top.
  const leaves = Array.from({ length: 8 }, (_, i) =>
    [1, -1].map((side) => leaf(Math.PI / 2 + side * (0.36 + i * 0.315))).join(''),
  );
  return {
    width: 340,
    height: 310,
    layers: [
      ellipse(x, y + 8, 118, 118, '#3a210b', 'opacity="0.22"'),
      ...leaves,
      gold.define,
      ellipse(x, y, 108, 108, gold.paint, `stroke="${edge}" stroke-width="8"`),
      ellipse(x, y, 95, 95, 'none', 'stroke="#fff3b8" stroke-width="5" opacity="0.9"'),
    ],
  };
}

/** For a legend on offer. */
const burst: Picture = {
  width: 200,
  height: 200,
  layers: Array.from({ length: 10 }, (_, i) => {
    const ray = shape('M-9 -44L0 -98L9 -44z', '#ffd93d', theme.buttons.gold.outline, 4);
    // Ten steps of 36 degrees close the circle.
    return `<g transform="translate(100 100) rotate(${36 * i})">${ray}</g>`;
  }),
};

/**
 * In arena.ts, adventureMap and dungeon are spread later, so an equal key there would replace one
 * from here.
 */
export const arenaStage: Pictures = {
  'ui/images/events/arena': stage(),
  'ui/atlas/activity/wreath': wreath(),
  'ui/atlas/activity/burst': burst,
  'ui/icons/riskJump/plants': icon('potted-plant', { mark: 'up-arrow' }),
  'ui/icons/riskJump/chests': icon('toolbox'),
  'ui/icons/riskJump/shop': icon('convenience-store'),
  'ui/icons/activityTip/pick': icon('potted-plant', { size: 150, mark: 'check-mark-button' }),
  'ui/icons/activityTip/fight': icon('crossed-swords', { size: 150 }),
  'ui/icons/activityTip/prize': icon('wrapped-gift', { size: 150, mark: 'trophy' }),
};
