/*
 * Composes the events' page and the pictures placed on it as layered SVG, and lists them under
 * their asset paths. Layers are painted in order, so each list runs from back to front. The
 * background is drawn on a canvas larger than the design, and `page` shifts its front layers into
 * design coordinates, while the layers behind keep those of the canvas. The mountain, the cave and
 * the arena use their own coordinates, starting at their upper left corner. A gradient has two
 * parts: `define` has to be among the layers for `paint` to work as a fill.
 */
import { theme } from '../ui/theme';
import type { Layer, Picture, Pictures } from './Picture';
import { meadow } from './scenery';
import { box, glow, gradient, shape, stroke } from './shapes';

/** The size of page backgrounds: as large as any window shows, around the design's centre. */
export const PAGE = { width: 960, height: 1600 } as const;
/**
 * Half of what the canvas has beyond the design: (960 - 720) / 2 and (1600 - 1280) / 2. Design
 * coordinates thus reach from -120 to 840 and from -160 to 1440.
 */
const toDesign = 'translate(120 160)';

/** A page's background in design coordinates. 0 to 720 and 0 to 1280 are visible everywhere. */
export const page = (behind: Layer[], layers: Layer[]): Picture => ({
  ...PAGE,
  layers: [...behind, { group: layers, move: toDesign }],
  alone: 1,
});

/**
 * `more` is put into the tag as it is, so it has to be complete attributes.
 */
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;

/**
 * A flat shadow on the ground; x and y are its centre. A radius of 150 makes it 33 high above and
 * below that.
 */
const shade = (x: number, y: number, radius: number) =>
  ellipse(x, y, radius, radius * 0.22, '#1f4d16', 'opacity="0.2"');

/** Light radiating from a point in all directions. */
export function rays(x: number, y: number, radius: number, colour: string, count: number): string {
  // A point on the circle, counted in rays from the right and going clockwise. Halves are allowed:
  // with 18 rays, 0.5 is 10 degrees.
  const at = (turn: number) => {
    const angle = (turn / count) * 2 * Math.PI;
    return `${(x + radius * Math.cos(angle)).toFixed(1)} ${(y + radius * Math.sin(angle)).toFixed(1)}`;
  };
  // Each wedge fills the first half of its step, so rays and gaps are equally wide.
  const path = Array.from({ length: count }, (_, i) => `M${x} ${y}L${at(i)}L${at(i + 0.5)}z`);
  // The `#` is cut off because the id is used within `url(#…)`. Colour and radius make up the id,
  // so different bursts in one SVG need to differ in one of them.
  const id = `ray${colour.slice(1)}${radius}`;
  // Nearly opaque over the first fifth of the radius, then fading to nothing at the rim, so that
  // the straight outer edges of the wedges don't show.
  return `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${radius}"><stop offset="0.2" stop-color="${colour}" stop-opacity="0.95"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><path d="${path.join('')}" fill="url(#${id})"/>`;
}

/**
 * One trunk that forks at 360 850 into two branches, mirrored around x = 360. It starts at 1500,
 * below the canvas's end at 1440 in design coordinates, so its round or cut end can't be seen.
 */
const way = 'M360 1500V850M360 850Q120 830 112 640T190 440M360 850Q600 830 608 640T530 440';

/** Plants between the places. */
const growth: Layer[] = [
  { icon: 'cloud', x: 270, y: 190, size: 92, opacity: 0.7 },
  { icon: 'cloud', x: -70, y: 60, size: 110, opacity: 0.7 },
  { icon: 'cloud', x: 640, y: 20, size: 120, opacity: 0.7 },
  shade(90, 1098, 70),
  { icon: 'deciduous-tree', x: 10, y: 940, size: 160 },
  shade(640, 1098, 56),
  { icon: 'evergreen-tree', x: 570, y: 966, size: 136 },
  { icon: 'tulip', x: 190, y: 1050, size: 46 },
  { icon: 'blossom', x: 236, y: 1000, size: 38 },
  { icon: 'blossom', x: 480, y: 1060, size: 40 },
  { icon: 'mushroom', x: 520, y: 1010, size: 46 },
  { icon: 'tulip', x: 656, y: 560, size: 44 },
  { icon: 'blossom', x: 20, y: 620, size: 40 },
  { icon: 'butterfly', x: 336, y: 380, size: 44 },
  // Beyond the usual screen.
  { icon: 'deciduous-tree', x: -110, y: 700, size: 130 },
  { icon: 'evergreen-tree', x: 740, y: 760, size: 120 },
  { icon: 'sunflower', x: 60, y: 1210, size: 60 },
  { icon: 'hibiscus', x: 580, y: 1220, size: 56 },
];

/** The events' page, with one path leading to all places. */
function ground(): Picture {
  const sky = gradient('#8fdcff', '#d6f5ff');
  const { path, pathEdge } = theme.garden;
  // The first list uses canvas coordinates, so the sky and the hills span the full width from 0.
  // In the second, the same way is stroked several times: 66 under 53 leaves an edge of 6.5 on
  // both sides.
  return page(
    [
      sky.define,
      box(0, 0, PAGE.width, 560, 0, { fill: sky.paint }),
      shape('M0 470Q240 380 400 430T700 410T960 430V640H0z', '#8ccf7c'),
      meadow(PAGE.width, 496, PAGE.height, '#a9e17b', '#63b545'),
    ],
    [
      `<g transform="translate(0 8)" opacity="0.2">${stroke(way, '#3d6a25', 66)}</g>`,
      stroke(way, pathEdge, 66),
      stroke(way, path, 53),
      stroke(way, '#efcf93', 28),
      glow(360, 700, 390, '#fff3a0', 1),
      rays(360, 700, 390, '#fffde0', 18),
      ...growth,
    ],
  );
}

/** Leads to the adventure. */
function mountain(): Picture {
  // The near peak overlaps the far one, so the far one is painted first. Both stand on y = 236.
  const near = gradient('#b58ad0', '#7b5aa6');
  const far = gradient('#9a78c4', '#6d5299');
  const edge = '#4b3478';
  // Drawn twice: as a dark band, then as dots. Dashes of 0.1 with round caps become dots 11 wide,
  // and the gap of 20 leaves about 9 free between them.
  const track = 'M190 238C230 210 130 192 166 166S188 130 170 108';
  return {
    width: 320,
    height: 250,
    layers: [
      shade(164, 234, 150),
      far.define,
      shape('M176 236L232 102Q244 80 258 102L316 236z', far.paint, edge, 6),
      shape('M222 126L234 102Q244 84 256 102L268 128L252 120L244 132L234 120z', theme.white),
      near.define,
      shape('M34 236L140 48Q156 24 172 48L274 236z', near.paint, edge, 6),
      shape('M116 97L142 51Q156 31 170 51L196 97L176 84L160 106L142 86z', theme.white),
      { icon: 'evergreen-tree', x: 4, y: 154, size: 84 },
      { icon: 'evergreen-tree', x: 238, y: 146, size: 82 },
      `<g opacity="0.5">${stroke(track, theme.outline, 18)}</g>`,
      `<path d="${track}" fill="none" stroke="#ffe067" stroke-width="11" stroke-linecap="round" stroke-dasharray="0.1 20"/>`,
      { icon: 'triangular-flag', x: 159, y: 0, size: 46 },
    ],
  };
}

/** Leads to the unions' dungeon: a hill with a door made of roots. */
function cave(): Picture {
  // The door is made of two similar outlines. The dark one is 22 smaller at the sides and the top,
  // which leaves a wooden frame of that width.
  const grass = gradient('#7cc653', '#4d9a3c');
  const dark = '#2a1a2e';
  return {
    width: 310,
    height: 250,
    layers: [
      shade(155, 230, 150),
      grass.define,
      shape('M8 234Q10 70 154 54Q298 64 304 234z', grass.paint, '#2f6f2b', 6),
      stroke('M42 168Q58 92 146 76', '#a9e17b', 9),
      shape('M80 236V168Q82 100 156 98Q230 100 232 168V236z', theme.wood.upper, theme.outline, 6),
      shape('M102 236V172Q104 122 156 120Q208 122 210 172V236z', dark, theme.outline, 5),
      glow(156, 188, 60, '#ffb347', 0.55),
      { icon: 'mushroom', x: 20, y: 180, size: 56 },
      { icon: 'seedling', x: 138, y: 8, size: 54 },
    ],
  };
}

/** They blink in the dark of the cave. */
const eyes: Picture = {
  width: 60,
  height: 26,
  layers: [12, 48].flatMap((x) => [
    ellipse(x, 13, 9, 11, '#ffe067'),
    ellipse(x + (x < 30 ? 2 : -2), 15, 4, 4, '#2a1a2e'),
  ]),
};

/**
 * One mast is set up per entry. The angles in `ring` are chosen for seven, so another number would
 * leave the row lopsided.
 */
const flags = ['#f2604f', '#ffd040', '#3aa8f0', '#c07bf2', '#f2604f', '#ffd040', '#3aa8f0'];

/** Hedges around a ring of sand. */
function ring(): Picture {
  // The centre of the hedge's upper rim. The other parts are placed relative to it, so they move
  // together.
  const [x, y] = [230, 190];
  const masts = flags.map((colour, i) => {
    // From 1.06 to 1.942 times π, which is the far half, as y grows downwards. The fourth mast
    // stands almost exactly in the middle.
    const angle = Math.PI * (1.06 + i * 0.147);
    // Slightly inside the hedge's outer rim, so the hedge, painted later, hides the feet: the
    // middle one is at y = 80, the rim there at 78.
    const foot = [x + 192 * Math.cos(angle), y - 6 + 104 * Math.sin(angle)] as const;
    const top = foot[1] - 66;
    const flag = `M${foot[0] + 2} ${top}L${foot[0] + 42} ${top + 14}L${foot[0] + 2} ${top + 28}z`;
    return (
      stroke(`M${foot[0]} ${foot[1]}V${top}`, theme.outline, 7) +
      shape(flag, colour, theme.outline, 4)
    );
  });
  // 4 is left out: its angle would be 0.5 π, the middle of the front. The others are 18 degrees
  // apart along the near half.
  const flowers = [0, 1, 2, 3, 5, 6, 7, 8].map((i) => {
    const angle = Math.PI * (0.1 + i * 0.1);
    // 26 down is about half the height of the hedge's wall, which is 54.
    const at = [x + 198 * Math.cos(angle), y + 26 + 106 * Math.sin(angle)] as const;
    // The remainder is 0, 1 or 2, so the fallback only satisfies the type.
    const colour = ['#ff9cc4', '#ffffff', '#ffd040'][i % 3] ?? '';
    return (
      ellipse(...at, 11, 11, colour, 'stroke="#2c6a2b" stroke-width="3"') +
      ellipse(...at, 4, 4, '#f0a020')
    );
  });
  // The far half of the rim, 54 down, and the near half back: the outline of a low round wall. The
  // radius 208 must match the distance from x everywhere, or the arcs would no longer be exact
  // halves.
  const hedge = `M${x - 208} ${y}A208 112 0 0 1 ${x + 208} ${y}V${y + 54}A208 112 0 0 1 ${x - 208} ${y + 54}z`;
  return {
    width: 460,
    height: 370,
    layers: [
      ellipse(x, y + 72, 216, 100, '#1f4d16', 'opacity="0.25"'),
      ...masts,
      shape(hedge, '#3f8a3a', '#2c6a2b', 6),
      ellipse(x, y, 205, 109, '#6cbd52'),
      ellipse(x, y, 164, 80, '#2c6a2b'),
      ellipse(x, y + 8, 160, 72, '#f3d398'),
      ellipse(x, y + 12, 116, 48, '#fbe3b4'),
      ...flowers,
      { icon: 'crossed-swords', x: x - 76, y: y - 90, size: 152, shadow: 5 },
    ],
  };
}

/** A wooden board on two posts, which stretches between them. */
function sign(): Picture {
  const wood = gradient('#c98343', '#a05d28');
  // Starts at 84, above the board's lower edge at 90. The board is painted later and covers the
  // joint.
  const post = (x: number) =>
    box(x, 84, 18, 28, 4, { fill: theme.wood.lower, stroke: theme.outline, line: 4 });
  // The posts take up 34 to 52 and 108 to 126. Both lie within the outer 66 units of the width, so
  // only the 28 between them stretch and the posts keep their shape.
  return {
    width: 160,
    height: 112,
    border: [66, 40, 66, 44],
    layers: [
      post(34),
      post(108),
      box(0, 7, 160, 88, 22, { fill: '#3a210b', opacity: 0.28 }),
      wood.define,
      box(0, 0, 160, 90, 22, { fill: wood.paint, stroke: theme.outline, line: 5 }),
      box(14, 7, 132, 4, 2, { fill: '#e8ac6c' }),
    ],
  };
}

/** The ground for a prize. */
const disc: Picture = {
  width: 64,
  height: 67,
  layers: [
    ellipse(32, 35, 32, 32, '#3a210b', 'opacity="0.25"'),
    ellipse(32, 31, 29, 29, '#fff8e4', 'stroke="#c8892f" stroke-width="5"'),
  ],
};

/**
 * Has the same canvas and inset as `lostHeart`, so one can take the other's place without a shift.
 */
const heart: Picture = {
  width: 60,
  height: 60,
  layers: [{ icon: 'red-heart', x: 2, y: 2, size: 56 }],
};

const lostHeart: Picture = {
  width: 60,
  height: 60,
  layers: [{ icon: 'broken-heart', x: 2, y: 2, size: 56, saturation: 0, wash: '#e8e8e8' }],
};

/** The events' page with its places. */
export const eventPlaces: Pictures = {
  'ui/images/events/ground': ground(),
  'ui/atlas/activity/mountain': mountain(),
  'ui/atlas/activity/cave': cave(),
  'ui/atlas/activity/eyes': eyes,
  'ui/atlas/activity/arena': ring(),
  'ui/atlas/activity/sign': sign(),
  'ui/atlas/activity/disc': disc,
  'ui/atlas/activity/heart': heart,
  'ui/atlas/activity/lostHeart': lostHeart,
};
