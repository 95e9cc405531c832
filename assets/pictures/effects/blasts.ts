/*
 * Turns a time into SVG text for each impact, death, blast and spell, and lists the results by
 * effect number. A drawing is a plain function of time that joins pieces from the motion helpers
 * with its own paths; it keeps no state, so pictures can be drawn in any order. The wrapper puts
 * that text into a single layer. Within a drawing, text that comes later is painted on top.
 */
import type { Layer } from '../Picture';
import type { Animation, Animations } from './Animation';
import { type GlyphName, glyphs } from './glyphs';
import { at, easeOut, flash, puffs, ring, scatter, swell } from './motion';

/** Effects that play once: impacts, deaths, blasts and spells. */
const once = (
  size: Animation['size'],
  frames: number,
  rate: number,
  draw: (t: number) => string,
): Animation => ({ size, frames, rate, draw: (t): Layer[] => [draw(t)] });

/**
 * Takes the colours first and returns the drawing, so the table can pass it on as it is or call it
 * inside a larger effect, as 10003 does. The flash runs on faster time and reaches 1 at about t
 * 0.71, before the pieces do.
 */
const explosion = (colour: string, core: string, glyph: GlyphName) => (t: number) =>
  ring(t, 62, core, 16) +
  puffs(t, colour, { count: 9, reach: 40, size: 19 }) +
  flash(t * 1.4, 46, core, 11) +
  scatter(t, glyph, colour, { count: 8, reach: 56, size: 1.2, pointed: true });

/** A zigzag from the sky that gets thinner, with light where it strikes. */
const strike = (t: number): string => {
  const line = 'M10 -84L-12 -44L8 -40L-10 -2L6 2L0 34';
  // Falls from 12 at the start to 4.8 at t 0.75, after which the bolt is left out and only the
  // light at its foot remains.
  const width = 12 * (1 - t * 0.8);
  const bolt =
    t > 0.75
      ? ''
      : `<g fill="none" stroke-linejoin="round" stroke-linecap="round"><path d="${line}" stroke="#8a5bff" stroke-width="${width + 8}"/><path d="${line}" stroke="#fff59a" stroke-width="${width}"/></g>`;
  // The bolt's path ends at y 34, so the light sits at y 36 to look like the point of contact.
  return (
    bolt +
    at(
      0,
      36,
      1,
      0,
      flash(t, 30, '#fff07a', 9) + scatter(t, 'spark', '#ffe14d', { count: 6, reach: 34 }),
    )
  );
};

const whirlwind = (t: number): string => {
  // The lowest band is at y 40 with a half-width of 14, the highest at y -36 with 46. Adding i to
  // the sine's angle makes the bands sway one after another, which bends the funnel.
  const bands = [0, 1, 2, 3, 4].map((i) => {
    const y = 40 - i * 19;
    const wide = 14 + i * 8;
    const x = Math.sin(t * 12 + i) * 6;
    // Dash and gap grow with the band, so all five look alike at different sizes. The falling
    // offset runs the dashes around the ellipse.
    return `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${wide * 0.3}" stroke-dasharray="${wide * 3} ${wide}" stroke-dashoffset="${-t * 160 - i * 20}"/>`;
  });
  const lines = bands.join('');
  const fade = Math.min(1, swell(t) * 2);
  // The same bands are drawn twice, dark and wide, then light and narrow, which leaves a dark edge
  // around each dash.
  return `<g fill="none" stroke-linecap="round" opacity="${fade}"><g stroke="#5b7a8a" stroke-width="10">${lines}</g><g stroke="#e8fbff" stroke-width="6">${lines}</g></g>${scatter(t, 'leaf', '#ff9a3c', { count: 5, reach: 40, spin: 400 })}`;
};

const popcorn = (t: number): string =>
  scatter(t, 'nut', '#fff3b0', { count: 9, reach: 46, fall: 30, spin: 200, size: 1.3 }) +
  flash(t * 1.6, 26, '#ffe066');

const skullRises = (t: number): string =>
  puffs(t, '#6a5a78', { reach: 30, size: 14 }) +
  at(0, -26 * easeOut(t), 2 * Math.min(1, swell(t) * 1.8), 0, glyphs.skull('#ffffff'));

/** Smoke around something that is about to be replaced. */
const poof = (t: number): string => {
  // One small cloud is built once and placed eight times, 45 degrees apart on a circle of radius
  // 42. Each copy is turned as well, so that the repetition shows less.
  const cloud = puffs(t, '#f4e8ff', { count: 3, reach: 9, size: 10 });
  const clouds = Array.from({ length: 8 }, (_, i) => {
    const angle = (i * Math.PI) / 4;
    return at(Math.cos(angle) * 42, Math.sin(angle) * 42, 1, i * 45, cloud);
  });
  // The stars' time starts at 0.5, so they are already well on their way in the first picture.
  return clouds.join('') + scatter(0.5 + t / 2, 'star', '#c07bff', { count: 6, reach: 50 });
};

/** Corners close in around a cell, leaving its plant visible. */
const aim = (t: number): string => {
  // Doubled time is capped at 1, so the corners stop closing in at t 0.5, when the blinking
  // starts.
  const r = 52 - 8 * easeOut(Math.min(1, t * 2));
  // Past the middle, odd tenths are dim: t 0.55 gives 5 and opacity 0.35, t 0.65 gives 6 and full
  // opacity.
  const blink = t > 0.5 && Math.floor(t * 10) % 2 ? 0.35 : 1;
  // Only the top right corner is described; quarter turns around the centre make the other three.
  const corners = [0, 90, 180, 270]
    .map(
      (a) =>
        `<path transform="rotate(${a})" d="M${r - 18} ${-r}H${r - 6}Q${r} ${-r} ${r} ${6 - r}V${18 - r}"/>`,
    )
    .join('');
  return `<g fill="none" stroke-linecap="round" opacity="${blink}"><g stroke="#5a1020" stroke-width="10">${corners}</g><g stroke="#ff5a4f" stroke-width="5">${corners}</g></g>`;
};

/**
 * The second ring's time is held at 0 until t 0.2, so it follows the first one outwards.
 */
const cast = (t: number): string =>
  ring(t, 60, '#b04dff', 12, 0.5) +
  ring(Math.max(0, t - 0.2), 46, '#ff8af0', 10, 0.5) +
  scatter(t, 'spark', '#d08aff', { count: 7, reach: 48, from: -170, to: -10 });

const curse = (t: number): string => {
  // The farthest ball comes first, so nearer and larger ones overlap it: sizes 0.4, 0.7 and 1 at x
  // -33, -22 and -11. The sine and the spark's turn both complete one round as t goes from 0 to 1,
  // so the loop has no jump.
  const tail = [3, 2, 1]
    .map((i) => at(-i * 11, Math.sin(t * 6.28 + i) * 3, 1.3 - i * 0.3, 0, glyphs.ball('#b04dff')))
    .join('');
  return tail + at(6, 0, 1.7, t * 360, glyphs.spark('#e08aff'));
};

/**
 * The size must hold the widest reach. In 10003 the outer ring's 62 is enlarged 1.5 times to 93,
 * within the 100 from centre to edge.
 */
export const blasts: Animations = {
  10001: once(56, 5, 20, (t) => puffs(t, '#fffbe8', { count: 5, reach: 14, size: 8 })),
  10002: once(
    96,
    7,
    20,
    (t) =>
      puffs(t, '#fff6dc', { reach: 28, size: 17 }) +
      scatter(t, 'star', '#ffc93c', { count: 5, reach: 42, size: 0.9 }),
  ),
  10003: once(
    200,
    10,
    16,
    (t) =>
      explosion('#ff7a2a', '#ffe066', 'star')(t) +
      at(
        0,
        0,
        1.5,
        0,
        ring(t, 62, '#ffffff', 9) +
          scatter(t, 'star', '#ffd93d', { count: 9, reach: 58, size: 1.2, spin: 200 }),
      ),
  ),
  10004: once(96, 8, 16, skullRises),
  14001: once(148, 8, 20, explosion('#ff5a1f', '#ffd23c', 'flame')),
  14002: once(
    140,
    8,
    20,
    (t) =>
      ring(t, 62, '#d8f6ff', 16) +
      scatter(t, 'flake', '#7ad8ff', { count: 9, reach: 54, size: 1.4, spin: 60 }) +
      flash(t * 1.5, 40, '#a8ecff', 12),
  ),
  14003: once(
    140,
    8,
    16,
    (t) =>
      puffs(t, '#a8d82a', { count: 9, reach: 42, size: 19, rise: 10 }) +
      scatter(t, 'drop', '#7fae12', { count: 7, reach: 54, fall: 20 }),
  ),
  14004: once([100, 176], 6, 18, strike),
  14005: once(148, 8, 20, explosion('#ff9a1f', '#fff07a', 'leaf')),
  14006: once(132, 7, 18, (t) => puffs(t, '#d8b27a', { count: 9, reach: 44, size: 17, rise: 10 })),
  14007: once([120, 130], 10, 18, whirlwind),
  14008: once(
    132,
    7,
    18,
    (t) =>
      ring(t, 58, '#7ac8ff', 14, 0.5) +
      scatter(t, 'drop', '#6ec4ff', { count: 11, reach: 48, from: -170, to: -10, fall: 44 }),
  ),
  14009: once(120, 7, 18, popcorn),
  14010: once(
    120,
    8,
    18,
    (t) =>
      flash(t * 1.4, 36, '#c8ffd8', 8) +
      scatter(t, 'clover', '#00d26a', { count: 7, reach: 48, spin: 120, size: 1.2 }),
  ),
  15001: once([132, 100], 7, 16, cast),
  15002: once(112, 8, 12, aim),
  15003: { ...once([76, 48], 6, 14, curse), loops: true },
  15004: once(120, 8, 18, poof),
  15005: once(
    [120, 110],
    7,
    16,
    (t) =>
      ring(t, 52, '#7dffb0', 10, 0.5) +
      scatter(t, 'plus', '#4fdc7a', { count: 6, reach: 42, from: -170, to: -10 }),
  ),
};
