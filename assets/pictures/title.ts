/*
 * Paints the title screen: a garden at sunrise, small props, plants with faces, and the game's
 * name in two languages. Strings for rays, bushes, fences, path and flowers are prepared by
 * helpers, and garden stacks them from the sky to the foreground. Size and sun position are shared
 * constants that several of these helpers rely on. The name is built separately, by nesting groups
 * that add an edge or a movement to the letters.
 */
import { face } from './faces';
import type { Layer, Picture, Pictures, TextLayer } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

const outline = '#5b3210';

// The garden in the morning, with which the game begins

const [width, height] = [960, 1600];
/** Where the sun rises. */
const sun = [480, 850] as const;

function sunRays(): string {
  const [x, y] = sun;
  const count = 18;
  // The farthest corner is about 976 units from the sun, so rays of 1300 end outside the picture.
  const point = (angle: number) =>
    `${(x + 1300 * Math.cos(angle)).toFixed(0)} ${(y + 1300 * Math.sin(angle)).toFixed(0)}`;
  const rays = Array.from({ length: count }, (_, i) => {
    // With 18 rays a new one starts at intervals of 20 degrees, and its light fills the first 10
    // of them.
    const angle = (i * 2 * Math.PI) / count;
    return `M${x} ${y}L${point(angle)}L${point(angle + Math.PI / count)}z`;
  });
  // The centre 480, 850 is written out here in units of the picture and has to move together with
  // sun. The light falls from 75% opacity, 100 units from the sun, to 12% at 1000, just past the
  // farthest corner.
  const fade =
    '<radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="480" cy="850" r="1000"><stop offset="0.1" stop-color="#fffbe0" stop-opacity="0.75"/><stop offset="1" stop-color="#fffbe0" stop-opacity="0.12"/></radialGradient>';
  return `${fade}<path d="${rays.join('')}" fill="url(#rays)"/>`;
}

/**
 * Two clumps, one up to x 280 and one from 696. The circles overlap in one flat colour, so each
 * clump reads as a single outline.
 */
const bushes = [
  [0, 930, 70],
  [80, 950, 56],
  [150, 950, 50],
  [190, 920, 52],
  [236, 952, 44],
  [738, 950, 42],
  [788, 912, 52],
  [850, 950, 56],
  [930, 940, 64],
]
  .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#5fae45"/>`)
  .join('');

function fence(from: number, to: number): string {
  const [wood, edge] = ['#fffdf5', '#d9b98a'];
  const rail = (y: number) => box(from, y, to - from, 14, 0, { fill: wood, stroke: edge, line: 4 });
  let posts = '';
  // Posts are 32 wide and 20 apart. One is drawn as long as its start lies before the end, so the
  // last may stick out: the fence from 796 to 960 has a post from 958 to 990, cut by the picture's
  // edge.
  for (let x = from; x < to; x += 52) {
    posts += shape(`M${x + 6} 1032V962L${x + 22} 946L${x + 38} 962V1032z`, wood, edge);
  }
  // The posts follow the rails and so stand in front of them.
  return rail(976) + rail(1006) + posts;
}

/** From the house to the lower edge, where the player stands. */
const path =
  shape(
    'M640 976Q640 1030 540 1090Q370 1200 290 1600H670Q640 1220 672 1100Q710 1030 700 976z',
    '#9b6a35',
  ) +
  shape(
    'M650 976Q650 1036 548 1098Q384 1204 304 1600H656Q628 1220 662 1096Q698 1036 690 976z',
    '#e5bd7a',
  );

/**
 * The group's origin is the flower's centre. A petal sits 9 units above it and is turned around it
 * in steps of 72 degrees, which makes five. The yellow middle is drawn last, over their inner
 * ends.
 */
const flower = (x: number, y: number, petal: string) =>
  `<g transform="translate(${x} ${y})">${[0, 72, 144, 216, 288].map((turn) => `<circle cy="-9" r="7" fill="${petal}" transform="rotate(${turn})"/>`).join('')}<circle r="6" fill="#ffb52e"/></g>`;
/**
 * The middle blade is 20 high, and the outer two are 14 high and lean 5 units outwards.
 */
const tuft = (x: number, y: number) =>
  stroke(`M${x - 12} ${y}q0 -9 -5 -14M${x} ${y}v-20M${x + 12} ${y}q0 -9 5 -14`, '#57a236', 6);

function garden(): Picture {
  const sky = gradient('#43b4f2', '#6cc8f8', '#9fe2ff', '#fff3c4');
  // The area is filled down to the lower edge of the picture, so a hill hides whatever earlier
  // layers have below its curve.
  const hill = (curve: string, colour: string) => shape(`${curve}V${height}H0z`, colour);
  // The order gives the depth. The ghost reaches down to y 978 and the fence's tips start at 946,
  // so the fence has to follow it to stand in front. The hill from 1026 then hides the feet of the
  // posts, and the path, starting at 976, covers the lowest 10 units of the house.
  const layers: Layer[] = [
    sky.define,
    box(0, 0, width, 900, 0, { fill: sky.paint }),
    sunRays(),
    glow(...sun, 340, '#fff6d0', 0.95),
    hill(`M0 1000Q600 790 ${width} 930`, '#b4e292'),
    hill(`M0 950Q270 830 600 990H${width}`, '#a0d97c'),
    bushes,
    { icon: 'house-with-garden', x: 572, y: 772, size: 214 },
    { icon: 'ghost', x: 250, y: 886, size: 92 },
    fence(-8, 560),
    fence(796, width),
    hill(`M0 1026Q480 950 ${width} 1026`, '#7cc957'),
    hill(`M0 1130Q480 1040 ${width} 1130`, '#6dbd48'),
    path,
    ...[tuft(60, 1300), tuft(180, 1330), tuft(170, 1530), tuft(760, 1330), tuft(800, 1490)],
    ...[tuft(900, 1230), flower(240, 1440, '#ffffff'), flower(230, 1570, '#ffd0e6')],
    ...[flower(724, 1410, '#ffd0e6'), flower(750, 1560, '#ffffff'), flower(60, 1480, '#ffffff')],
    flower(890, 1420, '#ffffff'),
    { icon: 'butterfly', x: 150, y: 846, size: 50 },
    { icon: 'honeybee', x: 534, y: 882, size: 44 },
  ];
  return { width, height, layers, alone: 1 };
}

/** Freshly dug soil. */
const mound: Picture = {
  width: 150,
  height: 60,
  layers: [
    '<ellipse cx="75" cy="48" rx="74" ry="12" fill="#2f6a1c" opacity="0.35"/>',
    shape('M12 46Q16 18 45 16Q75 0 105 16Q134 18 138 46Q75 56 12 46z', '#94602f', outline),
    stroke('M38 30Q54 20 76 20', '#c08a56', 6),
  ],
};

/** Next to something that can be edited. */
const pen: Picture = {
  width: 40,
  height: 40,
  layers: [
    shape(
      'M6 34L8.500 24L26 6.500Q28.500 4 31 6.500L33.500 9Q36 11.500 33.500 14L16 31.500z',
      '#ffb52e',
      '#8a5527',
    ),
  ],
};

/** A plant as it looks when it speaks. */
function withFace(name: string, x: number, y: number, size: number): Picture {
  // Slightly lighter than the icon, whose white petals are grey.
  const plant = { icon: name, x: 5, y: 5, size: 150, wash: '#c4c4c4' };
  // The plant fills 5 to 155 of the 160 units, and the face lies over it, placed in the same
  // units.
  return { width: 160, height: 160, layers: [plant, face(x, y, size)] };
}

// The game's name

const inks = [
  ['#b6f06a', '#4fae2c'],
  ['#ffe27a', '#ff9d1e'],
] as const;

function logo(lines: readonly Pick<TextLayer, 'text' | 'size' | 'y'>[]): Picture {
  const letters = lines.flatMap((line, i): Layer[] => {
    // The first line is green and the second golden. A third line or later ones would fall back to
    // green.
    const ink = gradient(...(inks[i] ?? inks[0]));
    return [ink.define, { ...line, x: 330, colour: ink.paint }];
  });
  const name = { group: letters, edge: { colour: '#ffffff', width: 4 } };
  const framed = { group: [name], edge: { colour: outline, width: 13 } };
  // The framed name is used twice: a copy 9 units lower lies behind the original, so its lower rim
  // gives the letters thickness.
  const depth = { group: [framed], move: 'translate(0 9)' };
  // Turned by 3 degrees anticlockwise around 330, 190, the middle of the picture, so the tilt
  // doesn't shift the name sideways or up.
  return {
    width: 660,
    height: 380,
    layers: [{ group: [depth, framed], move: 'rotate(-3 330 190)' }],
    alone: 1.5,
  };
}

/**
 * The face's position and size suit the icon: x is 80, the middle of the picture, except for the
 * hot pepper, whose face is at 96, 82.
 */
export const title: Pictures = {
  'ui/title/garden': garden(),
  'ui/title/mound': mound,
  'ui/title/pen': pen,
  'ui/title/daisy': withFace('blossom', 80, 64, 0.6),
  'ui/title/cactus': withFace('cactus', 80, 68, 0.62),
  'ui/title/tulip': withFace('tulip', 80, 52, 0.64),
  'ui/title/pepper': withFace('hot-pepper', 96, 82, 0.64),
  'ui/title/en': logo([
    { text: 'Garden', size: 152, y: 168 },
    { text: 'Guard', size: 172, y: 320 },
  ]),
  'ui/title/ch': logo([
    { text: '守护', size: 176, y: 168 },
    { text: '花园', size: 190, y: 334 },
  ]),
};
