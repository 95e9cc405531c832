import { mix } from './frames';
import type { IconLayer, Picture, Pictures } from './Picture';
import { meadow } from './scenery';
import { box, glow } from './shapes';

type Point = [x: number, y: number];

/** One battlefield's colours, and what grows beside its paths. */
interface Field {
  upper: string;
  lower: string;
  path: string;
  edge: string;
  /** Behind each cell. */
  cell: string;
  decor: string[];
  looks?: Partial<IconLayer>;
}

/** By skin, as the rows of the skins name them. */
const fields: Record<number, Field> = {
  101: {
    ...{ upper: '#83cb72', lower: '#72c250', path: '#e5bd7a', edge: '#9b6a35', cell: '#1f4d16' },
    decor: ['blossom', 'herb', 'mushroom', 'tulip', 'four-leaf-clover'],
  },
  102: {
    ...{ upper: '#dff2fb', lower: '#b9dff2', path: '#8fc4e6', edge: '#4a82ad', cell: '#2a5c86' },
    decor: ['evergreen-tree', 'snowflake', 'ice', 'snowman', 'snowflake'],
  },
  103: {
    ...{ upper: '#f3d48a', lower: '#e8bd62', path: '#fff0c4', edge: '#b5803a', cell: '#8a5a1a' },
    decor: ['cactus', 'spiral-shell', 'coconut', 'rock', 'cactus'],
  },
  104: {
    ...{ upper: '#e8a850', lower: '#cf7a32', path: '#f0d9ae', edge: '#7a4318', cell: '#5c2408' },
    decor: ['maple-leaf', 'brown-mushroom', 'chestnut', 'fallen-leaf', 'jack-o-lantern'],
  },
  105: {
    ...{ upper: '#4c4680', lower: '#37305f', path: '#8f82c9', edge: '#1f1a3d', cell: '#0c0822' },
    decor: ['ringed-planet', 'gem-stone', 'crescent-moon', 'star', 'comet'],
  },
  106: {
    ...{ upper: '#ffc9de', lower: '#f59cc0', path: '#fff3f0', edge: '#b5527e', cell: '#8a2458' },
    decor: ['cherry-blossom', 'lollipop', 'cupcake', 'cherry-blossom', 'candy'],
  },
};

/** Where both halves of a versus battle meet lies the upper edge of the lower pictures. */
const upperHeight = 592;
const lowerHeight = 560;
const cellsFrom = (top: number): Point[] =>
  Array.from({ length: 15 }, (_, i) => [164 + 98 * (i % 5), top + 100 * Math.floor(i / 5)]);
const upperCells = cellsFrom(188);
const lowerCells = cellsFrom(198);

/**
 * Monsters come out of a burrow and walk 1420 units to a house. The other side sees its own half
 * below, so that here it is turned by half a circle.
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
/** In co-op both ways meet after 500 units in the middle of the screen and go on together. */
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

/** Ground with a few plants where neither path nor cells lie. */
function ground({ upper, lower, decor, looks }: Field, height: number, places: Point[]): Picture {
  const icons = places.map(([x, y], i): IconLayer => {
    const size = 34 + ((i * 17) % 14);
    const icon = decor[i % decor.length] ?? '';
    return { icon, x: x - size / 2, y: y - size / 2, size, shadow: 2, opacity: 0.55, ...looks };
  });
  return {
    width: 720,
    height,
    layers: [meadow(720, 0, height, upper, lower), ...icons],
    alone: 1,
  };
}

/** A way with an edge, marks that show where it leads, and the cells beside it. */
function line(field: Field, corners: Point[], cells: Point[], height: number): Picture {
  const { path, edge, cell } = field;
  const way = `M${corners.join('L')}`;
  const stroke = (colour: string, width: number, y = 0) =>
    `<path transform="translate(0 ${y})" d="${way}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"/>`;
  const [start = [0, 0], end = [0, 0]] = [corners[0], corners.at(-1)];
  const layers = [
    ...cells.map(([x, y]) => bed(x, y, cell)),
    `<g opacity="0.18">${stroke('#000000', 94, 7)}</g>`,
    stroke(edge, 94),
    stroke(mix(path, '#ffffff', 0.35), 80),
    stroke(path, 76, 3),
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

const upperPlaces: Point[] = [
  ...([
    [140, 44],
    [216, 104],
    [300, 52],
    [420, 96],
    [500, 40],
    [584, 100],
  ] as Point[]),
  ...([
    [150, 452],
    [360, 448],
    [572, 452],
  ] as Point[]),
];
const lowerPlaces: Point[] = [
  ...([
    [30, 20],
    [186, 18],
    [352, 20],
    [540, 18],
    [694, 20],
  ] as Point[]),
  ...([
    [146, 476],
    [580, 476],
    [200, 520],
    [524, 524],
  ] as Point[]),
];

const pictures: Pictures = {};
for (const [skin, field] of Object.entries(fields)) {
  const add = (name: string, picture: Picture) => {
    pictures[`fight/maps/${skin}/${name}`] = picture;
  };
  // Its lowest part lies beside the lower picture's upper edge.
  add(
    'up_bg',
    ground(
      field,
      640,
      upperPlaces.map(([x, y]): Point => [x, y + 48]),
    ),
  );
  add('up_line', line(field, upperWay, upperCells, upperHeight));
  add('down_bg', ground({ ...field, upper: field.lower }, 700, lowerPlaces));
  add('down_line', line(field, lowerWay, lowerCells, lowerHeight));
  add('share_up_line', line(field, sharedUpper, upperCells, upperHeight));
  add('share_down_line', line(field, sharedLower, lowerCells, lowerHeight));
}

/** A whole screen for adventures, whose paths and cells come with the level. */
function wilderness(field: Field): Picture {
  const places: Point[] = [
    ...([
      [60, 150],
      [660, 210],
      [50, 420],
      [676, 560],
      [44, 760],
      [670, 880],
    ] as Point[]),
    ...([
      [90, 1060],
      [620, 1090],
      [360, 1120],
      [340, 130],
    ] as Point[]),
  ];
  const picture = ground(field, 1280, places);
  return { ...picture, layers: [...picture.layers, glow(360, 600, 420, '#ffffff', 0.16)] };
}

for (const [i, skin] of [101, 103, 102, 104, 105].entries()) {
  const field = fields[skin];
  if (field) pictures[`fight/riskbgs/ground${i + 1}`] = wilderness(field);
}

/** A corner of the battlefield, for the pages where players choose theirs. */
function corner(field: Field): Picture {
  const { path, edge, decor, looks } = field;
  const way = 'M30 170V92Q30 62 60 62H170';
  const bend = (colour: string, width: number) =>
    `<path d="${way}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
  const icons = [
    [108, 118, 72],
    [52, 26, 38],
    [132, 26, 34],
  ].map(([x = 0, y = 0, size = 0], i): IconLayer => {
    const icon = decor[i] ?? '';
    return { icon, x: x - size / 2, y: y - size / 2, size, shadow: 4, ...looks };
  });
  const group = [meadow(160, 0, 160, field.upper, field.lower), bend(edge, 44), bend(path, 34)];
  const clip = box(4, 4, 152, 152, 28, { fill: '#000000' });
  const rim = box(2, 2, 156, 156, 30, { fill: 'none', stroke: '#ffffff', line: 6 });
  return { width: 160, height: 160, layers: [{ group: [...group, ...icons], clip }, rim] };
}

export const skinIcons: Pictures = Object.fromEntries(
  Object.entries(fields).map(([skin, field]) => [`ui/icons/skin/${skin}`, corner(field)]),
);

/** The grounds of all battles. Each is a file of its own: a battle loads those that it shows. */
export const battlefields: Pictures = pictures;
