import { theme } from '../ui/theme';
import { type GlyphName, glyphs } from './effects/glyphs';
import { shots } from './effects/hits';
import { card, mix, pill, slot } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, glow, shape, stroke } from './shapes';

const { outline } = theme;

/** A plant's shot, flying to the right with a trail of light. */
function shot(glyph: GlyphName, colour: string): Picture {
  const tail = `<path d="M0 20Q14 9 26 10V30Q14 31 0 20z" fill="${mix(colour, '#ffffff', 0.4)}" opacity="0.55"/>`;
  const body = `<g transform="translate(25 20) scale(1.250)">${glyphs[glyph](colour)}</g>`;
  return { width: 40, height: 40, layers: [tail, body], whole: true };
}

const shotPictures: Pictures = Object.fromEntries(
  Object.entries(shots).map(([id, { glyph, colour }]) => [
    `fight/model/shot_${id}`,
    shot(glyph, colour),
  ]),
);

/**
 * A beam to be stretched along its width, which makes its ends pointed. When tinted, white becomes
 * the full colour.
 */
const beam = (width: number, colour: string, opacity: number) =>
  `<path d="M0 12Q3 ${12 - width} 14 ${12 - width}H50Q61 ${12 - width} 64 12Q61 ${12 + width} 50 ${12 + width}H14Q3 ${12 + width} 0 12z" fill="${colour}" opacity="${opacity}"/>`;
const laser: Picture = {
  width: 64,
  height: 24,
  layers: [
    beam(12, '#ffffff', 0.16),
    beam(9, '#ffffff', 0.25),
    beam(6, '#f0f0f0', 0.7),
    beam(3, '#ffffff', 1),
  ],
};

/** Below a plant. */
const shade: Picture = {
  width: 84,
  height: 30,
  layers: ['<ellipse cx="42" cy="15" rx="40" ry="13" fill="#12330c" opacity="0.35"/>'],
};

/** Light from the edges of the screen when a life is lost; stretched to cover it. */
const alarm: Picture = {
  width: 160,
  height: 160,
  layers: Array.from({ length: 12 }, (_, i) =>
    box(i * 5, i * 5, 160 - i * 10, 160 - i * 10, 44, {
      ...{ fill: 'none', stroke: '#ff2a1f', line: 5, opacity: 0.7 * (1 - i / 12) ** 1.6 },
    }),
  ),
  border: [70, 70, 70, 70],
};

/** A piece of path, or of its edge, for levels that define their own paths. */
const way: Picture = {
  width: 80,
  height: 80,
  layers: [box(0, 0, 80, 80, 37, { fill: '#fff' })],
  border: [38, 38, 38, 38],
};

const arrow: Picture = {
  width: 40,
  height: 40,
  layers: [stroke('M14 8L27 20L14 32', mix(theme.garden.path, theme.garden.pathEdge, 0.4), 8)],
};

const burrow: Picture = {
  width: 92,
  height: 68,
  layers: [
    '<ellipse cx="46" cy="34" rx="44" ry="32" fill="#b98a5a"/><ellipse cx="46" cy="34" rx="35" ry="23" fill="#2e1c10"/>',
  ],
};

/** The waves of a weak connection, crossed out. */
const weakLine: Picture = {
  width: 64,
  height: 56,
  layers: [
    stroke('M8 22Q32 2 56 22M17 33Q32 20 47 33', '#ffffff', 7, outline),
    `<circle cx="32" cy="44" r="6" fill="#ffffff" stroke="${outline}" stroke-width="3"/>`,
    stroke('M12 8L52 50', '#f23d34', 7, outline),
  ],
};

/** Small ones represent the monsters on the path. */
const flag = (colour: string, scale = 1): Picture => ({
  width: 26 * scale,
  height: 30 * scale,
  layers: [
    {
      move: `scale(${scale})`,
      group: [
        stroke('M6 4V27', outline, 4),
        shape('M7 4Q14 1 23 6L18 11L23 16Q14 12 7 16z', colour, outline, 2.4),
      ],
    },
  ],
});

const spinner: Picture = {
  width: 96,
  height: 96,
  layers: Array.from({ length: 8 }, (_, i) => {
    const angle = (i * Math.PI) / 4;
    const [x, y] = [48 + Math.cos(angle) * 34, 48 + Math.sin(angle) * 34];
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${4 + i}" fill="#ffffff" opacity="${0.3 + i * 0.1}"/>`;
  }),
};

/** The band behind the game's announcements, stretched across the screen. */
const banner: Picture = {
  width: 80,
  height: 110,
  layers: [
    box(0, 0, 80, 110, 0, { fill: '#33200f', opacity: 0.78 }),
    box(0, 6, 80, 4, 0, { fill: '#ffc23c' }),
    box(0, 100, 80, 4, 0, { fill: '#ffc23c' }),
  ],
  border: [4, 12, 4, 12],
};

/** Plates that replace the quality's while an element affects a plant. */
const element = (face: string, line: string) => card({ face, outline: line });

const pictures: Pictures = {
  ...shotPictures,
  'fight/model/laser': laser,
  'fight/model/shade': shade,
  'fight/model/bg_fire': element('#ff8a4a', '#a8320d'),
  'fight/model/bg_ice': element('#a8ecff', '#3a8fb8'),
  'fight/model/bg_poison': element('#c8ee4a', '#6a8a12'),
  'fight/model/bg_light': element('#fff3a0', '#c79a1a'),
  'ui/atlas/fight/heart': icon('red-heart', { size: 48 }),
  'ui/atlas/fight/heartLost': icon('broken-heart', { size: 48, saturation: 0.2 }),
  'ui/atlas/fight/help': icon('seedling', { size: 48 }),
  'ui/atlas/fight/energy': icon('glowing-star', { size: 72 }),
  'ui/atlas/fight/slot': slot(84, 84, 22, 4),
  'ui/atlas/fight/slotOn': slotOn(),
  'ui/atlas/fight/twin': {
    width: 90,
    height: 90,
    layers: [
      box(3, 3, 84, 84, 22, { fill: '#ffffff', opacity: 0.16 }),
      box(0, 0, 90, 90, 25, { fill: 'none', stroke: '#ffffff', line: 6 }),
    ],
  },
  'ui/atlas/fight/boss': icon('skull-and-crossbones', { size: 72 }),
  'ui/atlas/fight/crown': icon('crown', { size: 64 }),
  'ui/atlas/fight/time': icon('stopwatch', { size: 48 }),
  'ui/atlas/fight/surrender': flag('#ffffff', 2),
  'ui/atlas/fight/emoji': icon('grinning-face', { size: 64 }),
  'ui/atlas/fight/chatOff': icon('muted-speaker', { size: 64 }),
  'ui/atlas/fight/pause': icon('pause-button', { size: 64 }),
  'ui/atlas/fight/trophy': icon('trophy', { size: 64 }),
  'ui/atlas/fight/house': icon('house-with-garden', { size: 88 }),
  'ui/atlas/fight/flagSelf': flag('#4fb7f5'),
  'ui/atlas/fight/flagTarget': flag('#ff5a4f'),
  'ui/atlas/fight/weakLine': weakLine,
  'ui/atlas/fight/spinner': spinner,
  'ui/atlas/fight/alarm': alarm,
  'ui/atlas/fight/banner': banner,
  'ui/atlas/fight/way': way,
  'ui/atlas/fight/arrow': arrow,
  'ui/atlas/fight/burrow': burrow,
  'ui/atlas/fight/pill': pill(theme.pill, 0.8, 22),
};

/** The cell where a dragged plant would merge. */
function slotOn(): Picture {
  return {
    width: 96,
    height: 96,
    layers: [
      glow(48, 48, 48, '#fff6a0', 0.8),
      box(6, 6, 84, 84, 22, { fill: '#fff3a0', opacity: 0.35 }),
      box(6, 6, 84, 84, 22, { fill: 'none', stroke: '#ffffff', line: 5 }),
    ],
  };
}

/** What the battle shows around plants and monsters, on the same page with them. */
export const battle: Pictures = Object.fromEntries(
  Object.entries(pictures).map(([path, picture]) => [path, { ...picture, fineness: 1.5 }]),
);
