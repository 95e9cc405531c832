/*
 * Draws the small pictures for suggested line-ups as SVG strings: solid plates, dashed slots
 * tinted by quality, and round pips. They are built once, when the module loads, and collected in
 * one record under their atlas paths.
 */
import { theme } from '../ui/theme';
import { mix, plate } from './frames';
import type { Picture, Pictures } from './Picture';

const PAPER = theme.row.face;
const dashed = (quality: 1 | 2 | 3 | 4): Picture => {
  const { face, outline } = theme.qualities[quality];
  const [fill, edge] = [mix(face, PAPER, 0.72), mix(outline, PAPER, 0.35)];
  // The rectangle is inset by half of its 4-wide stroke, so the border just reaches the picture's
  // edges: 2 - 2 = 0 and 2 + 84 + 2 = 88.
  return {
    width: 88,
    height: 98,
    layers: [
      `<rect x="2" y="2" width="84" height="94" rx="20" fill="${fill}" stroke="${edge}" stroke-width="4" stroke-dasharray="11 8"/>`,
    ],
  };
};

const pip = (face: string, edge: string): Picture => ({
  width: 20,
  height: 20,
  layers: [`<circle cx="10" cy="10" r="8" fill="${face}" stroke="${edge}" stroke-width="3"/>`],
});

/** Suggested line-ups: their backgrounds, and the plants that the player lacks. */
export const lineUps: Pictures = {
  'ui/atlas/plant/lineUp': plate({ face: '#fff7e6', border: '#8a5527', radius: 28 }),
  'ui/atlas/plant/lineUpBest': plate({ face: '#fff0c2', border: '#d97f12', radius: 28 }),
  'ui/atlas/plant/lineUpLit': plate({ face: '#fff7e6', border: '#5fae34', radius: 28, line: 6 }),
  'ui/atlas/plant/lack1': dashed(1),
  'ui/atlas/plant/lack2': dashed(2),
  'ui/atlas/plant/lack3': dashed(3),
  'ui/atlas/plant/lack4': dashed(4),
  'ui/atlas/plant/pip': pip('#eadab6', '#c9a86a'),
  'ui/atlas/plant/pipOwn': pip('#6cc63a', '#2f7a1f'),
};
