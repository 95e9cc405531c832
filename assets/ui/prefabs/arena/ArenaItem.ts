/*
 * Shows a plant of the arena in a cell as large as a place in the line-up.
 */
import { ArenaItemCP } from '../../../../src/features/events/arena/ArenaItemCP';
import { node, plate, sprite, title } from '../../kit';

/**
 * The name at y 70 and the button at -88 lie outside the cell, whose edges are at 58 and -58. Both
 * start inactive.
 */
export default node(
  { size: [104, 116], with: ArenaItemCP },
  {
    // Small enough not to cover the neighbours.
    effectAni: sprite('ui/atlas/activity/burst', { size: [136, 136], active: false }),
    bgLight: sprite('', { size: [176, 176], active: false }),
    itemNode: node({ size: [92, 104] }, { lev: title(20, { width: 88, at: [0, -46], z: 1 }) }),
    plantName: title(18, { width: 106, at: [0, 70], active: false }),
    infoBtn: plate(
      'button/blue',
      { size: [84, 42], at: [0, -88], active: false },
      { infoLab: title(20, { width: 70 }) },
    ),
  },
);
