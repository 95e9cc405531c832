/*
 * Draws the looping effects that mark a unit's state, such as flames, a bubble or circling stars,
 * as SVG text for a time t. The table at the end binds effect numbers to a picture size, a frame
 * count, a rate and a draw function. framePictures calls draw with t = i / frames, so t = 1 is not
 * drawn and t = 0 follows the last frame. To loop without a visible jump, a drawing has to be back
 * at its start after one unit of t, or hide the jump. Coordinates are relative to the picture's
 * centre, and y grows downwards.
 */
import type { Layer } from '../Picture';
import { shape, stroke } from '../shapes';
import type { Animation, Animations } from './Animation';
import { type GlyphName, glyphs } from './glyphs';
import { at, swell } from './motion';

/** Effects that stay on units for a while. All of them loop. */
const loop = (
  size: Animation['size'],
  frames: number,
  rate: number,
  draw: (t: number) => string,
): Animation => ({ size, frames, rate, loops: true, draw: (t): Layer[] => [draw(t)] });

interface Rising {
  count?: number;
  /** Half the width of the area they rise in. */
  wide?: number;
  /**
   * The whole way, centred on the origin: 60 leads from y = 30 up to y = -30.
   */
  high?: number;
  /**
   * The largest scale, which a piece has in the middle part of its way.
   */
  size?: number;
  /** 1 makes them sink. */
  sinks?: boolean;
}

/** Small shapes rise one after the other, fading in and out. */
export const rising =
  (glyph: GlyphName, colour: string, options: Rising = {}) =>
  (t: number): string => {
    const { count = 4, wide = 26, high = 60, size = 0.9, sinks } = options;
    const drawn = glyphs[glyph](colour);
    // Even pieces go to the left and odd ones to the right, at 1.3 times wide: 26 puts them at
    // 33.8 from the middle, give or take a sway of 3.
    return Array.from({ length: count }, (_, i) => {
      // Pieces are spread evenly over the cycle: of four at t = 0.5, the parts are 0.5, 0.75, 0
      // and 0.25. The jump from the end back to the start stays hidden, because swell is 0 there
      // and `at` draws nothing at such a small scale.
      const part = (t + i / count) % 1;
      // Next to the face, which must stay visible.
      const x = (i % 2 ? wide : -wide) * 1.3 + Math.sin(part * 6 + i) * 3;
      const y = high * (sinks ? part - 0.5 : 0.5 - part);
      // The fading is done by scale, not opacity. Full size is reached where swell exceeds 2/3,
      // from about 0.23 to 0.77 of the way.
      return at(x, y, size * Math.min(1, swell(part) * 1.5), 0, drawn);
    }).join('');
  };

/** Small shapes circle around the head; those behind it are smaller. */
const circling =
  (glyph: GlyphName, colour: string, { count = 3, y = -30, wide = 28, size = 0.9 } = {}) =>
  (t: number): string =>
    Array.from({ length: count }, (_, i) => {
      // In one loop a piece moves only as far as the next one's place, a third of the circle for
      // three. As all look the same, the loop still closes.
      const angle = ((t / count + i / count) % 1) * Math.PI * 2;
      // From 0.5 at the back, where the sine is -1 and the piece is highest, to 1 at the front.
      const near = 0.75 + 0.25 * Math.sin(angle);
      // `near` is kept for the sort below: SVG paints in order, so the farthest pieces must come
      // first for the nearer ones to cover them.
      return {
        near,
        drawn: at(
          Math.cos(angle) * wide,
          y + Math.sin(angle) * 8,
          size * near,
          0,
          glyphs[glyph](colour),
        ),
      };
    })
      .sort((a, b) => a.near - b.near)
      .map(({ drawn }) => drawn)
      .join('');

const flames = (t: number): string =>
  [-22, -8, 8, 22]
    .map((x, i) => {
      // Between 0.55 and 1.15. The offset per flame keeps them from flickering in step.
      const lick = 0.85 + 0.3 * Math.sin((t + i * 0.3) * Math.PI * 2);
      // The inner shift is applied before the scale, so the glyph's y = 10 stays fixed at 34 or 28
      // while the flame stretches. Odd flames are larger, more orange and stand 6 higher.
      return `<g transform="translate(${x} ${34 - (i % 2) * 6}) scale(${1.1 + (i % 2) * 0.3} ${(1.3 * lick + (i % 2) * 0.5).toFixed(2)}) translate(0 -10)">${glyphs.flame(i % 2 ? '#ff8a1f' : '#ff4d1a')}</g>`;
    })
    .join('');

const bubble = (t: number): string => {
  // At most 45.5, so that with half its line the circle stays within the 49 units from the centre
  // to the edge of effect 12007.
  const r = 44 + Math.sin(t * Math.PI * 2) * 1.5;
  return `<circle r="${r}" fill="#8fe0ff" opacity="0.28"/><circle r="${r}" fill="none" stroke="#ffffff" stroke-width="3.500" opacity="0.9"/><path transform="rotate(${Math.sin(t * Math.PI * 2) * 8})" d="M-30 -16Q-24 -31 -8 -33" fill="none" stroke="#ffffff" stroke-width="6" stroke-linecap="round"/>`;
};

const iceBlock = (t: number): string => {
  // At t = 0 the streak lies wholly left of the block and is clipped away, so each pass begins
  // without a gleam.
  const gleam = -40 + t * 80;
  const block = 'M-30 -26L-10 -38L22 -34L36 -12L34 26L12 38L-24 36L-38 12z';
  return `<path d="${block}" fill="#9fe6ff" opacity="0.5" stroke="#ffffff" stroke-width="4" stroke-linejoin="round"/><clipPath id="ice"><path d="${block}"/></clipPath><g clip-path="url(#ice)"><path d="M${gleam} -44l14 0l-26 88l-14 0z" fill="#ffffff" opacity="0.55"/></g>`;
};

const ringBelow = (colour: string) => (t: number) => {
  // The ring widens from 30 to 40 while its line thins from 7 towards 1. The jump back looks like
  // a new wave.
  const r = 30 + 10 * t;
  return `<ellipse cy="32" rx="${r}" ry="${r * 0.36}" fill="none" stroke="${colour}" stroke-width="${6 * (1 - t) + 1}" opacity="${1 - t * 0.8}"/>`;
};

const cracks = (t: number): string => {
  const line = 'M-6 -34L4 -18L-8 -6L8 8L-4 22L4 34M4 -18L20 -22M8 8L24 16M-8 -6L-24 -2';
  // From 0.1 to 1: the green core pulses, while the dark line beneath it stays.
  const glow = 0.55 + 0.45 * Math.sin(t * Math.PI * 2);
  return `<path d="${line}" fill="none" stroke="#33200f" stroke-width="6" stroke-linejoin="round" stroke-linecap="round"/><path d="${line}" fill="none" stroke="#7dffb0" stroke-width="2.600" stroke-linejoin="round" stroke-linecap="round" opacity="${glow}"/>`;
};

/** Whatever binds a plant hangs from its cell's upper corners, leaving the middle free. */
const corners = (drawn: string) => `${drawn}<g transform="scale(-1 1)">${drawn}</g>`;
/**
 * Only the left half; `corners` adds its mirror image. The last thread ends at x = 0, where it
 * meets its reflection and becomes one sagging line.
 */
const WEB =
  'M-44 44V-44H-5M-44 -44L-11 -25L-44 -44L-25 -11M-44 -5V-44M-27 -44Q-31 -40 -29 -35Q-34 -34 -35 -29Q-40 -31 -44 -27M-14 -44Q-19 -37 -17 -29Q-26 -26 -29 -17Q-37 -19 -44 -14M-44 40Q-20 47 0 47';

const web = (t: number): string => {
  const width = 3 + 0.5 * Math.sin(t * Math.PI * 2);
  return corners(stroke(WEB, '#4a3a60', width + 3) + stroke(WEB, '#ffffff', width));
};

const inked = (t: number): string => {
  // The lower ends of three drips, each moving 4 up and down. The highest one gets up to -28 and
  // must stay below the notch at -30 in the outline, or the shape would fold over itself.
  const [a, b, c] = [18, -4, -24].map((y, i) => y + 4 * Math.sin((t + i * 0.3) * Math.PI * 2));
  const run = `M-48 -36Q-48 -48 -36 -48H-12Q-7 -44 -13 -41Q-19 -40 -20 -34V${c}A3.500 3.500 0 0 1 -27 ${c}V-30Q-29 -33 -31 -28V${b}A4 4 0 0 1 -39 ${b}V-14Q-40 -17 -41 -12V${a}A3.500 3.500 0 0 1 -48 ${a}z`;
  const gleam = stroke('M-41 -30Q-40 -40 -30 -41', '#a08cf0', 4);
  return corners(shape(run, '#2a1c54', '#120a2e', 2.4) + gleam);
};

const frozen = (t: number): string => {
  // Three icicles, whose upper ends the snow covers because it is drawn after them.
  const ice = 'M-47 -30L-41 26L-35 -32zM-36 -34L-30 4L-24 -36zM-25 -37L-19 -14L-13 -38z';
  const snow = 'M-48 -28Q-50 -48 -34 -48Q-22 -53 -10 -46Q-5 -37 -24 -35L-36 -30Q-43 -22 -48 -28z';
  // Effect 12006 has two frames, at t = 0 and 0.5, so each gets one of the colours.
  const fill = t < 0.5 ? '#a9ebff' : '#c4f3ff';
  return corners(shape(ice, fill, '#2478ad', 2.6) + shape(snow, '#ffffff', '#2478ad', 2.6));
};

/** Wavy lines that rise on both sides of something smelly. */
const fumes =
  (colour: string) =>
  (t: number): string =>
    [-33, 33]
      .map((x, i) => {
        const part = (t + i * 0.37) % 1;
        // The lines bend in opposite directions, as mirror images.
        const sway = i % 2 ? 7 : -7;
        const line = `<path d="M0 14Q${sway} 7 0 0T0 -14"/>`;
        const lines = `<g stroke="#6f6a1c" stroke-width="7">${line}</g><g stroke="${colour}" stroke-width="4">${line}</g>`;
        // Opacity is 0 at both ends of the way, which hides the jump from y = -30 back to 8.
        return `<g fill="none" stroke-linecap="round" transform="translate(${x} ${(8 - 38 * part).toFixed(1)})" opacity="${Math.min(1, swell(part) * 1.6).toFixed(2)}">${lines}</g>`;
      })
      .join('');

/**
 * All parts get the same t, and later ones are painted over earlier ones.
 */
const both =
  (...draws: ((t: number) => string)[]) =>
  (t: number) =>
    draws.map((draw) => draw(t)).join('');

/**
 * The keys become paths in index.ts, so 12001 is `autoAnim/effect/12001_play`. A number that is
 * also in `blasts` or `events` would be replaced there, since those are spread later.
 */
export const states: Animations = {
  12001: loop([76, 90], 6, 12, flames),
  12002: loop(
    [84, 90],
    8,
    10,
    both(ringBelow('#9be01f'), rising('ball', '#a8e01f', { size: 0.9 })),
  ),
  12003: loop([88, 88], 6, 8, iceBlock),
  12004: loop(
    [70, 70],
    8,
    6,
    rising('letterZ', '#b79cff', { count: 3, wide: 16, high: 56, size: 1.1 }),
  ),
  12005: loop([84, 84], 6, 14, circling('star', '#ffd93d')),
  12006: loop([102, 104], 2, 3, frozen),
  12007: loop([98, 98], 6, 8, bubble),
  12008: loop([84, 90], 6, 10, rising('arrow', '#ff5a4f', { count: 3 })),
  12009: loop([84, 90], 6, 12, rising('arrow', '#ffc21f', { count: 3, size: 0.75 })),
  12010: loop([84, 90], 8, 10, rising('clover', '#00d26a', { count: 2, size: 0.8 })),
  12011: loop([84, 90], 6, 10, rising('plus', '#5fe07a', { count: 4, size: 0.8 })),
  12012: loop([84, 90], 8, 10, rising('heart', '#ff5a8a', { count: 2, size: 0.85 })),
  12013: loop([64, 84], 6, 8, cracks),
  12014: loop([100, 100], 4, 6, web),
  12015: loop([88, 90], 8, 8, rising('flower', '#ffb0d8', { count: 4, sinks: true })),
  12016: loop([84, 84], 6, 12, rising('drop', '#6ec4ff', { count: 5, sinks: true, size: 0.7 })),
  12017: loop([84, 84], 6, 12, circling('flame', '#ff4d1a', { count: 4, y: 0, wide: 34 })),
  12018: loop([84, 84], 6, 14, circling('spark', '#c07bff', { count: 4, y: 0, wide: 34 })),
  12019: loop([88, 88], 6, 12, circling('thorn', '#c4f03c', { count: 4, y: 0, wide: 34 })),
  12020: loop([84, 90], 6, 10, rising('spark', '#fff3a0', { count: 5, size: 0.8 })),
  12021: loop([84, 100], 8, 10, fumes('#dbe04a')),
  12022: loop(
    [84, 96],
    8,
    10,
    both(ringBelow('#ffd21f'), rising('spark', '#ffd21f', { count: 4, size: 1.1 })),
  ),
  12023: loop(
    [84, 96],
    6,
    12,
    both(ringBelow('#5ff0c0'), rising('leaf', '#5ff0c0', { count: 3, size: 0.8 })),
  ),
  12024: loop(
    [92, 90],
    6,
    12,
    circling('dot', '#e8c27a', { count: 6, y: 26, wide: 38, size: 1.2 }),
  ),
  12025: loop([100, 100], 6, 8, inked),
};
