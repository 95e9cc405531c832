/*
 * Draws the pictures of the adventure map as layers of SVG and icons. Each ground becomes two
 * chunks that stack into one long landscape, so `way` and the stripes run on past their edges.
 * Where another ground follows, the second chunk ends at its top with a stream, a bridge and the
 * start of that ground; `stream` and `beyond` are shared by the steps that draw this. Stops,
 * stones, clouds and bosses are pictures of their own, and `adventureMap` collects them all by
 * load path.
 */
import { ADVENTURE_ROUNDS, adventurePlan } from '../../src/rules/waves';
import { RiskEData } from '../data/adventure';
import { CHUNK_HEIGHT, type Curve, curveFrom, grounds, PER_CHUNK } from '../data/adventureWay';
import { cast } from '../data/monsters';
import { theme } from '../ui/theme';
import { ellipse, rays } from './eventPlaces';
import { mix } from './frames';
import { icon } from './icon';
import { bosses } from './monsters';
import type { Layer, Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

const WIDTH = 960;
const MIDDLE = WIDTH / 2;
type Ground = (typeof grounds)[number];

interface Look {
  readonly floor: string;
  readonly stripe: string;
  readonly way: string;
  readonly edge: string;
  /** On the left and on the right, from the top down. */
  readonly things: readonly [left: string[], right: string[]];
  /**
   * `growth` has places for four of these; a fifth would land in the top left corner.
   */
  readonly small: readonly string[];
}

const looks: Record<Ground, Look> = {
  meadow: {
    floor: '#8bcf63',
    stripe: '#9bdc70',
    way: theme.garden.path,
    edge: theme.garden.pathEdge,
    things: [
      ['house-with-garden', 'deciduous-tree', 'sunflower', 'evergreen-tree'],
      ['deciduous-tree', 'tulip', 'evergreen-tree', 'mushroom'],
    ],
    small: ['blossom', 'tulip', 'snail', 'butterfly'],
  },
  beach: {
    floor: '#f8dfa0',
    stripe: '#fbe8b4',
    way: '#e2b877',
    edge: '#b07a3c',
    things: [
      ['palm-tree', 'umbrella-on-ground', 'palm-tree', 'crab'],
      ['umbrella-on-ground', 'palm-tree', 'turtle', 'coconut'],
    ],
    small: ['spiral-shell', 'spiral-shell', 'crab', 'rock'],
  },
  snow: {
    floor: '#dff0fa',
    stripe: '#eef8ff',
    way: '#c9d9e8',
    edge: '#7f9dbb',
    things: [
      ['evergreen-tree', 'snowman-without-snow', 'evergreen-tree', 'penguin'],
      ['snowman-without-snow', 'evergreen-tree', 'polar-bear', 'evergreen-tree'],
    ],
    small: ['snowflake', 'rock', 'snowflake', 'penguin'],
  },
  autumn: {
    floor: '#e9b45c',
    stripe: '#f0c274',
    way: '#f2dcae',
    edge: '#94591f',
    things: [
      ['hut', 'jack-o-lantern', 'wood', 'hedgehog'],
      ['wood', 'sheaf-of-rice', 'jack-o-lantern', 'fox'],
    ],
    small: ['maple-leaf', 'fallen-leaf', 'chestnut', 'mushroom'],
  },
  night: {
    floor: '#4a6a9a',
    stripe: '#5475a6',
    way: '#9db2d6',
    edge: '#2c3f66',
    things: [
      ['camping', 'owl', 'evergreen-tree', 'candle'],
      ['evergreen-tree', 'red-paper-lantern', 'wolf', 'evergreen-tree'],
    ],
    small: ['glowing-star', 'bat', 'lotus', 'glowing-star'],
  },
};

/** From the chunk's coordinates (origin in the middle, y up) to the picture's. */
const onPicture = ({ x, y }: Curve[0]) =>
  `${(MIDDLE + x).toFixed(1)} ${(CHUNK_HEIGHT / 2 - y).toFixed(1)}`;

/** The path continues beyond both edges, where the next chunk draws the same. */
const way = Array.from({ length: PER_CHUNK + 2 }, (_, i) => {
  // Only the first curve moves to its start. Every later one continues from where the last ended,
  // so `curveFrom` has to return curves that join. The origin of a chunk becomes x 480 at half its
  // height.
  const [from, ...bend] = curveFrom(i - 1).map(onPicture);
  return `${i === 0 ? `M${from}` : ''}C${bend.join(' ')}`;
}).join('');

function floor(look: Look): string {
  const high = 80;
  let stripes = '';
  // Starts above the picture and ends below it, because each stripe climbs 80 units to the right:
  // y = 80 gives a band from 120 to 200 at the left edge and from 40 to 120 at the right. The
  // pattern repeats every 160 units.
  for (let y = -high; y < CHUNK_HEIGHT + 2 * high; y += 2 * high) {
    stripes += `M0 ${y + 40}L${WIDTH} ${y - 40}v${high}L0 ${y + 40 + high}z`;
  }
  return box(0, 0, WIDTH, CHUNK_HEIGHT, 0, { fill: look.floor }) + shape(stripes, look.stripe);
}

/** Along the path. Big things are at the sides, where every screen has room for half of them. */
function growth({ things, small }: Look, isLast: boolean): Layer[] {
  // The last part needs room at the top for the stream, so its things start lower and each side
  // has one less.
  const top = isLast ? 160 : 20;
  const stands = things.flatMap((names, side) =>
    names.slice(isLast ? 1 : 0).flatMap((icon, i): Layer[] => {
      // Sizes alternate between 118 and 96. The second thing on the right of an ordinary chunk (i
      // = 1, side = 1) is 96 large at x 726 and y 20 + 8 + 156 + 40 = 224, with its shadow at
      // 315.2.
      const size = 118 - 22 * (i % 2);
      const x = side === 0 ? 128 + 14 * (i % 2) : WIDTH - 128 - size - 10 * (i % 2);
      const y = top + 8 + i * 156 + 40 * side;
      const foot = y + size * 0.95;
      return [
        ellipse(x + size / 2, foot, size * 0.46, size * 0.1, '#1f4d16', 'opacity="0.18"'),
        { icon, x, y, size },
      ];
    }),
  );
  // In the last part, the second one would be in the stream.
  const scattered = small.map(
    (icon, i): Layer => ({
      icon,
      x: [300, isLast ? WIDTH : 642, 640, 276][i] ?? 0,
      y: [250, 130, 470, 560][i] ?? 0,
      size: 38,
      turn: 12 * i - 18,
    }),
  );
  // Further out than the stands, at x 8 to 92 and 860 to 944. Of the eight names, the first and
  // the last are dropped. Here the name hides the outer `beyond`, which is the land past the
  // stream.
  const beyond = [...things[1], ...things[0]].slice(1, 7).map(
    (icon, i): Layer => ({
      icon,
      x: i % 2 ? WIDTH - 100 : 8,
      y: top + 20 + 92 * i,
      size: 84,
    }),
  );
  // Later layers cover earlier ones, so the big stands come last.
  return [...beyond, ...scattered, ...stands];
}

/** It crosses the path between the last two stops. */
const stream = 'M-30 144C150 114 300 198 480 166S800 108 990 152';
/**
 * Closes the stream's line above the top edge, which gives the area behind the stream. The corners
 * lie outside the picture, so no side of it shows.
 */
const beyond = `${stream}V-20H-30z`;

/** A stream, with the next landscape behind it. */
function river(next: Look): string {
  const band = (width: number, colour: string) => stroke(stream, colour, width);
  const waves = (dash: string, y: number, width: number) =>
    `<path d="${stream}" transform="translate(0 ${y})" fill="none" stroke="#ffffff" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="${dash}" opacity="0.7"/>`;
  // Each band is 16 units narrower than the one below, which leaves a rim of 8 units on both
  // banks.
  return (
    shape(beyond, next.floor) +
    band(86, '#fff3cf') +
    band(70, '#3fb0e4') +
    band(54, '#6fd3f7') +
    waves('34 60', -9, 5) +
    waves('18 74', 12, 4)
  );
}

/** Planks across the stream, for the path. */
function bridge(): string {
  const [from, , , to] = curveFrom(PER_CHUNK - 2);
  // The y of the curve points up and that of SVG down, hence `from.y - to.y`. A path that climbs
  // 100 units over 100 to the right gives -45 degrees.
  const turn = (Math.atan2(from.y - to.y, to.x - from.x) * 180) / Math.PI;
  // Eight planks at steps of 18 reach from -72 to 71, with gaps of 1 unit. They are 88 long, to
  // cover the 78 wide road.
  const planks = Array.from({ length: 8 }, (_, i) =>
    box(i * 18 - 72, -44, 17, 88, 5, {
      fill: i % 2 ? '#c98343' : '#dd9a58',
      stroke: theme.wood.lower,
      line: 3,
    }),
  );
  const rail = (y: number) =>
    box(-80, y, 164, 15, 7, { fill: '#b8702f', stroke: theme.outline, line: 4 });
  const x = MIDDLE + (from.x + to.x) / 2 - 6;
  return `<g transform="translate(${x} 153) rotate(${turn})">${planks.join('')}${rail(-54)}${rail(39)}</g>`;
}

/**
 * From wide to narrow, so that 7 units of the edge stay visible on each side and a lighter strip
 * runs along the middle.
 */
const road = ({ way: path, edge }: Look) =>
  stroke(way, edge, 78) + stroke(way, path, 64) + stroke(way, mix(path, '#ffffff', 0.25), 36);

function chunk(ground: Ground, part: 1 | 2): Picture {
  const look = looks[ground];
  const next = looks[grounds[grounds.indexOf(ground) + 1] ?? ground];
  // The last ground has no successor and falls back to itself, so neither of its parts gets a
  // stream.
  const isLast = part === 2 && next !== look;
  // The road is drawn in full, then again in the next ground's colours, clipped to the land past
  // the stream. The bridge follows both and covers the change of colour.
  return {
    width: WIDTH,
    height: CHUNK_HEIGHT,
    layers: [
      floor(look),
      ...(isLast ? [river(next)] : []),
      `<g transform="translate(0 9)" opacity="0.2">${stroke(way, '#1f3d16', 78)}</g>`,
      road(look),
      ...(isLast ? [{ group: [road(next)], clip: shape(beyond, '#ffffff') }, bridge()] : []),
      ...growth(look, isLast),
    ],
    alone: 1,
    whole: true,
  };
}

/** A level on the path. */
function stop(face: string, edge: string, size: number): Picture {
  const [radius, high] = [size / 2, size * 0.4];
  // Leaves 3 units above the disc. For size 92, the disc is 73.6 high with its middle at 39.8. The
  // edge colour is drawn twice, 10 units apart, to make the disc look thick.
  const y = high + 3;
  return {
    width: size + 8,
    height: size * 0.8 + 24,
    layers: [
      ellipse(radius + 4, y + 17, radius + 3, high, '#3a210b', 'opacity="0.22"'),
      ellipse(radius + 4, y + 10, radius, high, edge),
      ellipse(radius + 4, y, radius, high, edge),
      ellipse(radius + 4, y, radius - 5, high - 5, mix(face, '#ffffff', 0.55)),
      ellipse(radius + 4, y + 3, radius - 6, high - 7, face),
    ],
  };
}

/** A boss's level: a jagged disc. */
function lair(): Picture {
  const [x, y] = [82, 70];
  const { upper, lower, outline } = theme.buttons.red;
  const star = (radius: number, dy: number) => {
    // Ten teeth: odd points have the full radius and even ones 0.87 of it, so radius 72 alternates
    // with 62.64. The topmost point is a notch.
    const points = Array.from({ length: 20 }, (_, i) => {
      const reach = i % 2 ? radius : radius * 0.87;
      const angle = (i / 20) * 2 * Math.PI - Math.PI / 2;
      return `${x + reach * Math.cos(angle)} ${y + dy + reach * 0.86 * Math.sin(angle)}`;
    });
    return `M${points.join('L')}z`;
  };
  // `replace` changes only the first `/>`, so the shadow's opacity relies on `shape` returning a
  // single self-closing tag.
  return {
    width: 164,
    height: 158,
    layers: [
      shape(star(76, 18), '#3a210b').replace('/>', ' opacity="0.22"/>'),
      shape(star(72, 9), outline, outline, 10),
      shape(star(72, 0), lower, outline, 10),
      ellipse(x, y, 54, 46, upper),
    ],
  };
}

/**
 * Radius 8.5 and half of the 3 wide line make 10, which exactly fills the picture.
 */
const stone = (face: string, edge: string): Picture => ({
  width: 20,
  height: 20,
  layers: [ellipse(10, 10, 8.5, 8.5, face, `stroke="${edge}" stroke-width="3"`)],
});

/** They hide what is still far ahead. */
function clouds(): Picture {
  const white = gradient('#bfe8fc', '#ffffff');
  // One run hangs three puffs, going 370 units left and 12 down. Three runs lead from x 990 to
  // -120, past both sides of the picture.
  const arcs = 'a70 60 0 0 1 -122 12a70 64 0 0 1 -128 -6a66 60 0 0 1 -120 6';
  const edge = `M990 96${arcs}${arcs}${arcs}V-10H990z`;
  return {
    width: WIDTH,
    height: 200,
    layers: [
      white.define,
      `<g transform="translate(0 10)" opacity="0.18">${shape(edge, '#5a5030')}</g>`,
      shape(edge, white.paint),
    ],
    alone: 1,
    whole: true,
  };
}

const light: Picture = {
  width: 400,
  height: 400,
  layers: [rays(200, 200, 200, '#fffbd0', 14), glow(200, 200, 128, '#fff6b0', 0.95)],
};

const chunks = Object.fromEntries(
  grounds.flatMap((ground) =>
    ([1, 2] as const).map((part) => [`ui/images/risk/${ground}${part}`, chunk(ground, part)]),
  ),
);

/** The boss at the end of a stage, as it looks in the battle. */
const bossPictures = Object.fromEntries(
  Object.entries(RiskEData.RiskMainEData ?? {}).flatMap(([level, { is_boss }]) => {
    const boss = adventurePlan(cast, Number(level)).bossOf(ADVENTURE_ROUNDS, Math.random);
    // Hides the outer `looks`: here it is the boss's icon with its settings. Levels without a
    // boss, or whose boss has no entry in `bosses`, get no picture.
    const looks = is_boss && boss && bosses[boss.bid];
    if (!looks) return [];
    return [[`ui/atlas/risk/boss${level}`, icon(looks.icon, { size: 96, ...looks.looks })]];
  }),
);

const { green, gold, grey } = theme.buttons;

export const adventureMap: Pictures = {
  ...chunks,
  ...bossPictures,
  'ui/images/risk/clouds': clouds(),
  'ui/atlas/risk/light': light,
  'ui/atlas/risk/stopDone': stop('#8fdc4a', green.outline, 92),
  'ui/atlas/risk/stopNow': stop('#ffd040', gold.outline, 124),
  'ui/atlas/risk/stopAhead': stop('#dfd9cd', grey.outline, 92),
  'ui/atlas/risk/lair': lair(),
  'ui/atlas/risk/crown': icon('crown', { size: 50 }),
  'ui/atlas/risk/stoneDone': stone('#ffe067', gold.outline),
  'ui/atlas/risk/stoneAhead': stone('#b98a4b', '#a07338'),
};
