import { mix } from './frames';
import type { IconLayer, Picture, Pictures } from './Picture';
import { meadow } from './scenery';
import { box, glow, stroke } from './shapes';

type Point = [x: number, y: number];

/** The colours of a battlefield, and what grows along its paths. */
interface Field {
  upper: string;
  lower: string;
  path: string;
  edge: string;
  /** Behind each cell. */
  cell: string;
  /** For its preview picture. */
  emblems: [string, string, string];
  /** Next to its paths: nothing that could be mistaken for a plant or a monster. */
  decor: [string, string, string];
}

/** By skin number, as used in the rows of the skins. */
const fields: Record<number, Field> = {
  101: {
    ...{ upper: '#83cb72', lower: '#72c250', path: '#e5bd7a', edge: '#9b6a35', cell: '#1f4d16' },
    emblems: ['blossom', 'herb', 'mushroom'],
    decor: ['rock', 'wood', 'rock'],
  },
  102: {
    ...{ upper: '#dff2fb', lower: '#b9dff2', path: '#8fc4e6', edge: '#4a82ad', cell: '#2a5c86' },
    emblems: ['evergreen-tree', 'snowflake', 'ice'],
    decor: ['ice', 'snowflake', 'rock'],
  },
  103: {
    ...{ upper: '#f3d48a', lower: '#e8bd62', path: '#fff0c4', edge: '#b5803a', cell: '#8a5a1a' },
    emblems: ['cactus', 'spiral-shell', 'coconut'],
    decor: ['spiral-shell', 'bone', 'rock'],
  },
  104: {
    ...{ upper: '#e8a850', lower: '#cf7a32', path: '#f0d9ae', edge: '#7a4318', cell: '#5c2408' },
    emblems: ['maple-leaf', 'brown-mushroom', 'chestnut'],
    decor: ['fallen-leaf', 'wood', 'fallen-leaf'],
  },
  105: {
    ...{ upper: '#4c4680', lower: '#37305f', path: '#8f82c9', edge: '#1f1a3d', cell: '#0c0822' },
    emblems: ['ringed-planet', 'gem-stone', 'crescent-moon'],
    decor: ['gem-stone', 'ringed-planet', 'crescent-moon'],
  },
  106: {
    ...{ upper: '#ffc9de', lower: '#f59cc0', path: '#fff3f0', edge: '#b5527e', cell: '#8a2458' },
    emblems: ['cherry-blossom', 'lollipop', 'cupcake'],
    decor: ['candy', 'lollipop', 'cupcake'],
  },
};

/** The upper edge of the lower pictures, where the halves of a versus battle meet. */
const upperHeight = 592;
const lowerHeight = 560;
const cellsFrom = (top: number): Point[] =>
  Array.from({ length: 15 }, (_, i) => [164 + 98 * (i % 5), top + 100 * Math.floor(i / 5)]);
const upperCells = cellsFrom(188);
const lowerCells = cellsFrom(198);

/**
 * Monsters leave a burrow and walk 1420 units to a house. The other player sees their own half
 * below, so this one is rotated by 180 degrees.
 */
const upperWay: Point[] = [
  [660, 110],
  [660, 520],
  [60, 520],
  [60, 110],
];
const lowerWay: Point[] = [
  [60, 498],
  [60, 88],
  [660, 88],
  [660, 498],
];
/** In co-op, the paths meet after 500 units in the middle of the screen and continue together. */
const sharedUpper: Point[] = [
  [60, 92],
  [60, upperHeight],
  [660, upperHeight],
];
const sharedLower: Point[] = [
  [60, 500],
  [60, 0],
  [660, 0],
];

/**
 * Ground with tufts that can be covered by anything, since it grows with the screen and what is on
 * it doesn't.
 */
function ground({ upper, lower }: Field, height: number): Picture {
  const [across, down] = [150, 104];
  let tufts = '';
  for (let row = 0; row * down < height; row++) {
    for (let column = 0; column < 5; column++) {
      const x = 34 + column * across + ((row * 67 + column * 31) % 90);
      const y = 40 + row * down + ((row * 29 + column * 53) % 58);
      tufts += `M${x - 9} ${y}q0 -7 -4 -10M${x} ${y}v-14M${x + 9} ${y}q0 -7 4 -10`;
    }
  }
  const grass = stroke(tufts, mix(lower, '#000000', 0.13), 4);
  return { width: 720, height, layers: [meadow(720, 0, height, upper, lower), grass], alone: 1 };
}

/** The player's own ground ends in tufts, over whatever ground the other side has. */
const FRINGE = 12;

function fringed(picture: Picture): Picture {
  const { width, height, layers } = picture;
  let edge = `M0 ${FRINGE}`;
  for (let x = 0, i = 0; x < width; i++) {
    const wide = 34 + ((i * 23) % 31);
    edge += `q${wide / 2} ${-FRINGE - ((i * 7) % 12)} ${wide} 0`;
    x += wide;
  }
  const clip = `<path d="${edge}V${height}H0z"/>`;
  return { ...picture, layers: [{ group: layers, clip }] };
}

/** A few things where there are no paths, cells or flags. */
const scattered = ({ decor }: Field, places: Point[]): IconLayer[] =>
  places.map(([x, y], i) => {
    const size = 30 + ((i * 17) % 9);
    const icon = decor[i % decor.length] ?? '';
    return { icon, x: x - size / 2, y: y - size / 2, size, shadow: 2, opacity: 0.8 };
  });

/** A path with an edge, marks for its direction, and the cells next to it. */
function line(
  field: Field,
  corners: Point[],
  cells: Point[],
  height: number,
  places: Point[] = [],
): Picture {
  const { path, edge, cell } = field;
  const way = `M${corners.join('L')}`;
  const band = (colour: string, width: number, y = 0) =>
    `<path transform="translate(0 ${y})" d="${way}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"/>`;
  const [start = [0, 0], end = [0, 0]] = [corners[0], corners.at(-1)];
  const layers = [
    ...cells.map(([x, y]) => bed(x, y, cell)),
    ...scattered(field, places),
    `<g opacity="0.18">${band('#000000', 94, 7)}</g>`,
    band(edge, 94),
    band(mix(path, '#ffffff', 0.35), 80),
    band(path, 76, 3),
    marks(corners, mix(path, edge, 0.35)),
    burrow(start, edge),
    { icon: 'house-with-garden', x: end[0] - 44, y: end[1] - 52, size: 88, shadow: 4 },
  ];
  return { width: 720, height, layers, alone: 1.25 };
}

function marks(corners: Point[], colour: string): string {
  const chevrons = corners.slice(1).flatMap(([x, y], i) => {
    const [fromX, fromY] = corners[i] ?? [x, y];
    const length = Math.hypot(x - fromX, y - fromY);
    const turn = (Math.atan2(y - fromY, x - fromX) * 180) / Math.PI;
    const count = Math.floor((length - 80) / 58);
    return Array.from({ length: count + 1 }, (_, n) => {
      const part = (length / 2 + (n - count / 2) * 58) / length;
      const place = `${fromX + (x - fromX) * part} ${fromY + (y - fromY) * part}`;
      return `<path transform="translate(${place}) rotate(${turn})" d="M-5 -8L4 0L-5 8"/>`;
    });
  });
  return `<g fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">${chevrons.join('')}</g>`;
}

function burrow([x, y]: Point, edge: string): string {
  const oval = (rx: number, ry: number, fill: string) =>
    `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;
  return oval(42, 30, mix(edge, '#ffffff', 0.2)) + oval(34, 22, mix(edge, '#000000', 0.7));
}

function bed(x: number, y: number, colour: string): string {
  const size = 86;
  const [left, top] = [x - size / 2, y - size / 2];
  return (
    box(left, top, size, size, 22, { fill: colour, opacity: 0.2 }) +
    box(left, top + 4, size, size - 4, 20, { fill: colour, opacity: 0.08 }) +
    box(left, top, size, size, 22, {
      ...{ fill: 'none', stroke: '#ffffff', line: 4, opacity: 0.5, dash: '12 12' },
    })
  );
}

const underCells: Point[] = [
  [150, 453],
  [412, 452],
  [580, 454],
];
const aboveShared: Point[] = [
  [170, 486],
  [452, 502],
  [664, 470],
  [668, 250],
];
const belowShared: Point[] = [
  [668, 262],
  [238, 98],
  [560, 104],
];

/** Above and below the area that adventure levels use. */
const aroundLevel: Point[] = [
  [96, 150],
  [402, 138],
  [638, 154],
  [110, 1012],
  [500, 1016],
  [632, 1006],
];

const pictures: Pictures = {};
for (const [skin, field] of Object.entries(fields)) {
  const add = (name: string, picture: Picture) => {
    pictures[`fight/maps/${skin}/${name}`] = picture;
  };
  add('up_bg', ground(field, 640));
  add('up_line', line(field, upperWay, upperCells, upperHeight, underCells));
  add('down_bg', fringed(ground({ ...field, upper: field.lower }, 700)));
  add('down_line', line(field, lowerWay, lowerCells, lowerHeight));
  add('share_up_line', line(field, sharedUpper, upperCells, upperHeight, aboveShared));
  add('share_down_line', line(field, sharedLower, lowerCells, lowerHeight, belowShared));
}

/** A whole screen for adventures, whose paths and cells come with the level. */
function wilderness(field: Field): Picture {
  const picture = ground(field, 1280);
  const things = scattered(field, aroundLevel);
  return {
    ...picture,
    layers: [...picture.layers, glow(360, 600, 420, '#ffffff', 0.16), ...things],
  };
}

for (const [i, skin] of [101, 103, 102, 104, 105].entries()) {
  const field = fields[skin];
  if (field) pictures[`fight/riskbgs/ground${i + 1}`] = wilderness(field);
}

/** A corner of the battlefield, for the page where players choose theirs. */
function corner(field: Field): Picture {
  const { path, edge, emblems } = field;
  const way = 'M30 170V92Q30 62 60 62H170';
  const bend = (colour: string, width: number) =>
    `<path d="${way}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
  const icons = [
    [108, 118, 72],
    [52, 26, 38],
    [132, 26, 34],
  ].map(([x = 0, y = 0, size = 0], i): IconLayer => {
    const icon = emblems[i] ?? '';
    return { icon, x: x - size / 2, y: y - size / 2, size, shadow: 4 };
  });
  const group = [meadow(160, 0, 160, field.upper, field.lower), bend(edge, 44), bend(path, 34)];
  const clip = box(4, 4, 152, 152, 28, { fill: '#000000' });
  const rim = box(2, 2, 156, 156, 30, { fill: 'none', stroke: '#ffffff', line: 6 });
  return { width: 160, height: 160, layers: [{ group: [...group, ...icons], clip }, rim] };
}

export const skinIcons: Pictures = Object.fromEntries(
  Object.entries(fields).map(([skin, field]) => [`ui/icons/skin/${skin}`, corner(field)]),
);

/** The backgrounds of all battles, in files of their own: a battle loads only those it shows. */
export const battlefields: Pictures = pictures;
