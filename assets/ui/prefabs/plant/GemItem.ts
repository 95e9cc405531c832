/*
 * Draws one gem as a cell with picture, level and progress, plus a badge that starts hidden.
 */
import { GemItemCP } from '../../../../src/features/garden/gem/GemItemCP';
import { badge, light, node, plate, progress, sprite, title } from '../../kit';
import { theme } from '../../theme';

const size = [184, 206] as const;

/**
 * The progress bar and the base label share the place at y = -68 and would overlap if both were
 * shown. The translucent plate repeats the cell's size and offset to cover it exactly.
 */
export default node(
  { size, with: GemItemCP },
  {
    bg: plate('cell', { size, at: [0, 2.5] }),
    gemIcon: sprite('', { size: [92, 92], at: [0, 42] }),
    mask: plate('cell', { size, at: [0, 2.5], color: theme.pill, opacity: 60 }),
    level: plate(
      'pill',
      { size: [156, 34], at: [0, -28] },
      { levelLabel: light(22, { width: 140 }) },
    ),
    progressBar: progress(
      { size: [156, 34], at: [0, -68] },
      { ProgressBarLabel: title(20, { width: 140 }) },
    ),
    baseBG: node(
      { size: [168, 52], at: [0, -68] },
      { baseLabel: light(18, { size: [168, 52], color: theme.text }) },
    ),
    readPoint: badge('!', { at: [80, 92], active: false }),
  },
);
