/*
 * One plant of a line-up with its level, and a button below that calls getJump.
 */
import { PlantCobItem } from '../../../../src/features/garden/lineUp/PlantCobItem';
import { line, node, plate, press, sprite, title } from '../../kit';

/**
 * The frame for a lacking plant covers the whole cell and starts hidden, as does the green plate,
 * which is larger than the pale one it shares its place with.
 */
export default node(
  { size: [88, 98], with: PlantCobItem },
  {
    lack: sprite('', { size: [88, 98], active: false }),
    itemNode: node({ scale: 0.95 }),
    lev: title(22, { at: [0, -46], width: 90 }),
    // The touch area is larger than what is visible.
    checkBtn: node(
      { size: [94, 70], at: [0, -38], with: press('getJump') },
      {
        pale: plate('count', { size: [82, 36] }),
        near: plate('button/green', { size: [96, 58], active: false }),
        content: line(
          { gap: 3, height: 36 },
          { priceIcon: sprite('', { size: [26, 26] }), desc: title(22, { width: 74 }) },
        ),
      },
    ),
  },
);
