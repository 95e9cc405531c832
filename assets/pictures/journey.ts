/*
 * Draws the landscape of the journey twice, at night and at dawn, and the stones and marks that
 * lie on its path. Both landscapes share their geometry, and an `Hour` supplies the colours and
 * the number of lit steps. A few knots are smoothed into one line, `ribbon` turns that line into
 * the path, and `land` stacks everything from the sky to the house. The tables of plants, steps
 * and knots use the same coordinates, so moving the path means moving what lies on or beside it.
 */
import { theme } from '../ui/theme';
import { ellipse, page, rays } from './eventPlaces';
import { mix } from './frames';
import type { IconLayer, Layer, Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

/** The colours of the landscape before the first battle and after it has been won. */
interface Hour {
  /**
   * From top to bottom.
   */
  readonly sky: readonly [string, string, string, string];
  readonly far: string;
  readonly hills: string;
  readonly grass: readonly [string, string];
  readonly way: string;
  /**
   * For the rim of the path and for the steps that aren't lit.
   */
  readonly edge: string;
  /** Darkens the plants. */
  readonly wash?: string;
  /** How many steps on the path are lit. */
  readonly steps: number;
}

/**
 * `land` recognises the night by comparing with this very object, so a copy with other colours
 * would get the sun instead of the moon.
 */
const night: Hour = {
  sky: ['#0f1844', '#16215a', '#3550a4', '#8a8fd8'],
  far: '#3a5a8c',
  hills: '#2b5c6a',
  grass: ['#3f8a63', '#235a42'],
  way: '#a99a8e',
  edge: '#4a4250',
  wash: '#67758c',
  steps: 3,
};

/**
 * Without a `wash`, so the plants keep their own colours.
 */
const dawn: Hour = {
  sky: ['#33438e', '#5a5b9f', '#ee947c', '#ffe0a0'],
  far: '#7d6fa8',
  hills: '#4f8a6a',
  grass: ['#7fc76a', '#4f9d46'],
  way: '#ecc98c',
  edge: '#8a5a30',
  steps: 6,
};

/**
 * The steps use this type too, with a radius in place of the width.
 */
type Knot = readonly [x: number, y: number, width: number];

/** From the hills past both battles to the door of the house, wider towards the viewer. */
const knots: readonly Knot[] = [
  [880, 428, 6],
  [760, 440, 10],
  [640, 452, 14],
  [500, 486, 22],
  [300, 520, 32],
  [188, 600, 46],
  [300, 706, 56],
  [470, 780, 68],
  [400, 884, 76],
  [230, 950, 82],
  [120, 1060, 86],
  [180, 1176, 90],
  [330, 1214, 92],
  [440, 1180, 86],
  [456, 1110, 76],
];
/**
 * Pieces between two neighbouring knots. The 15 knots give 14 * 14 + 1 = 197 points.
 */
const PER_KNOT = 14;

/** A smooth curve through all knots. */
function curve(): Knot[] {
  // Beyond either end the outermost knot is repeated, since the curve needs a neighbour on both
  // sides.
  const at = (i: number) => knots[Math.min(Math.max(i, 0), knots.length - 1)] as Knot;
  const between = (i: number, t: number) => (axis: 0 | 1 | 2) => {
    const [a, b, c, d] = [at(i - 1)[axis], at(i)[axis], at(i + 1)[axis], at(i + 2)[axis]];
    // A Catmull-Rom spline: it passes through `b` at 0 and through `c` at 1, and the outer two
    // only bend it. Halfway between the first two knots x is 827.5, where a straight line would
    // have 820.
    const [square, cube] = [2 * a - 5 * b + 4 * c - d, 3 * b - a - 3 * c + d];
    return (2 * b + (c - a) * t + square * t ** 2 + cube * t ** 3) / 2;
  };
  // The extra point is the last knot itself, with a remainder of 0.
  return Array.from({ length: (knots.length - 1) * PER_KNOT + 1 }, (_, n) => {
    const value = between(Math.floor(n / PER_KNOT), (n % PER_KNOT) / PER_KNOT);
    return [value(0), value(1), value(2)];
  });
}

/**
 * Calculated once, for both hours and for the path as well as its edge.
 */
const line = curve();

/** The path, widened by this much for its edge. */
function ribbon(more: number, colour: string): string {
  const sides = line.map(([x, y, width], i) => {
    // The direction at a point runs from its predecessor to its successor. At the ends the point
    // stands in for the missing one.
    const [ax, ay] = line[Math.max(i - 1, 0)] as Knot;
    const [bx, by] = line[Math.min(i + 1, line.length - 1)] as Knot;
    // The margin grows with the path: for a `more` of 8 it is about 3.2 at a width of 6 and 8.5 at
    // 92. Dividing by the distance makes the next line independent of how far apart the points
    // are, which must not be 0.
    const half = (width / 2 + more * (0.35 + width / 130)) / Math.hypot(bx - ax, by - ay);
    // The direction turned by a quarter, so it points across the path.
    const [dx, dy] = [(ay - by) * half, (bx - ax) * half];
    const point = (way: 1 | -1) => `${(x + way * dx).toFixed(1)} ${(y + way * dy).toFixed(1)}`;
    return [point(1), point(-1)] as const;
  });
  // Down one side and back up the other. Without `reverse` the outline would cross itself.
  const [left, right] = [sides.map(([one]) => one), sides.map(([, other]) => other).reverse()];
  return shape(`M${[...left, ...right].join('L')}z`, colour, colour);
}

/** Footprints in the sand, from the first one on. */
const steps: readonly Knot[] = [
  [430, 498, 5],
  [350, 510, 6],
  [276, 530, 7],
  [232, 676, 10],
  [290, 702, 11],
  [350, 728, 12],
  [424, 868, 13],
  [352, 906, 14],
  [276, 934, 15],
  [196, 972, 16],
  [138, 1032, 17],
  [134, 1108, 17],
  [186, 1176, 18],
  [270, 1208, 18],
  [362, 1208, 18],
];

/**
 * The centre and size of each plant. Later ones are painted over earlier ones.
 */
const growth: readonly (readonly [icon: string, x: number, y: number, size: number])[] = [
  ['deciduous-tree', 52, 506, 140],
  ['evergreen-tree', 672, 560, 150],
  ['tulip', 620, 676, 70],
  ['blossom', 670, 724, 60],
  ['sunflower', 60, 726, 92],
  ['tulip', 132, 776, 58],
  ['deciduous-tree', 60, 858, 130],
  ['mushroom', 206, 842, 60],
  ['deciduous-tree', 668, 910, 130],
  ['mushroom', 420, 604, 58],
  ['blossom', 478, 640, 50],
  // Beyond the usual screen.
  ['evergreen-tree', -66, 620, 150],
  ['deciduous-tree', 790, 760, 140],
  ['evergreen-tree', -60, 1010, 140],
  ['deciduous-tree', 790, 1120, 150],
  ['sunflower', 130, 1350, 92],
  ['tulip', 420, 1370, 70],
  ['blossom', 600, 1340, 64],
];

/** In the light of the house. */
const garden: readonly (readonly [icon: string, x: number, y: number, size: number])[] = [
  ['cactus', 650, 1150, 104],
  ['blossom', 580, 1204, 92],
  ['tulip', 44, 1214, 84],
  ['tulip', 276, 1070, 70],
  ['mushroom', 678, 1236, 76],
];

/**
 * Turns the centre into the corner that an icon layer needs: a tulip of 70 at 620, 676 starts at
 * 585, 641. `looks` comes last so that it can replace the shadow, as the house does with 8 instead
 * of 16.
 */
const plant = (
  [icon, x, y, size]: (typeof growth)[number],
  looks: Partial<IconLayer> = {},
): Layer => ({ icon, x: x - size / 2, y: y - size / 2, size, shadow: size * 0.05, ...looks });

/**
 * The pupils sit a little closer together than the eyes and 2 lower.
 */
const eyes = (x: number, y: number, colour = '#ffd93d') =>
  ellipse(x, y, 44, 26, '#123428', 'opacity="0.75"') +
  [-14, 14]
    .map((dx) => ellipse(x + dx, y, 8, 10, colour) + ellipse(x + dx * 0.86, y + 2, 4, 4, '#20140a'))
    .join('');

const stars = [
  [70, 60, 6],
  [180, 210, 5],
  [300, 40, 5],
  [640, 90, 6],
  [440, 120, 4],
  [40, 260, 5],
  [-70, 130, 5],
  [780, 30, 5],
  [120, -70, 5],
  [480, -90, 6],
].map(([x = 0, y = 0, r = 0]) => {
  // The inner corners lie this far from the centre on both axes, which gives four slim points.
  const s = r * 0.25;
  const path = `M${x} ${y - r}L${x + s} ${y - s}L${x + r} ${y}L${x + s} ${y + s}L${x} ${y + r}L${x - s} ${y + s}L${x - r} ${y}L${x - s} ${y - s}z`;
  return shape(path, '#ffffff');
});

/**
 * The black circle in the mask cuts a piece out of the upper right and leaves a crescent.
 */
const moon = `<mask id="moon"><rect x="470" y="60" width="300" height="300" fill="#fff"/><circle cx="652" cy="206" r="44" fill="#000"/></mask><circle cx="630" cy="220" r="52" fill="#fff3c0" mask="url(#moon)"/>`;
/**
 * The far hills are painted later and hide the lower part, so the sun seems to rise behind them.
 */
const sun = `${rays(560, 400, 460, '#fff3b8', 18)}<circle cx="560" cy="404" r="66" fill="#ffe98a"/>`;

/** Behind the stops of the journey: the landscape between the hills and the house. */
function land(hour: Hour): Picture {
  const { far, hills, way, edge, wash } = hour;
  const isNight = hour === night;
  const sky = gradient(...hour.sky);
  const grass = gradient(...hour.grass);
  // Flattened, since the steps lie on the ground. Those from index `hour.steps` on are only faint.
  const step = ([x, y, r]: Knot, i: number) =>
    i < hour.steps
      ? ellipse(x, y, r, r * 0.62, '#fff6d8')
      : ellipse(x, y, r, r * 0.62, edge, 'opacity="0.35"');
  // One pair of eyes is there at both hours, two more only at night. At dawn the second entry is
  // `false` and has to be filtered out, or the word would end up in the SVG.
  const lurking = [eyes(590, 806), isNight && eyes(82, 636) + eyes(320, 604, '#ff9a6a')];
  return page(
    [],
    [
      sky.define + grass.define,
      box(-120, -160, 960, 700, 0, { fill: sky.paint }),
      { group: stars, opacity: isNight ? 0.95 : 0.5 },
      ...(isNight
        ? [glow(630, 220, 150, '#fff3c0', 0.5), moon]
        : [glow(560, 400, 330, '#fff0a8', 0.95), { group: [sun], opacity: 0.75 }]),
      shape('M-120 400Q-60 440 0 420Q130 330 270 400T540 396T720 372L840 420V560H-120z', far),
      shape('M-120 500L0 470Q180 392 380 456T720 438L840 470V640H-120z', hills),
      shape('M-120 560L0 520Q220 462 420 500T720 492L840 500V1440H-120z', grass.paint),
      ribbon(8, edge) + ribbon(0, way),
      steps.map(step).join(''),
      ...growth.map((each) => plant(each, wash ? { wash } : {})),
      lurking.filter(Boolean).join(''),
      glow(470, 1040, 270, '#ffe27a', isNight ? 0.95 : 0.75),
      plant(['house-with-garden', 470, 1034, 320], { shadow: 8 }),
      ...garden.map((each) => plant(each)),
    ],
  );
}

/** A flat stone on the path, the place of a battle. */
function stop(face: string, edge: string, shine: number): Picture {
  // Four ellipses, each a little higher than the one before, give the stone its thickness. The
  // shadow ends at about 148.5, just inside the height of 150.
  const [x, y, r] = [94, 46, 84];
  return {
    width: 188,
    height: 150,
    layers: [
      ellipse(x, y + r * 0.5, r * 1.12, r * 0.72, '#2a1a08', 'opacity="0.35"'),
      ellipse(x, y + r * 0.34, r, r * 0.74, edge),
      ellipse(x, y + r * 0.2, r - 3, r * 0.74 - 3, face, `stroke="${edge}" stroke-width="6"`),
      ellipse(x, y + r * 0.14, r * 0.76, r * 0.5, '#ffffff', `opacity="${shine}"`),
    ],
  };
}

const { green } = theme.buttons;
/**
 * The dark ellipse lies 4 lower than the face and is as wide as the face with its stroke, 26 + 2 =
 * 28, so it shows only as an edge below.
 */
const tick: Picture = {
  width: 60,
  height: 64,
  layers: [
    ellipse(30, 34, 28, 28, green.outline),
    ellipse(30, 30, 26, 26, green.lower, `stroke="${green.outline}" stroke-width="4"`),
    stroke('M18 30L27 40L43 20', '#ffffff', 8),
  ],
};

/** The way home, past the tutorial's battles. */
export const journey: Pictures = {
  'ui/images/journey/night': land(night),
  'ui/images/journey/dawn': land(dawn),
  'ui/guide/stop/open': stop('#ffe25e', '#d97f12', 0.5),
  'ui/guide/stop/passed': stop('#d9e7c4', '#4f8a3a', 0.25),
  'ui/guide/stop/closed': stop('#5d6f8f', '#2b3a5c', 0.25),
  'ui/guide/stop/step': {
    width: 28,
    height: 18,
    layers: [ellipse(14, 9, 13, 8, mix('#fff6d8', '#ffffff', 0.3))],
  },
  'ui/guide/stop/tick': tick,
};
