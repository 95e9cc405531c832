/*
 * Turns a table of plant looks into the pictures for battles and menus, and adds the type badges
 * and the backgrounds and flashes of the four qualities. A loop over the table looks up each
 * plant's type in the game data and fills three records: ordinary models, evolved forms and other
 * faces. The last two are exported separately, while the models join the badges and quality
 * pictures in the main record. The loops run while the module loads, and that record copies their
 * results, so it has to stay below them.
 */
import { plants as data } from '../data/plants';
import { type ButtonColour, type Quality, theme } from '../ui/theme';
import { type Character, character, evolvedCharacter, otherFaces } from './character';
import { card, mix } from './frames';
import { backing } from './icon';
import type { Picture, Pictures } from './Picture';
import { glow, shape, stroke } from './shapes';

const model = 'fight/model/';

/** The light that flashes on a plant when it shoots. Its face stays visible. */
function muzzle(colour: string): Picture {
  // A star with four long points, centred on (20, 20) like the glow. It is partly transparent so
  // that the plant shows through.
  const rays =
    '<path d="M20 3L22.500 17.500L37 20L22.500 22.500L20 37L17.500 22.500L3 20L17.500 17.500z" fill="#ffffff" opacity="0.65"/>';
  // The glow comes first, so that the white rays lie on top of it.
  return { width: 40, height: 40, layers: [glow(20, 20, 20, colour, 0.75), rays] };
}

/** White hair and a beard for an old pine. */
const snow =
  '<g fill="#ffffff" stroke="#b9d4e6" stroke-width="0.400"><path d="M14.900 6.700L12.800 10.700Q14.500 11.900 16 10.300Q17.500 11.900 19.200 10.700L17.100 6.700Q16 5.100 14.900 6.700z"/><path d="M8.600 21C10.500 18.900 21.500 18.900 23.400 21Q24.600 22.600 24.300 23.900Q21.800 21.600 19.600 23.200Q18 27 16 27Q14 27 12.400 23.200Q10.200 21.600 7.700 23.900Q7.400 22.600 8.600 21z"/></g>';
/**
 * The pale disc is painted over the icon and lies within its area. Its centre has the same x,
 * 13.5, as the face of plant 1032, so the two have to be moved together.
 */
const riceBall = {
  group: [
    { icon: 'rice-ball', x: 2, y: 8, size: 23 },
    '<circle cx="13.500" cy="20" r="6.600" fill="#f4f4f4"/>',
  ],
};
/** For the strawberry: the icon's own seeds would be under its mouth. */
const seeds =
  stroke('M16 23.500V24.500', '#f8312f', 4) +
  stroke(
    'M7.500 13V14M24.500 13V14M10 20.500V21.500M22 20.500V21.500M13.500 24.500V25.500M18.500 24.500V25.500',
    '#ffd95a',
    1.4,
  );

/** The plants by number. */
const characters: Readonly<Record<string, Character>> = {
  1001: { icon: 'blossom', looks: { wash: '#c8c8c8' }, face: [16, 12, 0.95], head: '#ffb02e' },
  1002: { icon: 'cactus', face: [16, 9, 0.95], head: '#86d72f' },
  1003: { icon: 'hot-pepper', face: [20.2, 16, 0.95] },
  1004: { icon: 'mushroom', face: [16, 11.5, 1.25] },
  1005: { icon: 'tulip', face: [16, 12, 1.1] },
  1006: { icon: 'sunflower', face: [16, 12], head: '#b8692c' },
  1007: { icon: 'pineapple', face: [16, 17, 1.15, -10] },
  1008: { icon: 'hibiscus', face: [15, 13, 1.1], head: '#f70a8d' },
  1009: { icon: 'eggplant', face: [11.5, 17.5, 1.1] },
  1010: { icon: 'pea-pod', face: [14.4, 14.6], head: '#86d72f' },
  1011: { icon: 'lotus', face: [16, 14.5, 1.1], head: '#f9c23c' },
  1012: { icon: 'jack-o-lantern', face: [16, 13, 1.2] },
  1013: { icon: 'carrot', face: [15.5, 14, 1.15, 10] },
  1014: { icon: 'garlic', face: [16, 18, 1.3] },
  1015: { icon: 'cherries', face: [8.5, 21.6, 0.88], twin: [23.5, 21.6, 0.88] },
  1016: { icon: 'potato', face: [15.5, 13, 1.3, 10] },
  1017: { icon: 'seedling', looks: { cut: 'M0 0H32V20H0z' }, face: [16, 19, 1.1], head: '#a8693f' },
  1018: { icon: 'grapes', looks: { wash: '#e0c8e8' }, face: [18.5, 16, 1.15] },
  1019: { icon: 'ear-of-corn', face: [18, 12, 0.95, 15] },
  1020: { icon: 'lemon', face: [19, 14.5, 1.35] },
  1021: { icon: 'onion', face: [16, 16, 1.3] },
  1022: { icon: 'herb', face: [16, 14, 0.9], head: '#86d72f' },
  1023: { icon: 'bell-pepper', face: [16, 15, 1.35] },
  // What the magician turns into.
  '1023a': { icon: 'top-hat', face: [16, 11, 1.2] },
  1024: { icon: 'rose', face: [16, 10, 1.05] },
  1025: { icon: 'watermelon', face: [13.4, 14.2, 1.05], head: '#f8312f' },
  1026: { icon: 'strawberry', face: [16, 13.5, 1.1], head: '#f8312f', before: seeds },
  1027: { icon: 'maple-leaf', face: [16, 14, 1.2] },
  1028: { icon: 'coconut', face: [14, 12, 1.2], head: '#f7f1e6' },
  1029: { icon: 'peach', face: [16, 14, 1.4] },
  1030: { icon: 'chestnut', looks: { wash: '#f0bfae' }, face: [16, 14, 1.3] },
  1031: { icon: 'cherry-blossom', face: [16, 14.5, 1.1], head: '#ffd6ee' },
  1032: { icon: 'sheaf-of-rice', face: [13.5, 18.5, 0.95], before: riceBall },
  1033: { icon: 'palm-tree', face: [16, 11], head: '#b5733f' },
  1034: { icon: 'four-leaf-clover', face: [16, 11, 1.2] },
  1035: { icon: 'evergreen-tree', face: [16, 15.5], before: snow },
  1036: { icon: 'bouquet', face: [13, 12], head: '#fff478' },
};

/**
 * Empty until the loop below fills it, like the two exported records that follow.
 */
const models: Pictures = {};
/** Loaded when the first one is shown. */
export const evolvedPlants: Pictures = {};
/** Loaded with the first battle. */
export const plantFaces: Pictures = {};
// Object.entries lists keys that are whole numbers first, in ascending order, so '1023a' comes
// last wherever it stands in the table. Nothing here depends on that order, since each name has
// its own paths.
for (const [name, looks] of Object.entries(characters)) {
  const path = `${model}${name}`;
  // The data is found by position, so its list has to start with plant 1001 and have no gaps.
  // parseInt stops at the first letter: '1023a' gives 1023 and index 22, so the top hat shares the
  // type of plant 1023.
  const plant = data[Number.parseInt(name, 10) - 1001];
  // A plant without an entry in the data is drawn as type 1 instead of failing.
  models[path] = character(looks, plant?.type ?? 1);
  evolvedPlants[`fight/evolved/${name}`] = evolvedCharacter(looks, plant?.type ?? 1);
  // otherFaces() returns a record of its own, so its entries are merged in. It receives the
  // model's path, whereas evolved forms use a separate prefix with the same name.
  Object.assign(plantFaces, otherFaces(path, looks));
}

/** A white symbol that can be distinguished from the others at 18 pixels. */
function badge(back: ButtonColour, draw: (ink: string) => string): Picture {
  // One ink, mixed from the button's outline and lower colour, is passed to the drawing function,
  // so the symbol's edge matches the background behind it.
  const ink = mix(theme.buttons[back].outline, theme.buttons[back].lower, 0.2);
  // The backing has to be the first layer, or it would cover the symbol.
  return { width: 48, height: 48, layers: [backing(48, back), draw(ink)] };
}

/** The badges of the four plant types: a sword, a shield, a leaf and stars. */
const types: Pictures = {
  [`${model}type1`]: badge(
    'red',
    (ink) =>
      shape('M38 9L37 19L22 34L14 26L29 11z', '#ffffff', ink, 3) +
      stroke('M11 24L24 37M16 32L11 37', '#ffffff', 5, ink),
  ),
  [`${model}type2`]: badge('blue', (ink) =>
    shape('M24 8Q30 13 38 13Q39 32 24 40Q9 32 10 13Q18 13 24 8z', '#ffffff', ink, 3),
  ),
  [`${model}type3`]: badge(
    'green',
    (ink) =>
      shape('M38 9Q41 35 21 36Q10 35 11 25Q14 11 38 9z', '#ffffff', ink, 3) +
      stroke('M10 39L27 21', ink, 3.5),
  ),
  [`${model}type4`]: badge('gold', (ink) =>
    shape(
      'M21 9Q23 22 36 25Q23 28 21 41Q19 28 6 25Q19 22 21 9zM36 6Q37 12 43 13Q37 14 36 20Q35 14 29 13Q35 12 36 6z',
      '#ffffff',
      ink,
      3,
    ),
  ),
};

/**
 * Filled by the loop below, before the main record copies it.
 */
const qualities: Pictures = {};
// The cast is needed because TypeScript infers number[] here, which can't index the theme's
// qualities. Each quality gets two pictures, for example bg_1 and bullet_1.
for (const quality of [1, 2, 3, 4] as Quality[]) {
  const { face, outline } = theme.qualities[quality];
  qualities[`${model}bg_${quality}`] = card({ face, outline });
  // The flash is a paler form of the quality's face colour, mixed half and half with white.
  qualities[`${model}bullet_${quality}`] = muzzle(mix(face, '#ffffff', 0.5));
}

/**
 * Spreading copies the entries present at this moment, so anything added to the three records
 * later wouldn't appear here.
 */
export const plants: Pictures = { ...models, ...types, ...qualities };
