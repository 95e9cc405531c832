/*
 * Draws what the tutorial shows: the sunflower that speaks to the player, the pointers, and the
 * garden at night. One head, drawn around 0, 0, serves the full figure, the app's icon and the
 * small portrait, each of which moves and scales it. The constants are built while the module
 * loads, and `guide` calls `sunny` and `night` at that time, so the shapes and tables they read
 * have to stand above it. `appIcon` is exported by itself and isn't part of `guide`.
 */
import { face, gasps, laughs } from './faces';
import { mix } from './frames';
import type { Layer, Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

const outline = '#5b3210';

// Sunny

const petals = (from: number, wide: number, long: number, colour: string, turn = 0) =>
  Array.from({ length: 14 }, (_, i) => {
    // Petals are about 25.7 degrees apart. A `turn` of 0.5 shifts a ring by half a step, so that
    // the petals at the back show in the gaps of the ring in front.
    const angle = ((i + turn) * 360) / 14;
    // Each petal is drawn straight above the centre and then rotated around 0, 0. The ring reaches
    // as far as `from` plus `long`: 138 + 66 = 204 for the outermost, which the head's stated
    // radius has to cover.
    return `<ellipse cx="0" cy="${-from}" rx="${wide}" ry="${long}" fill="${colour}" transform="rotate(${angle})"/>`;
  }).join('');

/** Centred on 0, 0, with a radius of 205. */
const head = (mouth: string) =>
  petals(138, 36, 66, '#f59a1b', 0.5) +
  petals(130, 37, 68, '#ffc93a') +
  petals(124, 12, 38, '#ffe27a') +
  `<circle r="108" fill="#8a4a1c"/><circle r="100" cy="-3" fill="#b8692c"/><ellipse cx="0" cy="-52" rx="62" ry="30" fill="#cf8441" opacity="0.7"/>${face(0, -4, 1.75, { mouth, isWide: true })}`;

const leaf = (path: string, vein: string) => shape(path, '#6cc63a') + stroke(vein, '#4e9a2b', 7);
/**
 * The stem begins at 90, inside the head's disc of 108, so that no gap shows below the flower. The
 * thin lighter line lies 6 to the left as a lit side, and the leaves come last to cover the stem.
 */
const body =
  stroke('M0 90Q14 220 0 400', '#4e9a2b', 34) +
  stroke('M-6 90Q8 220 -6 400', '#7ccb45', 12) +
  leaf('M4 270Q-30 170 -150 190Q-130 290 4 290z', 'M0 280Q-60 220 -130 200') +
  leaf('M4 270Q40 170 160 190Q140 290 4 290z', 'M8 280Q70 220 138 202');

/**
 * The head follows the body to hide the top of the stem. Its centre at 240, 215 leaves 10 units
 * above the petals, and the stem ends at 615 of 620. The moods differ only in the mouth, so one
 * can replace the other without a jump.
 */
const sunny = (mouth: string): Picture => ({
  width: 480,
  height: 620,
  layers: [
    { group: [`${body}<g transform="rotate(-5)">${head(mouth)}</g>`], move: 'translate(240 215)' },
  ],
  alone: 1,
});

/** The game's icon in a browser's tab and on a phone's home screen, which rounds its corners. */
export const appIcon: Picture = {
  width: 192,
  height: 192,
  layers: [
    '<rect width="192" height="192" fill="#a9e6ff"/>',
    shape('M0 150Q96 118 192 150V192H0z', '#6cc63a'),
    { group: [head(laughs)], move: 'translate(96 96) scale(0.4)' },
  ],
};

// The pointing hand

const fingers =
  '<rect x="-15" y="-4" width="30" height="92" rx="15"/><rect x="10" y="44" width="27" height="50" rx="13"/><rect x="32" y="50" width="26" height="48" rx="13"/><rect x="53" y="58" width="23" height="44" rx="11"/><path d="M-15 66L-15 100L-2 124Q4 134 16 134H52Q64 134 70 120L76 96V78L-15 60z"/><rect x="-42" y="62" width="26" height="62" rx="13" transform="rotate(-38 -29 93)"/>';
/**
 * The glove draws it twice, first in the outline's colour within the stroked group, then in green
 * on top. It starts at 128, above the palm's lower edge at 134, so that the two overlap.
 */
const cuff = (fill: string) => box(-6, 128, 76, 30, 10, { fill });

/** A gardening glove. Its fingertip is at 74, 44. */
const glove: Picture = {
  width: 206,
  height: 236,
  layers: [
    {
      move: 'translate(74 44) rotate(-20)',
      group: [
        `<g transform="translate(0 8)" opacity="0.28" fill="#2b1606" stroke="#2b1606" stroke-width="14" stroke-linejoin="round">${fingers}</g>`,
        `<g fill="${outline}" stroke="${outline}" stroke-width="13" stroke-linejoin="round">${fingers}${cuff(outline)}</g>`,
        `<g fill="#fffaf0">${fingers}</g>`,
        shape(
          'M-3 94L10 124Q14 131 22 131H48Q60 131 66 119L73 100Q70 112 40 114Q12 114 -3 94z',
          '#f3ddb4',
        ),
        stroke('M12 62V84M35 66V88M56 72V90', '#c9a26a', 5),
        cuff('#6cc63a'),
        box(-1, 132, 66, 8, 4, { fill: '#c3ee93' }),
      ],
    },
  ],
  whole: true,
};

/**
 * Symmetrical around 80, the middle of the picture, with the tip at 80, 128.
 */
const down = 'M56 16H104V68H136L80 128L24 68H56z';
/**
 * The same path three times, from back to front: shadow, dark rim, face. A stroke lies half
 * outside its path, so widths of 20 and 7 leave a rim of 6.5. The shadow's tip ends at 128 + 9 + 9
 * = 146, still inside the picture.
 */
const arrow: Picture = {
  width: 160,
  height: 160,
  layers: [
    `<g stroke-linejoin="round"><path d="${down}" fill="#2b1606" stroke="#2b1606" stroke-width="18" opacity="0.3" transform="translate(0 9)"/><path d="${down}" fill="#a85a10" stroke="#a85a10" stroke-width="20"/><path d="${down}" fill="#ffb52e" stroke="#ffb52e" stroke-width="7"/><path d="M53 13H107V44H53z" fill="#ffd95a"/><path d="M58 18H102" stroke="#fff3c0" stroke-width="7" stroke-linecap="round"/></g>`,
  ],
};

/** A ring of light around what the player should see, which begins 26 inside its edge. */
const ring: Picture = {
  width: 180,
  height: 180,
  layers: [
    ...Array.from({ length: 10 }, (_, i) =>
      box(2.5 * i, 2.5 * i, 180 - 5 * i, 180 - 5 * i, 62 - 2 * i, {
        fill: 'none',
        stroke: '#ffd650',
        line: 3,
        opacity: 0.07 * i,
      }),
    ),
    box(20, 20, 140, 140, 42, { fill: 'none', stroke: '#ffe27a', line: 6 }),
  ],
  border: [70, 70, 70, 70],
};

/** Behind what Sunny says in a battle. */
const tip: Picture = {
  width: 86,
  height: 80,
  layers: [
    box(0, 7, 86, 73, 36, { fill: '#000000', opacity: 0.3 }),
    box(0, 0, 86, 73, 36, { fill: '#fff4d9', stroke: '#8a5527', line: 5 }),
    box(5, 5, 76, 63, 31, { fill: 'none', stroke: '#ffe3a8', line: 4 }),
  ],
  border: [40, 36, 40, 43],
};

/** On the monsters' path. */
const wayMark: Picture = {
  width: 60,
  height: 60,
  layers: [shape('M30 8L52 42L30 33L8 42z', '#ffd95a', '#a85a10', 6)],
};

// The garden at night

const [width, high] = [960, 1600];

/** White, so that they can be tinted. */
const eyes: Picture = {
  width: 64,
  height: 30,
  layers: [
    '<g transform="translate(32 14)"><path d="M-26 -8Q-14 -6 -5 4Q-14 12 -22 6Q-28 0 -26 -8zM26 -8Q14 -6 5 4Q14 12 22 6Q28 0 26 -8z" fill="#ffffff"/><circle cx="-15" cy="3" r="3.600" fill="#2a1036"/><circle cx="15" cy="3" r="3.600" fill="#2a1036"/></g>',
  ],
};

/** It flies in front of the moon. */
const bat: Picture = {
  width: 112,
  height: 112,
  layers: [{ icon: 'bat', x: 0, y: 0, size: 112, tint: '#1d1740' }],
};

/**
 * Centre and radius of each, in the units of the night picture. They stay above the hills, which
 * are drawn later and would cover them.
 */
const stars = [
  [60, 90, 5],
  [150, 190, 3],
  [300, 70, 4],
  [420, 160, 4],
  [90, 340, 4],
  [700, 400, 4],
  [30, 220, 3],
  [900, 60, 4],
  [840, 330, 3],
].map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff6cf"/>`);

function nightFence(): string {
  const [wood, edge] = ['#b9c6ea', '#6377ad'];
  // Runs 10 units past both sides of the picture, so that the rail's ends and their outline are
  // out of sight.
  const rail = (y: number) => box(-10, y, width + 20, 14, 0, { fill: wood, stroke: edge, line: 4 });
  // The last post starts at 18 * 52 = 936 and is cut off by the right edge at 960, so the fence
  // seems to go on. A wider picture needs more posts.
  const posts = Array.from({ length: 19 }, (_, i) => {
    const x = i * 52;
    return shape(`M${x + 6} 710V640L${x + 22} 624L${x + 38} 640V710z`, wood, edge);
  });
  // The posts come last because they stand in front of the rails.
  return rail(654) + rail(684) + posts.join('');
}

/**
 * Only the tops show as bushes: the lower parts merge with the strip of the same colour that
 * `night` draws from 610 on.
 */
const bushes = [
  [60, 570, 66],
  [150, 596, 54],
  [700, 590, 60],
  [790, 550, 78],
  [890, 590, 64],
].map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#2b4674"/>`);

function night(): Picture {
  // The gradient's `define` has to be among the layers, or `paint` would refer to nothing.
  const sky = gradient('#1c2a62', '#3b55a8', '#8a8fd8');
  // The control point lies 50 higher, which lifts the middle of the curve by half of that:
  // `hill(712)` peaks at 687. Everything below is filled down to the picture's end.
  const hill = (y: number, colour: string) =>
    shape(`M0 ${y}Q${width / 2} ${y - 50} ${width} ${y}V${high}H0z`, colour);
  // From back to front. Each hill reaches the bottom, so the hills have to follow from the highest
  // to the lowest. The first one also hides the feet of the fence's middle posts.
  const layers: Layer[] = [
    sky.define,
    box(0, 0, width, 700, 0, { fill: sky.paint }),
    ...stars,
    glow(710, 170, 150, '#fff3c0', 0.6),
    '<circle cx="710" cy="170" r="62" fill="#fff3c0"/><circle cx="692" cy="156" r="12" fill="#f0dc98"/><circle cx="730" cy="186" r="16" fill="#f0dc98"/>',
    shape(`M0 600Q230 510 480 580Q720 500 ${width} 590V900H0z`, '#3a5a8c'),
    ...bushes,
    box(0, 610, width, 110, 0, { fill: '#2b4674' }),
    nightFence(),
    hill(712, '#3f8a63'),
    hill(845, '#347655'),
    hill(1015, '#2b6548'),
  ];
  return { width, height: high, layers, alone: 1 };
}

/**
 * The board covers the top 26 units of the posts, so they seem to be fixed behind it. Its lighter
 * face ends at 202 and the darker board at 216, which looks like a thick lower edge.
 */
const sign: Picture = {
  width: 620,
  height: 370,
  layers: [
    box(150, 190, 44, 176, 6, { fill: '#8a5527', stroke: outline, line: 6 }),
    box(426, 190, 44, 176, 6, { fill: '#8a5527', stroke: outline, line: 6 }),
    box(0, 12, 620, 216, 36, { fill: '#0a141e', opacity: 0.35 }),
    box(0, 0, 620, 216, 36, { fill: mix('#c07c3e', outline, 0.2), stroke: outline, line: 6 }),
    box(6, 6, 608, 196, 30, { fill: '#c07c3e' }),
    box(14, 6, 592, 8, 4, { fill: '#e5ab6c' }),
  ],
  alone: 1,
};

/**
 * One line drawn twice: 28 wide in green, then 16 wide in white, which leaves a rim of 6. The
 * wider line just fits, from 14 - 14 = 0 to 76 + 14 = 90.
 */
const tick: Picture = {
  width: 90,
  height: 80,
  layers: [
    stroke('M14 42L36 64L76 18', '#2f7a1f', 28),
    stroke('M14 42L36 64L76 18', '#ffffff', 16),
  ],
};

/** What new players see before the main garden. */
export const guide: Pictures = {
  'fight/model/sunny': sunny(laughs),
  'fight/model/sunnyGasps': sunny(gasps),
  'ui/guide/head': {
    width: 120,
    height: 120,
    layers: [{ group: [head(laughs)], move: 'translate(60 60) scale(0.285)' }],
  },
  'ui/guide/hand': glove,
  'ui/guide/arrow': arrow,
  'ui/guide/ring': ring,
  'ui/guide/tip': tip,
  'ui/guide/wayMark': wayMark,
  'ui/guide/night': night(),
  'ui/guide/eyes': eyes,
  'ui/guide/bat': bat,
  'ui/guide/sign': sign,
  'ui/guide/tick': tick,
};
