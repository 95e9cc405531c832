/*
 * Builds the pictures of items, chests, gems, fragments and attributes, and the light behind items
 * of a quality, as maps from path to picture that are merged into one at the end. Most are single
 * icons, varied by hue or by a small second icon. The groups depend on each other: the evolution
 * chests are looked up among the chests by name, and a gem and its fragment take their hue from
 * the same place in one list. Whatever a group reads has to be built before it.
 */
import { type ButtonColour, type Quality, theme } from '../ui/theme';
import { gift, lid, open, parcel, toolbox } from './boxes';
import { card, mix, rays } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';

/**
 * The folder of the numbered assets and of everything in `chests`. The evolution chests use it
 * again to find their pictures, so both sides have to build their keys from it.
 */
const item = 'ui/icons/item/';

/** The account's currencies and counters, by code. */
const assets: Pictures = {
  [`${item}1`]: icon('gem-stone'),
  [`${item}2`]: icon('coin'),
  [`${item}3`]: icon('joker'),
  [`${item}4`]: icon('trophy'),
  [`${item}5`]: icon('gem-stone', { mark: 'plus' }),
  [`${item}6`]: icon('gem-stone', { mark: 'credit-card' }),
  [`${item}7`]: icon('money-bag'),
  [`${item}8`]: icon('gem-stone', { mark: 'shopping-cart' }),
  [`${item}9`]: icon('crossed-swords', { mark: 'thumbs-up' }),
  [`${item}10`]: icon('crossed-swords', { mark: 'thumbs-down' }),
  [`${item}11`]: icon('trophy', { mark: 'crown' }),
  [`${item}12`]: icon('triangular-flag'),
  [`${item}13`]: icon('potted-plant'),
  [`${item}14`]: icon('fire'),
  [`${item}15`]: icon('crossed-swords'),
  [`${item}16`]: icon('handshake'),
  [`${item}17`]: icon('handshake', { mark: 'crown' }),
  [`${item}18`]: icon('crossed-swords', { mark: 'stopwatch' }),
  [`${item}19`]: icon('handshake', { mark: 'stopwatch' }),
  [`${item}20`]: icon('two-hearts'),
  [`${item}21`]: icon('key'),
  [`${item}22`]: icon('key', { saturation: 0.1 }),
  [`${item}23`]: icon('shooting-star'),
  [`${item}24`]: icon('admission-tickets'),
  [`${item}25`]: icon('coin', { hue: 70 }),
  [`${item}26`]: icon('hammer'),
  [`${item}27`]: icon('military-medal'),
  // The yellow star is the energy of battles.
  [`${item}28`]: icon('glowing-star', { hue: 85 }),
};

/** The chest without its lid, and the lid. */
const opened = (name: string, ...look: Parameters<typeof open>): Pictures => ({
  [`${item}${name}Open`]: open(...look),
  [`${item}${name}Lid`]: lid(...look),
});

/** Chests from the simplest to the finest, closed and open, and their contents. */
/** The card of a plant that isn't determined yet. */
function anyPlant(quality: Quality): Picture {
  // Without a size the card is 92 by 104. Position and size of the question mark are taken from
  // the card, so they follow if that changes.
  const ground = card(theme.qualities[quality]);
  const { width, height } = ground;
  // Renamed so that the mark below can take it as its `colour`.
  const { white: colour, outline } = theme;
  // On a card of 92 by 104 this gives x 46, y 70.72 and a size of 60.32.
  const mark = { text: '?', x: width / 2, y: height * 0.68, size: height * 0.58, colour, outline };
  // Keeps the card's size and border. Layers are painted in order, so the mark has to be the last
  // one to lie in front of the light.
  return { ...ground, layers: [...ground.layers, mark] };
}

/**
 * A closed chest and its `opened` pair repeat the same icon and hue, 200 for the third for
 * example, and have to be changed together, or the chest would change its colour when it opens.
 * `opened` adds two keys for each name, such as `chest1Open` and `chest1Lid`. `evolutionChests`
 * reads the first four chests, closed and open, by these keys and casts the result, so the
 * compiler wouldn't notice a renamed one. `item_bg` is widened to 104, which makes it square.
 */
const chests: Pictures = {
  [`${item}chest1`]: icon('package'),
  [`${item}chest2`]: icon('toolbox'),
  [`${item}chest3`]: icon('toolbox', { hue: 200 }),
  [`${item}chest4`]: icon('wrapped-gift'),
  [`${item}chest5`]: icon('wrapped-gift', { hue: 290 }),
  [`${item}chest6`]: icon('wrapped-gift', { hue: 170 }),
  ...opened('chest1', 'package', parcel),
  ...opened('chest2', 'toolbox', toolbox),
  ...opened('chest3', 'toolbox', toolbox, { hue: 200 }),
  ...opened('chest4', 'wrapped-gift', gift),
  ...opened('chest5', 'wrapped-gift', gift, { hue: 290 }),
  ...opened('chest6', 'wrapped-gift', gift, { hue: 170 }),
  [`${item}chestKey`]: icon('old-key', { hue: 230 }),
  [`${item}stone1`]: icon('rock'),
  [`${item}stone2`]: icon('crystal-ball'),
  [`${item}stone3`]: icon('nazar-amulet'),
  [`${item}stone4`]: icon('glowing-star'),
  ...Object.fromEntries(
    ([1, 2, 3, 4] as Quality[]).map((quality) => [`${item}random${quality}`, anyPlant(quality)]),
  ),
  [`${item}item_bg`]: card({ face: '#ffedc4', outline: theme.cell.border }, { width: 104 }),
};

/** The evolution chests also have a folder of their own. */
const evolutionChests: Pictures = Object.fromEntries(
  [1, 2, 3, 4]
    .flatMap((quality) => [`chest${quality}`, `chest${quality}Open`])
    .map((name) => [`ui/atlas/fossilBox/${name}`, chests[`${item}${name}`] as Picture]),
);

/** For the gems that fragments raise. */
const gemHues = [150, 210, 270, 0, 60, 100];

/** The gems of the nine slots. */
const gems: Pictures = {
  ...Object.fromEntries(
    gemHues.map((hue, i) => [`ui/atlas/gem/gem${i + 1}`, icon('gem-stone', { hue })]),
  ),
  'ui/atlas/gem/gem7': icon('large-orange-diamond'),
  'ui/atlas/gem/gem8': icon('large-blue-diamond'),
  'ui/atlas/gem/gem9': icon('diamond-with-a-dot'),
};

/** Fragments of any gem, and of the first six, each in its gem's colour. */
const fragments: Pictures = {
  'ui/icons/debris/fragment0': icon('puzzle-piece', { mark: 'gem-stone' }),
  ...Object.fromEntries(
    gemHues.map((hue, i) => [
      `ui/icons/debris/fragment${i + 1}`,
      icon('gem-stone', { hue, mark: 'puzzle-piece' }),
    ]),
  ),
};

/** The attributes' symbols, by code. */
const attributes: Pictures = Object.fromEntries(
  Object.entries<[string, ButtonColour]>({
    1: ['crossed-swords', 'red'],
    2: ['red-heart', 'green'],
    3: ['high-voltage', 'gold'],
    4: ['running-shoe', 'blue'],
    16: ['bullseye', 'red'],
    17: ['collision', 'gold'],
    18: ['shield', 'blue'],
    2000: ['magnifying-glass-tilted-left', 'blue'],
    2100: ['seedling', 'green'],
  }).map(([code, [name, back]]) => [`ui/icons/attr/${code}`, icon(name, { back, size: 56 })]),
);

/** The light behind items of a quality. */
const qualities: Pictures = Object.fromEntries(
  ([1, 2, 3, 4] as Quality[]).map((quality) => [
    `ui/icons/common/boxBG${quality}`,
    rays(mix(theme.qualities[quality].face, theme.white, 0.4)),
  ]),
);

/**
 * A later group would replace an equal path of an earlier one, but the groups use different
 * folders or names. The paths also decide when a picture is loaded: `momentOf` in the index puts
 * the whole item folder and `gem4` into the main screen's set, while the others stay in the set of
 * their module. Moving a picture to another folder can therefore change its set.
 */
export const items: Pictures = {
  ...assets,
  ...chests,
  ...evolutionChests,
  ...fragments,
  ...gems,
  ...attributes,
  ...qualities,
};
