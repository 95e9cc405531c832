import { theme } from '../ui/theme';
import { mix, plate, slot } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

const { buttons, panel, garden, wood } = theme;

/** The box for a chest. Its lowest 5 units are shadow. */
const chestBox = (face: string, border: string) =>
  plate({ face, border, radius: 26, shade: 7, shadow: 5 });

/** On the upper edge of a chest's box. */
const ribbon = (face: string, border: string) => plate({ face, border, radius: 13, line: 3 });

/** The board of the main task, which grows with its text. */
function sign(upper: string, lower: string, edge: string): Picture {
  const wood = gradient(upper, lower);
  return {
    width: 60,
    height: 65,
    layers: [
      wood.define,
      box(0, 5, 60, 60, 18, { fill: '#3a210b', opacity: 0.25 }),
      box(0, 0, 60, 60, 18, { fill: wood.paint, stroke: edge, line: 4 }),
    ],
    border: [22, 22, 22, 27],
  };
}

/** The next reward of the season's road stands on it. */
const stump: Picture = {
  width: 148,
  height: 80,
  layers: [
    '<ellipse cx="74" cy="67" rx="74" ry="11" fill="#2c5a1a" opacity="0.28"/>',
    shape('M18 17L10 63Q74 77 138 63L130 17z', '#a8693a', theme.outline),
    stroke('M40 41v16M80 39v22M112 37v16', theme.wood.lower, 5),
    `<ellipse cx="74" cy="17" rx="57" ry="14" fill="#e8bd86" stroke="${theme.outline}" stroke-width="4"/>`,
    '<ellipse cx="74" cy="17" rx="30" ry="7" fill="none" stroke="#c08a50" stroke-width="3"/>',
  ],
};

/** The plants in the clearing, with position and size. */
const flowers = [
  ['tulip', 62, 92, 56],
  ['mushroom', 206, 70, 52],
  ['blossom', 226, 196, 50],
  ['herb', 70, 214, 50],
  ['four-leaf-clover', 140, 254, 34],
] as const;

/** A round piece of meadow with a wooden rim. */
function clearing(size: number): Picture {
  const grass = gradient(garden.grassUpper, garden.grassLower);
  const layers = [
    grass.define,
    box(0, 10, size, size - 10, size / 2, { fill: '#000000', opacity: 0.25 }),
    box(0, 0, size, size - 10, size / 2, { fill: panel.border }),
    box(10, 10, size - 20, size - 30, size / 2, { fill: mix(garden.grassLower, '#1f4d16', 0.25) }),
    box(10, 18, size - 20, size - 38, size / 2, { fill: grass.paint }),
    glow(size / 2, size * 0.4, size * 0.4, '#ffffff', 0.35),
    ...flowers.map(([name, x, y, side]) => ({ icon: name, x, y, size: side, shadow: 3 })),
  ];
  return { width: size, height: size, layers };
}

/** A stretchable glow all around a button. Its rings fade outwards. */
function halo(colour: string): Picture {
  const [size, rings, step] = [120, 10, 3];
  const layers = Array.from({ length: rings }, (_, i) => {
    const side = size - 2 * i * step;
    return box(i * step, i * step, side, side, 26 + (rings - i) * step, {
      fill: colour,
      opacity: 0.13,
    });
  });
  return { width: size, height: size, layers, border: [58, 58, 58, 58] };
}

/** A tuft of grass that grows, overshoots and settles. */
const growing: Pictures = Object.fromEntries(
  [0.25, 0.55, 0.85, 1.1, 1.15, 1.02, 0.97, 1].map((part, i) => {
    const blade = (x: number, lean: number, high: number) =>
      `M${x} 62Q${x} ${62 - high * part * 0.5} ${x + lean * part} ${62 - high * part}`;
    const blades = blade(24, -14, 34) + blade(40, 2, 52) + blade(56, 14, 36);
    const layers = [stroke(blades, mix(garden.grassLower, '#1f4d16', 0.35), 9)];
    return [`ui/images/grass${i + 1}`, { width: 80, height: 70, layers }];
  }),
);

/** Its lens is clear, so that what it finds is visible. */
const glass: Picture = {
  width: 170,
  height: 170,
  layers: [
    stroke('M112 112L148 148', '#b5703a', 18, theme.outline),
    '<circle cx="72" cy="72" r="54" fill="#d9f4ff" opacity="0.4"/>',
    `<circle cx="72" cy="72" r="54" fill="none" stroke="${theme.outline}" stroke-width="22"/>`,
    `<circle cx="72" cy="72" r="54" fill="none" stroke="${buttons.gold.upper}" stroke-width="12"/>`,
    '<path d="M38 66A36 36 0 0 1 62 39" fill="none" stroke="#ffffff" stroke-width="9" stroke-linecap="round" opacity="0.9"/>',
  ],
};

/** The fight page, its chests, and the search for an opponent. */
export const fightPage: Pictures = {
  ...growing,
  'ui/atlas/fightMain/trophy': icon('trophy', { size: 229 }),
  'ui/atlas/fightMain/stump': stump,
  'ui/atlas/fightMain/sign': sign('#d79a5c', '#b4743a', wood.lower),
  'ui/atlas/fightMain/signDone': sign('#ffe98a', '#ffc43a', buttons.gold.outline),
  'ui/atlas/fightMain/halo': halo('#fff6b0'),
  'ui/atlas/fightMain/clearing': clearing(320),
  'ui/atlas/fightMain/glass': glass,
  // As high as the others with their shadow.
  'ui/atlas/fightBox/bg0': { ...slot(152, 118), height: 123 },
  'ui/atlas/fightBox/bg1': chestBox(panel.face, panel.border),
  'ui/atlas/fightBox/bg3': chestBox('#ffe25e', '#d97f12'),
  'ui/atlas/fightBox/title1': ribbon('#e4f3c8', '#8fb85e'),
  'ui/atlas/fightBox/title2': ribbon(theme.pill, theme.pill),
  'ui/atlas/fightBox/month_Card': icon('sun', { back: 'gold', size: 72 }),
  'ui/atlas/fightBox/clock': icon('stopwatch', { size: 48 }),
};
