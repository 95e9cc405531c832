import { type Quality, theme } from '../ui/theme';
import { button, card, filling, mix, panel, pill, plate, rays, slot } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, glow, gradient, shape, stroke } from './shapes';

const { buttons, qualities, wood, progress } = theme;

/** The tab bar and the deck: stretches sideways, while its upper edge keeps its size. */
function woodBar(): Picture {
  const paint = gradient(wood.upper, wood.lower);
  return {
    width: 16,
    height: 128,
    layers: [paint.define, box(0, 0, 16, 128, 0, { fill: paint.paint }), rim(0, 16, 6)],
    border: [4, 8, 4, 4],
  };
}

const rim = (x: number, width: number, height: number) =>
  box(x, 0, width, height, 0, { fill: wood.edge });

/** A tab on the lower edge of its bar: round at the top, straight at the bottom. */
function tab(upper: string, lower: string, border: string): Picture {
  const paint = gradient(upper, lower);
  const round = (inset: number, radius: number) =>
    `M${inset} 120V${inset + radius}a${radius} ${radius} 0 0 1 ${radius} ${-radius}H${72 - inset - radius}a${radius} ${radius} 0 0 1 ${radius} ${radius}V120z`;
  return {
    width: 72,
    height: 120,
    layers: [
      paint.define,
      shape(round(0, 28), border),
      shape(round(6, 22), mix(upper, '#ffffff', 0.5)),
      `<g transform="translate(0 5)">${shape(round(6, 22), paint.paint)}</g>`,
    ],
    border: [32, 34, 32, 4],
  };
}

/** A symbol of white lines with the dark outline of the titles. */
function sign(path: string): Picture {
  const width = 8;
  const low = stroke(path, theme.outline, width + 6);
  return {
    width: 40,
    height: 44,
    layers: [
      `<g transform="translate(0 3)">${low}</g>`,
      stroke(path, '#ffffff', width, theme.outline),
    ],
  };
}

/** A button with a symbol on it, for a single size. */
function signButton(colour: keyof typeof buttons, path: string): Picture {
  const { width, height, layers } = button(buttons[colour], { width: 68, height: 75, radius: 20 });
  return { width, height, layers: [...layers, ...shift(sign(path), 14, 13)] };
}

const shift = (picture: Picture, x: number, y: number) =>
  picture.layers.map((layer) => `<g transform="translate(${x} ${y})">${layer}</g>`);

/** A background for a number, with a white ring. */
const disc = (fill: string): Picture => ({
  width: 36,
  height: 36,
  layers: [box(0, 0, 36, 36, 18, { fill, stroke: theme.white, line: 3 })],
  border: [16, 16, 16, 16],
});

/** Marks a cell that needs attention. */
const ring = (colour: string): Picture => ({
  width: 50,
  height: 50,
  layers: [
    box(0, 0, 50, 50, 22, { fill: 'none', stroke: colour, line: 6 }),
    box(1, 1, 48, 48, 21, { fill: 'none', stroke: '#fff3b8', line: 2 }),
  ],
  border: [22, 22, 22, 22],
});

/*
 * Stretchable frames, with their borders [left, top, right, bottom]:
 *
 *   ui/frame/panel             [40, 40, 40, 50]   lowest 10 units are shadow
 *   ui/frame/row               [29, 29, 29, 29]
 *   ui/frame/box               [29, 29, 29, 37]   lowest 8 units are shadow
 *   ui/frame/cell              [21, 21, 21, 26]   lowest 5 units are shadow
 *   ui/frame/ring              [22, 22, 22, 22]   around a cell; nothing inside
 *   ui/frame/button/<colour>   [29, 29, 29, 36]   green gold blue red grey violet pink, lowest 7 are the under-edge
 *   ui/frame/button/<colour>Down                  the same while pressed
 *   ui/frame/title             [31, 31, 31, 38]   a window's title bar
 *   ui/frame/card<1 to 4>      [22, 22, 22, 28]   lowest 6 units are the under-edge
 *   ui/frame/wood              [4, 8, 4, 4]       tab bar, deck
 *   ui/frame/tabOn             [32, 34, 32, 4]    on its bar
 *   ui/frame/tabOff            [32, 34, 32, 4]    the tab next to it
 *   ui/frame/tabLit            [32, 34, 32, 4]    joined to the highlighted cell below
 *   ui/frame/chip              [25, 25, 25, 25]   the other tabs of a window
 *   ui/frame/pill              [21, 21, 21, 21]   currencies, counts
 *   ui/frame/badge, level      [16, 16, 16, 16]   at least 36 x 36
 *   ui/frame/count             [13, 13, 13, 13]   at least 26 x 26
 *   ui/frame/board             [30, 30, 30, 30]   the plain background on the main screen
 *   ui/frame/progressBack      [14, 14, 14, 14]   4 units of edge around the filling
 *   ui/frame/progress          [11, 11, 11, 11]   also progressGold, progressRed
 *   ui/frame/input             [19, 19, 19, 19]
 *   ui/frame/bubble, tip       [25, 25, 25, 25]   chat; balloons that point at something
 *   ui/frame/plain             [2, 2, 2, 2]       white, for tinting: dimming, lines
 */
const frames: Pictures = {
  'ui/frame/panel': panel(),
  'ui/frame/row': plate({ ...theme.row, radius: 26 }),
  'ui/frame/box': plate({
    ...theme.cell,
    border: theme.panel.border,
    radius: 26,
    line: 6,
    shade: 5,
    shadow: 8,
  }),
  'ui/frame/cell': plate({ ...theme.cell, radius: 18, shade: 7, shadow: 5 }),
  'ui/frame/ring': ring(buttons.gold.lower),
  'ui/frame/title': button(buttons.gold, { radius: 28 }),
  'ui/frame/wood': woodBar(),
  'ui/frame/tabOn': tab('#ffe0a0', '#f5b652', wood.edge),
  'ui/frame/tabLit': tab('#fff3b8', '#fff3b8', '#ffb52e'),
  'ui/frame/tabOff': tab('#b06f35', '#935522', wood.edge),
  'ui/frame/chip': plate({ face: '#f3d7a2', border: theme.cell.border, radius: 22 }),
  'ui/frame/pill': pill(theme.pill, 0.8, 21),
  'ui/frame/board': pill(theme.row.face, 0.88, 30),
  'ui/frame/badge': disc(theme.badge),
  'ui/frame/count': pill(theme.panel.face, 1, 13, theme.cell.border),
  'ui/frame/level': disc(buttons.green.lower),
  'ui/frame/progressBack': pill(progress.back, 0.67, 14, '#3a210a'),
  'ui/frame/progress': filling(progress.upper, progress.lower),
  'ui/frame/progressGold': filling(buttons.gold.upper, buttons.gold.lower),
  'ui/frame/progressRed': filling('#ff7a5c', '#e22a1e'),
  'ui/frame/input': plate({ face: '#fffdf6', border: '#c9a878', radius: 16, line: 3 }),
  'ui/frame/tip': plate({ ...theme.panel, radius: 22, line: 4 }),
  'ui/frame/bubble': plate({ face: '#ffffff', border: '#c9a878', radius: 22, line: 3 }),
  'ui/frame/plain': {
    width: 8,
    height: 8,
    layers: [box(0, 0, 8, 8, 0, { fill: '#ffffff' })],
    border: [2, 2, 2, 2],
  },
};

for (const [name, colours] of Object.entries(buttons)) {
  frames[`ui/frame/button/${name}`] = button(colours);
  frames[`ui/frame/button/${name}Down`] = button(colours, { pressed: true });
}
for (const quality of [1, 2, 3, 4] as Quality[]) {
  frames[`ui/frame/card${quality}`] = card(qualities[quality]);
}

/** Symbols and small pictures of a fixed size. */
const signs: Pictures = {
  'ui/frame/close': signButton('red', 'M11 11L29 29M29 11L11 29'),
  'ui/frame/back': signButton('blue', 'M24 9L13 20L24 31'),
  'ui/frame/plus': signButton('green', 'M20 9V31M9 20H31'),
  'ui/frame/minus': signButton('green', 'M9 20H31'),
  'ui/frame/help': signButton('gold', 'M12 14C12 4 28 5 28 14C28 20 20 19 20 25M20 32V32'),
  'ui/frame/check': sign('M8 21L17 30L33 11'),
  'ui/frame/arrowLeft': sign('M25 7L12 20L25 33'),
  'ui/frame/arrowRight': sign('M15 7L28 20L15 33'),
  'ui/frame/arrowUp': sign('M7 25L20 12L33 25'),
  'ui/frame/arrowDown': sign('M7 15L20 28L33 15'),
  'ui/frame/lock': icon('locked', { size: 56 }),
  'ui/frame/slot': slot(148, 148),
  'ui/frame/light': { width: 160, height: 160, layers: [glow(80, 80, 80, '#ffffff', 0.8)] },
  'ui/frame/rays': rays('#fff6c8'),
  'ui/frame/star': icon('glowing-star'),
  'ui/frame/spark': {
    width: 40,
    height: 40,
    layers: [
      shape(
        'M20 0Q21.500 18.500 40 20Q21.500 21.500 20 40Q18.500 21.500 0 20Q18.500 18.500 20 0z',
        '#ffffff',
      ),
    ],
  },
  'ui/frame/checkBox': plate({ face: '#fffdf6', border: theme.panel.border, radius: 12 }),
};

/** The kit's frames and symbols, shared by all views. */
export const ui: Pictures = { ...frames, ...signs };
