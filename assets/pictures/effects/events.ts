/*
 * Draws celebrations, losses and objects on the path as functions of time, and lists them by
 * effect number. Some drawings return SVG text and others a list of layers, because icons have to
 * be layers; the wrapper turns both into a list. One-off effects let parts start late or finish
 * early by rescaling and clamping time. Looping ones mostly rely on whole sine cycles and
 * remainders, so that the last picture leads back to the first.
 */
import type { Layer } from '../Picture';
import type { Animation, Animations } from './Animation';
import { type GlyphName, glyphs } from './glyphs';
import { at, easeOut, flash, puffs, ring, scatter, swell } from './motion';

/** What the game celebrates or mourns, and the objects that plants put on the path. */
const drawn = (
  size: Animation['size'],
  frames: number,
  rate: number,
  draw: (t: number) => Layer[] | string,
  loops = false,
): Animation => ({
  size,
  frames,
  rate,
  loops,
  // Text becomes a list of one layer; a list passes through unchanged and may mix text with icons.
  draw: (t) => {
    const layers = draw(t);
    return typeof layers === 'string' ? [layers] : layers;
  },
});

/** An icon at the centre, in a group that moves it. */
const thing = (icon: string, size: number, move = '', edge = 2.2): Layer => ({
  group: [{ icon, x: -size / 2, y: -size / 2, size }],
  move,
  edge: { colour: '#33200f', width: edge },
});

/**
 * The ring and the soil sit at y 26, by the foot of the plant, and the leaves spring from a little
 * higher, painted over them.
 */
const appears = (t: number): string =>
  at(
    0,
    26,
    1,
    0,
    ring(t, 50, '#fff6b0', 12, 0.4) + puffs(t, '#b07a45', { count: 7, reach: 30, size: 9 }),
  ) +
  at(
    0,
    16,
    1,
    0,
    scatter(t, 'leaf', '#7fd13f', { count: 7, reach: 46, from: -170, to: -10, fall: 20, spin: 90 }),
  );

/** Light around the plant, and rising arrows. */
const raised = (t: number): string => {
  const arrows = [-26, 0, 26].map((x, i) => {
    // Each arrow starts later than the one to its left. They finish at about t 0.67, 0.8 and 0.93,
    // and clamping holds them at their start and end.
    const part = Math.min(1, Math.max(0, t * 1.5 - i * 0.2));
    return at(
      x,
      34 - 70 * easeOut(part),
      1.5 * Math.min(1, swell(part) * 2),
      0,
      glyphs.arrow('#ffc21f'),
    );
  });
  return (
    ring(t, 56, '#ffe98a', 12, 0.45) +
    arrows.join('') +
    scatter(t, 'spark', '#fff3a0', { count: 6, reach: 50 })
  );
};

/**
 * The flash gets faster time and reaches 1 at about t 0.67, so the ring and the stars outlast it.
 */
const merged = (t: number): string =>
  flash(t * 1.5, 54, '#fff3a0', 12) +
  ring(t, 66, '#ffffff', 14) +
  scatter(t, 'star', '#ffd93d', { count: 8, reach: 58, size: 1.3, spin: 160 });

/** High levels burst beyond their cell, in their pot's colours, but leave the plant visible. */
const mergedHigh =
  (light: string, colour: string, pieces: GlyphName) =>
  (t: number): string => {
    const away = easeOut(t);
    const rays = Array.from({ length: 12 }, (_, i) => {
      // The tip moves from 40 to 114 and arrives when away is 0.8; the inner end moves from 26 to
      // 88. A ray therefore stretches first, then shortens as its inner end catches up.
      const [from, to] = [26 + 62 * away, 40 + 74 * Math.min(1, away * 1.25)];
      // Odd rays are narrower, and the next line also makes them 14 percent shorter and lighter.
      // The width reaches 0 at t 1, slowly at first: at t 0.5 about 0.62 of it is left.
      const wide = (i % 2 ? 7 : 11) * (1 - t) ** 0.7;
      return `<path transform="rotate(${i * 30 + 15 + t * 14})" d="M${from} ${-wide * 0.45}L${i % 2 ? to * 0.86 : to} 0L${from} ${wide * 0.45}z" fill="${i % 2 ? light : colour}"/>`;
    });
    // The flash is over by about t 0.38, which uncovers the plant early. The second ring's time
    // stays at 0 until about t 0.26, and its width is 0 until then so that no still ring shows
    // while it waits.
    return (
      flash(t * 2.6, 78, light, 14) +
      ring(t, 104, colour, 20) +
      ring(Math.max(0, t * 1.35 - 0.35), 84, '#ffffff', t > 0.26 ? 12 : 0) +
      rays.join('') +
      scatter(t, pieces, colour, { count: 10, reach: 98, size: 1.7, spin: 200, fall: 24 }) +
      scatter(t, 'spark', light, { count: 8, reach: 70, size: 1.3 })
    );
  };

/** Two plants are happy to see each other. */
const twins = (t: number): string =>
  ring(t, 58, '#ffffff', 12) +
  scatter(t, 'leaf', '#a6ef5c', { count: 8, reach: 60, size: 1.2, spin: 120 }) +
  scatter(t, 'spark', '#fff3a0', { count: 5, reach: 42 });

const combo = (t: number): string =>
  ring(t, 42, '#ff9a1f', 10, 0.6) + scatter(t, 'star', '#ffe14d', { count: 6, reach: 40 });

/**
 * The spark has four points, so its quarter turn ends in the position it started from.
 */
const energy = (t: number): string =>
  at(0, -20 * easeOut(t), 1.4 * Math.min(1, swell(t) * 2), t * 90, glyphs.spark('#ffd21f')) +
  ring(t, 36, '#fff3a0', 8);

/** A dark pool with a red rim, from which the boss rises. */
const portal = (t: number): string => {
  // One factor opens the pool and raises the rays, so the two grow and shrink together.
  const open = Math.min(1, swell(t) * 1.8);
  const pool = `<ellipse rx="${92 * open}" ry="${36 * open}" fill="#ff3d2e"/><ellipse rx="${80 * open}" ry="${29 * open}" fill="#3a0f2e"/><ellipse rx="${52 * open}" ry="${17 * open}" fill="#7a1a4a"/>`;
  const rays = [-60, -30, 0, 30, 60].map((x, i) => {
    // The remainder gives uneven but repeatable heights: 70, 101, 92, 83 and 74. The sine makes
    // each flicker between 0.4 and 1 of its height.
    const high = (70 + ((i * 31) % 40)) * open * (0.7 + 0.3 * Math.sin(t * 20 + i));
    return `<path d="M${x - 9} 6L${x} ${-high}L${x + 9} 6z" fill="#ff5a3c" opacity="0.75"/>`;
  });
  // The rays follow the pool, so they stand in front of it, with their feet at y 6 below its
  // centre.
  return at(
    0,
    40,
    1,
    0,
    pool +
      rays.join('') +
      scatter(t, 'flame', '#ff6a2a', { count: 8, reach: 84, from: -170, to: -10, size: 1.5 }),
  );
};

/** A heart that swells and breaks in two. */
const lostHeart = (t: number): string => {
  // Draws the left half for -1 and the right half for 1; the sign also sends them apart and tilts
  // them outwards.
  const half = (side: number) => {
    // Zero until t 0.35, so the heart stays whole while it swells.
    const apart = Math.max(0, t - 0.35) * 1.5;
    // Both halves end with this same zigzag, so they fit together without a gap until they part.
    const crack = 'L-2 -12L3 -4L-3 4L0 18z';
    const path =
      side < 0 ? `M0 18L-18 -2A10 10 0 0 1 0 -10${crack}` : `M0 18L18 -2A10 10 0 0 0 0 -10${crack}`;
    // Grows from 1.12 to 1.6 by t 0.3 and then stays.
    const size = 1.6 * (t < 0.3 ? 0.7 + t : 1);
    // The sideways shift is linear and the drop is squared, which looks like falling: at t 0.85,
    // apart is 0.75, giving 16.5 across and 22.5 down. Fading starts at t 0.7, where 0.3 times 3.3
    // is close to 1, so there is no visible step.
    return `<g opacity="${t > 0.7 ? (1 - t) * 3.3 : 1}" transform="translate(${side * apart * 22} ${apart * apart * 40}) rotate(${side * apart * 40}) scale(${size})"><path d="${path}" fill="#f23d34" stroke="#7a1420" stroke-width="2.500" stroke-linejoin="round"/></g>`;
  };
  return (
    half(-1) +
    half(1) +
    scatter(t, 'heart', '#ff6a5f', { count: 6, reach: 48, size: 0.8, fall: 30 })
  );
};

/**
 * Each colour is a scatter of its own, turned 14 degrees further and reaching 6 units more than
 * the last, so that the colours don't cover one another.
 */
const confetti = (t: number): string =>
  ['#ff5a4f', '#ffd21f', '#4fb7f5', '#7fd13f', '#c07bf2']
    .map((colour, i) =>
      at(
        0,
        10,
        1,
        i * 14,
        scatter(t, i % 2 ? 'grain' : 'star', colour, {
          count: 7,
          reach: 76 + i * 6,
          fall: 50,
          spin: 500,
          size: 1.3,
        }),
      ),
    )
    .join('') + flash(t * 2, 70, '#fff3a0', 14);

const rainCloud = (t: number): Layer[] => {
  // The remainder sends a drop back to the top after 52 units, and 0.37 per drop spreads them over
  // the fall. For the third drop at t 0.5, 1.24 becomes 0.24, so it is at about y 22.5.
  const drops = Array.from({ length: 7 }, (_, i) =>
    at(-48 + i * 16, 10 + ((t + i * 0.37) % 1) * 52, 0.8, 0, glyphs.drop('#6ec4ff')),
  );
  // The cloud comes after the drops and hides where they appear.
  return [drops.join(''), thing('cloud', 120, `translate(${Math.sin(t * Math.PI * 2) * 3} -18)`)];
};

/** Lightning along the centre line. Its ends meet when pieces are side by side. */
const beam = (t: number): string => {
  const points = Array.from({ length: 9 }, (_, i) => {
    // The ends stay at y 0 and the points between alternate sides, 4 to 12 units out. Time times 4
    // is the picture's number, as there are four: the second point is at y 9 in the first picture
    // and 12 in the next.
    const y = i % 8 === 0 ? 0 : (i % 2 ? 1 : -1) * (4 + ((i * 5 + Math.round(t * 4) * 3) % 9));
    // The points run from x -48 to 48, exactly the picture's width of 96, which lets neighbouring
    // pieces join.
    return `${-48 + i * 12} ${y.toFixed(1)}`;
  });
  const line = `M${points.join('L')}`;
  return `<g fill="none" stroke-linejoin="round"><path d="${line}" stroke="#6a2bd8" stroke-width="12" opacity="0.55"/><path d="${line}" stroke="#c98aff" stroke-width="7"/><path d="${line}" stroke="#ffffff" stroke-width="3"/></g>`;
};

const shieldWall = (t: number): string => {
  // Runs once from 0 through 1 and -1 and back, moving the size by 2.5 percent and the inner
  // line's opacity between 0.4 and 1.
  const gleam = Math.sin(t * Math.PI * 2);
  const plate = 'M0 -46Q24 -36 40 -36Q42 20 0 46Q-42 20 -40 -36Q-24 -36 0 -46z';
  return `<g transform="scale(${1 + gleam * 0.025})"><path d="${plate}" fill="#ffb59a" opacity="0.85" stroke="#a8452f" stroke-width="5" stroke-linejoin="round"/><path d="${plate}" transform="scale(0.740)" fill="none" stroke="#ffffff" stroke-width="4" opacity="${0.7 + gleam * 0.3}"/>${at(0, -2, 2, 0, glyphs.heart('#ff6a8a'))}</g>`;
};

/** Rotating layers of sand, wider towards the top. */
const storm = (t: number): string => {
  const layers = Array.from({ length: 5 }, (_, i) => {
    const wide = 26 + i * 9;
    const x = Math.sin(t * Math.PI * 2 + i * 1.3) * 5;
    const oval = `cx="${x.toFixed(1)}" cy="${42 - i * 19}" rx="${wide}" ry="${(wide * 0.32).toFixed(1)}"`;
    // A dash and its gap together are 1.9 times wide, and the offset moves by just that much in
    // one loop, so the grains run round without a jump. The 0.4 per layer keeps them from lining
    // up.
    const grains = `fill="none" stroke="#fff1c8" stroke-width="5" stroke-linecap="round" stroke-dasharray="${wide} ${wide * 0.9}" stroke-dashoffset="${(-t * 1.9 - i * 0.4) * wide}"`;
    return `<ellipse ${oval} fill="${i % 2 ? '#e8c27a' : '#dcb066'}" stroke="#8a6430" stroke-width="3.500"/><ellipse ${oval} ${grains} transform="translate(0 2)"/>`;
  });
  return layers.join('') + scatter(t, 'dot', '#e8c27a', { count: 5, reach: 60, size: 0.9 });
};

/**
 * The last argument makes an effect loop; without it, it plays once.
 */
export const events: Animations = {
  10201: drawn([96, 36], 4, 16, beam, true),
  13001: drawn(
    72,
    4,
    8,
    (t) => [
      thing(
        'potato',
        60,
        `translate(0 4) scale(${1 + 0.05 * Math.sin(t * 6.28)} ${1 - 0.05 * Math.sin(t * 6.28)})`,
      ),
      `<circle cx="14" cy="-22" r="${5 + 2 * Math.sin(t * 6.28)}" fill="#ff3d2e" stroke="#5a1020" stroke-width="2.500"/>`,
    ],
    true,
  ),
  13002: drawn(80, 8, 14, (t) => [thing('coconut', 66, `rotate(${t * 360})`)], true),
  13003: drawn([96, 104], 6, 8, shieldWall, true),
  13004: drawn([144, 116], 8, 14, storm, true),
  14702: drawn([100, 76], 6, 20, combo),
  20001: drawn([116, 104], 7, 20, appears),
  20002: drawn([128, 120], 9, 18, raised),
  20003: drawn(140, 8, 20, merged),
  20013: drawn(250, 10, 18, mergedHigh('#fff3a0', '#ffc21f', 'star')),
  20014: drawn(250, 12, 18, mergedHigh('#ffe0ff', '#cc62ff', 'star')),
  20015: drawn(150, 12, 14, twins),
  20004: drawn(92, 7, 16, energy),
  20005: drawn([200, 150], 9, 9, portal),
  20006: drawn([124, 124], 10, 14, lostHeart),
  20007: drawn([216, 200], 8, 11, confetti),
  20008: drawn([144, 150], 6, 10, rainCloud, true),
};
