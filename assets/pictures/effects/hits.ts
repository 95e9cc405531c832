/*
 * Defines what each plant's shots look like and what happens when they land. Small factories build
 * reusable impacts from the motion helpers, and the table pairs one with a colour and a glyph for
 * each plant. The colour is passed in at drawing time, so plants can share an impact. At the end,
 * each table entry becomes a short animation, so a plant added to the table gets its impact
 * without further code.
 */
import type { Layer } from '../Picture';
import type { Animation, Animations } from './Animation';
import type { GlyphName } from './glyphs';
import { flash, puffs, ring, type Scatter, scatter } from './motion';

/**
 * Returns SVG text for one moment. An impact may ignore the colour and use its own.
 */
type Draw = (t: number, colour: string) => string;

/** A flash, with pieces of the shot flying off. */
const burst =
  (glyph: GlyphName, options: Partial<Scatter> = {}): Draw =>
  (t, colour) =>
    flash(t * 1.5, 20, colour) + scatter(t, glyph, colour, { count: 6, reach: 32, ...options });

/**
 * Smoke and flash follow the reach, so one number sizes the whole blast: 34 gives 23.8 for the
 * smoke and 27.2 for the flash. The flash is yellow whatever the shot's colour.
 */
const blast =
  (glyph: GlyphName, reach = 38): Draw =>
  (t, colour) =>
    puffs(t, colour, { reach: reach * 0.7, size: 13 }) +
    flash(t * 1.3, reach * 0.8, '#ffe066', 10) +
    scatter(t, glyph, colour, { count: 5, reach, pointed: true });

/**
 * It is a factory even when the default count is wanted, so the table has to call it: splash(),
 * not splash.
 */
const splash =
  (count = 8): Draw =>
  (t, colour) =>
    ring(t, 30, colour, 12, 0.6) +
    scatter(t, 'drop', colour, { count, reach: 30, from: -160, to: -20, fall: 30, size: 0.9 });

/**
 * Unlike the factories above, this is already a drawing and goes into the table without a call.
 */
const dust: Draw = (t, colour) =>
  puffs(t, colour, { reach: 26, size: 11, rise: 8 }) +
  scatter(t, 'dot', colour, { count: 5, reach: 34, fall: 18, size: 0.8 });

/**
 * The three parts run at different speeds: the flash reaches 1 at t 0.5, the white ring at about
 * 0.71 and the coloured one last.
 */
const rings: Draw = (t, colour) =>
  ring(t, 40, colour, 10) + ring(t * 1.4, 30, '#ffffff', 8) + flash(t * 2, 14, colour);

const slash: Draw = (t, colour) => {
  // The cut reaches its full length at t 0.4.
  const long = t < 0.4 ? t / 0.4 : 1;
  // Stays at 9 until t 0.3 and then thins to 0 at t 1, so the cut is still lengthening when it
  // begins to fade.
  const thick = 9 * (1 - Math.max(0, (t - 0.3) / 0.7));
  // Two curves share their end points and bulge by different amounts, which gives a blade with
  // sharp tips. A width of 9 puts the control points at y -15 and 5.
  const line = (turn: number, paint: string, width: number) =>
    `<path transform="rotate(${turn})" d="M${-38 * long} 8Q0 ${-width - 6} ${38 * long} -8Q0 ${width - 4} ${-38 * long} 8z" fill="${paint}"/>`;
  // The coloured blade is 5 wider and comes first, leaving a coloured edge around the white one.
  return (
    line(-35, colour, thick + 5) +
    line(-35, '#ffffff', thick) +
    scatter(t, 'star', colour, { count: 4, reach: 34, size: 0.7 })
  );
};

const whirl: Draw = (t, colour) =>
  ring(t, 34, '#ffffff', 7, 0.5) + scatter(t, 'leaf', colour, { count: 7, reach: 32, spin: 260 });

/**
 * The ring is always pale; only the grains take the shot's colour.
 */
const sand: Draw = (t, colour) =>
  ring(t, 42, '#fff0c0', 12, 0.4) +
  scatter(t, 'dot', colour, { count: 10, reach: 38, from: -175, to: -5, fall: 36, size: 0.9 });

/** What a plant's shots are made of, and what they look like on impact. */
export const shots: Record<number, { colour: string; glyph: GlyphName; hit: Draw }> = {
  1001: { colour: '#ffffff', glyph: 'petal', hit: burst('petal', { spin: 120 }) },
  1002: { colour: '#c4f03c', glyph: 'thorn', hit: burst('thorn', { pointed: true }) },
  1003: { colour: '#ff5a1f', glyph: 'flame', hit: burst('flame', { size: 1.1 }) },
  1004: { colour: '#b79cff', glyph: 'ball', hit: burst('letterZ', { count: 4, size: 0.8 }) },
  1005: { colour: '#ff8ad1', glyph: 'note', hit: rings },
  1006: { colour: '#ffd21f', glyph: 'spark', hit: burst('spark') },
  1007: { colour: '#ff9a1f', glyph: 'nut', hit: blast('flame') },
  1008: { colour: '#ff3f8e', glyph: 'petal', hit: burst('petal', { spin: 160, count: 7 }) },
  1009: { colour: '#8a46d8', glyph: 'fist', hit: burst('star', { size: 1.2, count: 5 }) },
  1010: { colour: '#7ee04a', glyph: 'ball', hit: burst('dot', { fall: 14 }) },
  1011: { colour: '#ffc7ec', glyph: 'petal', hit: burst('spark', { spin: 90 }) },
  1012: { colour: '#ff8a1f', glyph: 'ball', hit: rings },
  1013: { colour: '#ff9a3c', glyph: 'thorn', hit: burst('spark', { count: 5 }) },
  1014: { colour: '#e9e4d0', glyph: 'nut', hit: (t, colour) => puffs(t, colour, { reach: 24 }) },
  1015: { colour: '#f0283c', glyph: 'ball', hit: blast('dot', 34) },
  1016: { colour: '#a9743f', glyph: 'nut', hit: dust },
  1017: { colour: '#a6f06a', glyph: 'leaf', hit: burst('leaf', { spin: 90, count: 5 }) },
  1018: { colour: '#a050ea', glyph: 'ball', hit: burst('spark', { count: 7 }) },
  1019: { colour: '#ffe066', glyph: 'grain', hit: burst('nut', { fall: 16, count: 7 }) },
  1020: { colour: '#d8ff3c', glyph: 'drop', hit: splash() },
  1021: { colour: '#7ac8ff', glyph: 'drop', hit: splash(10) },
  1022: { colour: '#5ff0c0', glyph: 'flake', hit: burst('flake', { count: 5, spin: 60 }) },
  1023: { colour: '#ff6ad5', glyph: 'hat', hit: burst('star', { spin: 140 }) },
  1024: { colour: '#e3113b', glyph: 'thorn', hit: burst('petal', { pointed: true, count: 7 }) },
  1025: {
    colour: '#2fae4a',
    glyph: 'nut',
    // Two materials need two colours, so the one passed in is not used: red juice, with leaves in
    // the same green as the shot.
    hit: (t) => splash(9)(t, '#ff5a6e') + burst('leaf')(t, '#2fae4a'),
  },
  1026: { colour: '#ff5a7a', glyph: 'heart', hit: burst('heart', { count: 5 }) },
  1027: { colour: '#ff7a2a', glyph: 'leaf', hit: whirl },
  1028: {
    colour: '#7a4a2c',
    glyph: 'ball',
    // The splash is always white, while the pieces of shell take the shot's colour.
    hit: (t, colour) => splash(7)(t, '#ffffff') + burst('nut', { fall: 16 })(t, colour),
  },
  1029: { colour: '#ff9a5c', glyph: 'drop', hit: splash(9) },
  1030: { colour: '#5a4250', glyph: 'star', hit: slash },
  1031: { colour: '#ffc4e0', glyph: 'flower', hit: burst('flower', { count: 5, spin: 120 }) },
  1032: { colour: '#f2d16b', glyph: 'grain', hit: burst('grain', { pointed: true, count: 8 }) },
  1033: { colour: '#f2c25a', glyph: 'spark', hit: sand },
  1034: { colour: '#00d26a', glyph: 'clover', hit: burst('clover', { count: 5, spin: 90 }) },
  1035: { colour: '#2f9b58', glyph: 'needle', hit: burst('needle', { pointed: true, count: 8 }) },
  1036: {
    colour: '#ff9af0',
    glyph: 'flower',
    hit: burst('flower', { count: 6, spin: 120, reach: 36 }),
  },
};

const animation = (colour: string, hit: Draw): Animation => ({
  size: 92,
  frames: 5,
  rate: 17,
  // Time is squeezed into 0.06 to 1, so the first of only five pictures already shows the impact
  // under way. Halfway, t 0.5 becomes 0.53.
  draw: (t): Layer[] => [hit(0.06 + t * 0.94, colour)],
});

/** The impact of a shot by plant 1001 is listed as 11001. */
export const hits: Animations = Object.fromEntries(
  Object.entries(shots).map(([id, { colour, hit }]) => [
    10000 + Number(id),
    animation(colour, hit),
  ]),
);
