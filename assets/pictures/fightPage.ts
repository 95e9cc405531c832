import { theme } from '../ui/theme';
import { button, mix, plate, slot } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, glow, gradient, stroke } from './shapes';

const { buttons, panel, cell, garden } = theme;

/** The box in which a chest stands: plain, unlocking, ready. Its lowest 8 units are shadow. */
const chestBox = (face: string, border: string) =>
  plate({ face, border, radius: 26, line: 6, shade: 7, shadow: 8 });

/** The ribbon over a chest's box. */
const ribbon = (colour: keyof typeof buttons) =>
  button(buttons[colour], { height: 44, width: 48, radius: 15 });

/** What grows in the clearing, by its place and size. */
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

/** Light all around a button: stretches. Its rings fade outwards. */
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

/** A tuft of grass that grows, overshoots and comes to rest. */
const growing: Pictures = Object.fromEntries(
  [0.25, 0.55, 0.85, 1.1, 1.15, 1.02, 0.97, 1].map((part, i) => {
    const blade = (x: number, lean: number, high: number) =>
      `M${x} 62Q${x} ${62 - high * part * 0.5} ${x + lean * part} ${62 - high * part}`;
    const blades = blade(24, -14, 34) + blade(40, 2, 52) + blade(56, 14, 36);
    const layers = [stroke(blades, mix(garden.grassLower, '#1f4d16', 0.35), 9)];
    return [`ui/images/grass${i + 1}`, { width: 80, height: 70, layers }];
  }),
);

/** Its lens is clear: what it finds can be seen. */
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
  'ui/atlas/fightMain/trophy': icon('trophy', { size: 190 }),
  'ui/atlas/fightMain/halo': halo('#fff6b0'),
  'ui/atlas/fightMain/clearing': clearing(320),
  'ui/atlas/fightMain/glass': glass,
  // As high as the others with their shadow.
  'ui/atlas/fightBox/bg0': { ...slot(150, 162), height: 170 },
  'ui/atlas/fightBox/bg1': chestBox(cell.face, panel.border),
  'ui/atlas/fightBox/bg2': chestBox('#d3efff', buttons.blue.outline),
  'ui/atlas/fightBox/bg3': chestBox('#ffe38a', buttons.gold.outline),
  'ui/atlas/fightBox/title1': ribbon('green'),
  'ui/atlas/fightBox/title2': ribbon('blue'),
  'ui/atlas/fightBox/title3': ribbon('gold'),
  'ui/atlas/fightBox/month_Card': icon('sun', { back: 'gold', size: 72 }),
  'ui/atlas/fightBox/clock': icon('alarm-clock', { size: 48 }),
};
