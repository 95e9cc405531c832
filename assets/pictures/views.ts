/*
 * Gathers the pictures of many views in one record by path. Fixed tables hold the icons, plates
 * and panels, while the trophy emblems and star rows are generated by loops that fill `trophies`.
 * Those loops have to run before the export at the end, because a spread copies just the entries
 * present at that moment. `arrow` and `dot` are function declarations and therefore hoisted; as
 * constants they could not be called by the table above them.
 */
import { type ButtonColour, type ButtonColours, theme } from '../ui/theme';
import { gift, open } from './boxes';
import { filling, panel, plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';

/** Pictures of single views, by the folder that the view loads. */
const atlases: Pictures = {
  'ui/images/wait': icon('cherry-blossom', { size: 128 }),
  'ui/atlas/login/dice': icon('game-die'),
  'ui/atlas/login/boy': icon('boy', { size: 112 }),
  'ui/atlas/login/girl': icon('girl', { size: 112 }),
  'ui/atlas/mail/mail1': icon('envelope'),
  'ui/atlas/mail/mail2': icon('e-mail', { saturation: 0.4 }),
  'ui/atlas/mail/box1': icon('wrapped-gift'),
  'ui/atlas/mail/box2': open('wrapped-gift', gift),
  'ui/atlas/main/shop': icon('convenience-store'),
  'ui/atlas/main/plant': icon('potted-plant'),
  'ui/atlas/main/battle': icon('crossed-swords', { size: 128 }),
  'ui/atlas/main/activity': icon('ferris-wheel'),
  'ui/atlas/main/friend': icon('people-hugging'),
  'ui/atlas/main/task': icon('scroll'),
  'ui/atlas/main/gift': icon('wrapped-gift'),
  'ui/atlas/main/pass': icon('sports-medal'),
  'ui/atlas/main/mail': icon('envelope'),
  'ui/atlas/main/rank': icon('bar-chart'),
  'ui/atlas/main/teamRank': icon('handshake'),
  'ui/atlas/main/update': icon('scroll'),
  'ui/atlas/main/setting': icon('gear'),
  'ui/atlas/main/notice': icon('megaphone'),
  'ui/atlas/main/chat': icon('speech-balloon'),
  'ui/atlas/main/video': icon('clapper-board'),
  'ui/atlas/setting/0': icon('musical-notes'),
  'ui/atlas/setting/1': icon('speaker-high-volume'),
  'ui/atlas/setting/2': icon('globe-showing-europe-africa'),
  'ui/atlas/setting/4': icon('wrapped-gift'),
  'ui/atlas/setting/6': icon('magic-wand'),
  'ui/atlas/setting/7': icon('clapping-hands'),
  'ui/atlas/plant/point1': dot('#c9a878'),
  'ui/atlas/plant/point2': dot('#6cc63a'),
  'ui/atlas/plant/arrow2': arrow(theme.buttons.green),
  'ui/atlas/plant/bar_fill1': filling(theme.buttons.blue.upper, theme.buttons.blue.lower),
  'ui/atlas/plant/bar_fill2': filling(theme.progress.upper, theme.progress.lower),
  'ui/atlas/plant/lab_bg1': plate({ ...theme.row, radius: 14, line: 3 }),
  'ui/atlas/plant/lab_bg2': plate({ face: '#e4f7d2', border: '#4f9a2a', radius: 14, line: 3 }),
  'ui/atlas/plant/lab_bg3': plate({ face: '#fff0c2', border: '#d97f12', radius: 14, line: 3 }),
  'ui/atlas/fightRecord/fightIcon': icon('crossed-swords'),
  'ui/atlas/fightRecord/rb1': icon('handshake'),
  'ui/atlas/fightRecord/yellowBg': plate({
    face: '#fff0bd',
    border: '#d97f12',
    radius: 26,
    line: 5,
  }),
  'ui/atlas/fightRecord/redBg': plate({ face: '#ffe0d6', border: '#b8523e', radius: 26, line: 5 }),
  'ui/icons/strengthen/plants': icon('potted-plant'),
  'ui/icons/strengthen/chests': icon('toolbox'),
  'ui/icons/strengthen/tasks': icon('scroll'),
  'ui/icons/strengthen/shop': icon('convenience-store'),
  // The destinations of jumps.
  'ui/icons/jump/shop': icon('convenience-store'),
  'ui/icons/jump/plants': icon('potted-plant'),
  'ui/icons/jump/chests': icon('toolbox'),
  'ui/icons/jump/events': icon('calendar'),
  'ui/icons/jump/road': icon('trophy'),
  'ui/icons/jump/gifts': icon('wrapped-gift'),
  'ui/icons/jump/tasks': icon('scroll'),
  // The pages of the battle guide.
  'ui/icons/tips/guide1': icon('potted-plant', { size: 200, mark: 'plus' }),
  'ui/icons/tips/guide2': icon('high-voltage', { size: 200 }),
  'ui/icons/tips/guide3': icon('ogre', { size: 200 }),
  'ui/icons/tips/guide4': icon('red-heart', { size: 200, mark: 'shield' }),
  'ui/icons/tips/guide5': icon('joker', { size: 200 }),
  'ui/atlas/integral/level': icon('star', { size: 300 }),
  'ui/atlas/rank/rankBg': icon('white-circle', { size: 64, tint: '#e0c9a0' }),
  'ui/atlas/rank/rankBg1': icon('1st-place-medal', { size: 72 }),
  'ui/atlas/rank/rankBg2': icon('2nd-place-medal', { size: 72 }),
  'ui/atlas/rank/rankBg3': icon('3rd-place-medal', { size: 72 }),
};

/** Points up: something can be improved. */
function arrow({ upper, lower, outline }: ButtonColours): Picture {
  // Symmetrical around x 20, with the shaft between 12 and 28. Half of the outline's width of 4
  // lies outside the path, so the arrow reaches from 1 to 39 across and down to 38, within the 40
  // units of the picture.
  const form = 'M20 3L37 21H28V36H12V21H3z';
  const line = `stroke="${outline}" stroke-width="4" stroke-linejoin="round"`;
  const head = `<path d="${form}" fill="${lower}" ${line}/>`;
  // The small triangle comes second and lies on the head in the upper colour. It is small enough
  // to stay clear of the outline, so keep a margin when changing either path.
  return { width: 40, height: 40, layers: [head, `<path d="M20 7L30 18H10z" fill="${upper}"/>`] };
}

/**
 * The white ring is centred on the circle's rim: 9 plus half of 3 gives a radius of 10.5, which
 * leaves 1.5 units free on each side of the 24.
 */
function dot(colour: string): Picture {
  const circle = `<circle cx="12" cy="12" r="9" fill="${colour}" stroke="#ffffff" stroke-width="3"/>`;
  return { width: 24, height: 24, layers: [circle] };
}

/** The emblems of the trophy road: five families with five steps each. */
const families: [string, ButtonColour][] = [
  ['seedling', 'blue'],
  ['four-leaf-clover', 'gold'],
  ['sunflower', 'green'],
  ['rose', 'gold'],
  ['crown', 'red'],
];

/**
 * Filled by the two loops below while the module loads. Each emblem is stored under two paths as
 * the same object, so changing it through one path would change the other as well.
 */
const trophies: Pictures = {};
for (const [family, [name, back]] of families.entries()) {
  for (const [step, text] of ['I', 'II', 'III', 'IV', 'V'].entries()) {
    // Runs from 1 to 25. The fourth step of 'sunflower' has family 2 and step 3, so its tier is 2
    // * 5 + 3 + 1 = 14, stored as trophy/10014 and inteIcon/14. The 5 has to equal the number of
    // numerals: with a sixth one, the last tier of a family would be overwritten by the first of
    // the next.
    const tier = family * 5 + step + 1;
    const emblem = icon(name, { back, size: 104, text });
    trophies[`ui/icons/trophy/${10000 + tier}`] = emblem;
    trophies[`ui/icons/inteIcon/${tier}`] = emblem;
  }
}

/** A row of stars for the step within a family. */
function stars(count: number): Picture {
  // The width of one star's cell. The star itself is 38, which leaves a gap of 2 before the next.
  // Three stars start at 0, 40 and 80 in a picture of 120 by 40.
  const size = 40;
  const layers = Array.from({ length: count }, (_, i) => ({
    icon: 'star',
    x: i * size,
    y: 0,
    size: size - 2,
    shadow: 2,
  }));
  return { width: count * size, height: size, layers };
}

// One row for each numeral above; a further step would need its row here too.
for (const count of [1, 2, 3, 4, 5]) trophies[`ui/icons/inteStar/${count}`] = stars(count);

/** The cards of the login days and the battlefield skins. */
const cards: Pictures = {
  'ui/atlas/loginwelfare/di': panel(),
  'ui/atlas/loginwelfare/board1': plate({ ...theme.row, radius: 22, line: 4 }),
  'ui/atlas/loginwelfare/board3': plate({
    face: '#ffe9a6',
    border: '#d97f12',
    radius: 22,
    line: 5,
  }),
};

/**
 * On equal paths the later record would win. At present the three share none, so their order has
 * no effect.
 */
export const views: Pictures = { ...atlases, ...trophies, ...cards };
