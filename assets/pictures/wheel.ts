/*
 * Draws a flower with its stem, leaves and pot, the plate and light for its prizes, and the night
 * behind it. The shapes are SVG text, put together once when the module loads. `disc` and `around`
 * are the small tools for circles and for rings of them, while `petal` draws one upright petal and
 * turns it into place. Layers are painted in order, so shadows come before what casts them and the
 * heart comes after the petals.
 */
import { theme } from '../ui/theme';
import type { Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

const { green, gold } = theme.buttons;

/** The flower's size: its prizes are on this circle around its centre. */
const SIZE = 660;
const MIDDLE = SIZE / 2;
/**
 * The heart's radius. Petals start about 114 from the centre, so the heart hides their open bases;
 * a radius below that would uncover them.
 */
const HEART = 148;

/**
 * Without `edge` there is no stroke and `line` is ignored. An edge without a line width gets a
 * stroke of 0, which is invisible.
 */
const disc = (x: number, y: number, radius: number, fill: string, edge?: string, line = 0) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"${edge ? ` stroke="${edge}" stroke-width="${line}"` : ''}/>`;

const around = (count: number, radius: number, draw: (x: number, y: number, i: number) => string) =>
  Array.from({ length: count }, (_, i) => {
    // The quarter turn taken off puts the first item at the top. As y grows downwards, the rest
    // follow clockwise: of 28 items, number 7 has angle 0 and stands at the far right.
    const angle = (i / count) * 2 * Math.PI - Math.PI / 2;
    return draw(MIDDLE + radius * Math.cos(angle), MIDDLE + radius * Math.sin(angle), i);
  }).join('');

/** Longer and golden at the corners of the ring. */
function petal(place: number): string {
  const isCorner = place % 3 === 0;
  const [upper, lower] = isCorner
    ? ['#ffd25e', '#ffab2e']
    : place % 3 === 1
      ? ['#ff9cc4', '#f5669f']
      : ['#ffc0d9', '#ff8ab8'];
  const paint = gradient(upper, lower);
  // The tip's distance from the centre. With half of the line of 7, a corner petal reaches 315.5
  // and stays within the 330 available.
  const end = isCorner ? 312 : 296;
  const path = `M-30 -110C-80 -190 -76 ${-end} 0 ${-end}C76 ${-end} 80 -190 30 -110z`;
  const leaf = shape(path, paint.paint, isCorner ? gold.outline : '#9c2a62', 7);
  // The petal is drawn pointing up from the origin. SVG applies the rotation first and the shift
  // second, so it turns around the flower's centre. Place 3 is turned by 90 degrees and points
  // right.
  return `${paint.define}<g transform="translate(${MIDDLE} ${MIDDLE}) rotate(${30 * place})">${leaf}</g>`;
}

/** Twelve petals for the prizes around a golden heart. */
function flower(): Picture {
  const heart = gradient('#ffe680', '#ffb52e');
  return {
    width: SIZE,
    height: SIZE,
    layers: [
      disc(MIDDLE, MIDDLE + 14, 296, 'rgba(6, 48, 28, 0.35)'),
      // Neighbouring petals overlap, with the corners on top.
      ...[2, 5, 8, 11, 1, 4, 7, 10, 0, 3, 6, 9].map(petal),
      heart.define,
      disc(MIDDLE, MIDDLE + 9, HEART + 2, 'rgba(91, 18, 56, 0.3)'),
      disc(MIDDLE, MIDDLE, HEART, heart.paint, gold.outline, 9),
      around(28, 131, (x, y) => disc(x, y, 6, 'rgba(217, 127, 18, 0.75)')),
      glow(MIDDLE, MIDDLE - 26, 124, '#ffffff', 0.9),
    ],
    alone: 1.5,
  };
}

/** The background of a prize. */
const plate: Picture = {
  width: 108,
  height: 112,
  layers: [disc(54, 58, 52, 'rgba(91, 18, 56, 0.28)'), disc(54, 54, 50, '#fff4d9', '#8a5527', 4)],
};

/** Highlights the prize that the light has reached. */
const light: Picture = {
  width: 164,
  height: 164,
  layers: [
    glow(82, 82, 82, '#ffffff', 1),
    disc(82, 82, 71, gold.outline),
    disc(82, 82, 67, '#ffffff'),
    disc(82, 82, 59, '#ffd93d'),
  ],
};

/** The stem can be stretched; the leaves are attached to it. */
const stem: Picture = {
  width: 42,
  height: 8,
  layers: [
    box(0, 0, 42, 8, 0, { fill: '#1f6a22' }),
    box(7, 0, 28, 8, 0, { fill: green.lower }),
    box(11, 0, 7, 8, 0, { fill: '#a8ec6a' }),
  ],
};

function leaves(): Picture {
  const leaf =
    shape('M6 0C40 -86 150 -104 214 -66C196 8 90 40 6 0z', green.lower, '#1f6a22', 7) +
    stroke('M22 -8C70 -44 130 -60 180 -58', '#b5ee7c', 7);
  // The same leaf serves both sides: a scale of -1 mirrors it at x 226, the middle of the 452
  // units.
  const side = (turn: number) => `<g transform="translate(226 104) scale(${turn} 1)">${leaf}</g>`;
  return { width: 452, height: 136, layers: [side(1), side(-1)] };
}

/** The luck is shown on its rim, the button on its belly. */
function pot(): Picture {
  const clay = gradient('#f08a50', '#c9562a');
  const edge = '#6e2a0e';
  // The rim follows the body and covers its upper end. Its inner box is inset by 8 on all sides,
  // which matches the body's outline.
  return {
    width: 632,
    height: 372,
    layers: [
      clay.define,
      shape('M40 70H592L548 350Q544 380 516 380H116Q88 380 84 350z', clay.paint, edge, 8),
      box(4, 4, 624, 116, 30, { fill: edge }),
      box(12, 12, 608, 96, 24, { fill: '#f79a62' }),
      box(12, 12, 608, 12, 6, { fill: '#ffc39a', opacity: 0.9 }),
      box(12, 94, 608, 14, 7, { fill: '#c9562a', opacity: 0.6 }),
    ],
    alone: 1.5,
  };
}

/** The meadow at night, behind the flower. */
function night(): Picture {
  const [width, height] = [960, 1600];
  const paint = gradient('#2f8f5b', '#14573a');
  const [x, y] = [width / 2, 620];
  const rays = Array.from({ length: 18 }, (_, i) => {
    // A corner of ray `i`, with `part` as a fraction of its 20 degrees. Each ray uses the first
    // half and leaves the other as a gap. Ray 0 goes from 480 620 to 1780 620 and 1760 846. The
    // length of 1300 exceeds the distance to the farthest corner, about 1091, so no ray ends
    // inside the picture.
    const at = (part: number) => {
      const angle = ((i + part) / 18) * 2 * Math.PI;
      return `${(x + 1300 * Math.cos(angle)).toFixed(0)} ${(y + 1300 * Math.sin(angle)).toFixed(0)}`;
    };
    return `M${x} ${y}L${at(0)}L${at(0.5)}z`;
  }).join('');
  return {
    width,
    height,
    layers: [
      paint.define,
      box(0, 0, width, height, 0, { fill: paint.paint }),
      `<path d="${rays}" fill="#b8f59a" opacity="0.12"/>`,
    ],
    alone: 1,
  };
}

export const wheel: Pictures = {
  'ui/images/season/night': night(),
  'ui/images/season/flower': flower(),
  'ui/images/season/pot': pot(),
  'ui/atlas/dial/plate': plate,
  'ui/atlas/dial/light': light,
  'ui/atlas/dial/stem': stem,
  'ui/atlas/dial/leaves': leaves(),
};
