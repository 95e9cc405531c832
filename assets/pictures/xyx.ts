/*
 * Composes garden pictures from a painted background and icons standing on it. `thing` places one
 * icon, and `scene` puts sky, meadow and things into one list of layers. The visitors' picture
 * clips that list to round corners, while `card` uses it in full and adds a text in front.
 */
import { theme } from '../ui/theme';
import { icon } from './icon';
import type { Layer, Picture, Pictures } from './Picture';
import { meadow } from './scenery';
import { box, gradient } from './shapes';

const { skyUpper, skyLower, grassUpper, grassLower } = theme.garden;

/**
 * `x` is the middle and `y` the lower edge, so things of different sizes can stand on the same
 * ground. The fox at 366, 176 with size 96 gets its upper left corner at 318, 80.
 */
const thing = (name: string, x: number, y: number, size: number): Layer => ({
  ...{ icon: name, x: x - size / 2, y: y - size, size, shadow: size * 0.035 },
});

/** A piece of the garden with the things in it. */
function scene(width: number, height: number, things: readonly Layer[]): Layer[] {
  const sky = gradient(skyUpper, skyLower);
  // Rounded to a whole unit: 110 for a height of 200. The sky goes one unit further, so that no
  // gap shows where the meadow begins. Things come last, and later ones cover earlier ones.
  const horizon = Math.round(height * 0.55);
  return [
    sky.define,
    box(0, 0, width, horizon + 1, 0, { fill: sky.paint }),
    meadow(width, horizon, height, grassUpper, grassLower),
    ...things,
  ];
}

/** A friend already in the garden, and another one coming in. */
const visitors: Picture = {
  width: 588,
  height: 200,
  layers: [
    {
      clip: box(0, 0, 588, 200, 28, { fill: '#000000' }),
      group: scene(588, 200, [
        thing('deciduous-tree', 66, 158, 112),
        thing('evergreen-tree', 524, 156, 104),
        thing('tulip', 140, 178, 44),
        thing('blossom', 452, 182, 38),
        thing('cat-face', 224, 176, 96),
        thing('fox', 366, 176, 96),
        thing('incoming-envelope', 296, 104, 72),
      ]),
    },
    box(0, 0, 588, 200, 30, { fill: 'none', stroke: theme.panel.border, line: 5 }),
  ],
};

/** The picture on a card that invites friends into the game. */
function card(text: string, things: readonly Layer[]): Picture {
  const words = { text, x: 250, y: 78, size: 54, colour: theme.white, outline: theme.outline };
  return { width: 500, height: 400, layers: [...scene(500, 400, things), words], alone: 1 };
}

export const xyx: Pictures = {
  'ui/atlas/xyx/visitors': visitors,
  'ui/atlas/xyx/collect': icon('sunflower', { size: 190, back: 'green', mark: 'star' }),
  'share/garden': card('Garden Guard', [
    thing('deciduous-tree', 70, 250, 150),
    thing('snail', 410, 320, 130),
    thing('cactus', 130, 380, 130),
    thing('hot-pepper', 250, 370, 130),
    thing('sunflower', 340, 250, 120),
  ]),
  'share/battle': card('Garden Guard', [
    thing('evergreen-tree', 440, 250, 150),
    thing('mushroom', 110, 370, 130),
    thing('crossed-swords', 250, 320, 180),
    thing('tulip', 390, 375, 130),
  ]),
};
