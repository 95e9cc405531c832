/*
 * Draws a pot for each merge level, and a glowing cell edge for the levels above 3. The list of
 * materials drives everything: its order sets the levels, and each entry supplies the four colours
 * for both drawings. The pots are drawn around x = 0 with their base near y = 0, then moved into
 * the picture by a group.
 */
import type { Picture, Pictures } from './Picture';
import { box, glow, shape, stroke } from './shapes';

/** The materials of the pots, by merge level: light, face, shade and outline. */
const stuffs = [
  ['#c08a56', '#94602f', '#6b4120', '#43260f'],
  ['#ffb083', '#ea713a', '#b84a1c', '#6e2a0e'],
  ['#ffffff', '#d3e0ec', '#8fa8c0', '#3f5468'],
  ['#fff6b0', '#ffc81f', '#e38f08', '#8a4a08'],
  ['#ffdcff', '#cc62ff', '#8426dc', '#430d78'],
  ['#ffd0c4', '#ff3f50', '#b8122f', '#5e0616'],
  ['#9fd8ff', '#2f49d8', '#1b2a8f', '#0c1450'],
] as const;

/** Shape and colour both show the level. The pot stands on 0, centred. */
function draw([light, face, shade, line]: (typeof stuffs)[number], level: number): string {
  const part = (way: string, colour: string = face) => shape(way, colour, line, 3.6);
  // Mirrors a side across x = 0, which works because the pot is centred there.
  const both = (side: string) => `${side}<g transform="scale(-1 1)">${side}</g>`;
  if (level === 1) {
    const earth = part('M-29 0Q-31 -13 -15 -15Q0 -24 15 -15Q31 -13 29 0Q0 5 -29 0z');
    return earth + stroke('M-19 -8Q-9 -15 3 -14', light, 3.5);
  }
  if (level === 2) {
    const clay = part('M-22 -19L-17 0Q0 3 17 0L22 -19z') + shape('M8 -19H21L16 -1L7 1z', shade);
    return clay + part('M-27 -27H27V-17H-27z') + stroke('M-22 -22H22', light, 4);
  }
  // Levels 3 and 4 share this bowl, and level 4 adds ears behind it. Each ear is a line of 11
  // under one of 4.6, which leaves an outline of 3.2 on both sides.
  if (level < 5) {
    const ear = 'M28 -20Q45 -22 40 -11Q35 -3 20 -6';
    const ears = level === 4 ? both(stroke(ear, line, 11) + stroke(ear, face, 4.6)) : '';
    const bowl = part('M-30 -25Q-29 -4 -13 0Q0 3 13 0Q29 -4 30 -25z');
    const dark = shape('M14 -23H28Q27 -5 12 -1L5 0.500Q16 -8 14 -23z', shade);
    return ears + bowl + dark + part('M-35 -31H35V-21H-35z', light);
  }
  // The spikes grow with the level: 36 at level 5, 40 at 6 and 44 at 7.
  const high = 16 + 4 * level;
  const spike = part(`M26 0L31 ${-high * 0.7}L42 ${-high}L47 ${-high * 0.7}L38 0z`);
  const stone = part('M-32 -24L-19 0Q0 3 19 0L32 -24L24 -31H-24z');
  const dark = shape('M12 -22H29L18 -1.500L7 0.500z', shade);
  return both(spike) + stone + dark + part('M-24 -30H24L30 -23H-30z', light);
}

/**
 * The edge of a high level's cell. The background inside stays the same, so that the plant's
 * colours don't change.
 */
function lit([light, face, , line]: (typeof stuffs)[number]): Picture {
  // The radius grows with the rectangle, which keeps the rounded corners of all rings concentric.
  const edge = (grow: number, width: number, colour: string, opacity = 1) =>
    box(10 - grow, 10 - grow, 84 + grow * 2, 84 + grow * 2, 22 + grow, {
      ...{ fill: 'none', stroke: colour, line: width, opacity },
    });
  const shine = glow(52, 66, 44, light, 0.75) + edge(9, 6, face, 0.22) + edge(5, 6, face, 0.42);
  // From wide to narrow, so that each ring leaves part of the one below visible. The reverse order
  // would hide the light line.
  const frame = edge(1.5, 9, line) + edge(0, 6, face) + edge(-1.5, 2.5, light);
  return { width: 104, height: 104, layers: [shine, frame], whole: true, fineness: 1.5 };
}

export const pots: Pictures = {};
for (const [i, stuff] of stuffs.entries()) {
  const level = i + 1;
  // Moves the pot's origin to the middle of the 100-wide picture, 3 above its bottom.
  const layers = [{ group: [draw(stuff, level)], move: 'translate(50 43)' }];
  pots[`fight/model/pot_${level}`] = { width: 100, height: 46, layers, whole: true, fineness: 1.5 };
  if (level > 3) pots[`fight/model/lit_${level}`] = lit(stuff);
}
