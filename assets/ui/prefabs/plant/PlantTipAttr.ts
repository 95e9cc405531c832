/*
 * Lays out one attribute row: icon and name on the left, and on the right the current value with
 * its gain. The values are anchored at their right end, so longer numbers grow towards the name.
 * The hidden flash stays 4 inside the row.
 */
import { PlantTipAttrItem } from '../../../../src/features/garden/plant/PlantTipAttrItem';
import { label, line, node, sprite, stretched } from '../../kit';
import { glint } from '../../plantPage';

const size = [600, 56] as const;

export default node(
  { size, with: PlantTipAttrItem },
  {
    bg: stretched('ui/atlas/plant/lab_bg1', { size }),
    flashNode: glint({ size: [size[0] - 8, size[1] - 8], active: false }, 9, {
      size: [60, 160],
      angle: 45,
      opacity: 150,
    }),
    attrIcon: sprite('', { size: [42, 42], at: [-270, 0] }),
    attrName: label(25, { align: 'left', width: 280, at: [-238, 0] }),
    values: line(
      { anchor: [1, 0.5], at: [286, 0], gap: 12, height: 40 },
      { cur: label(27, { width: 200 }), add: label(27, { width: 130, color: '#3f8f1e' }) },
    ),
  },
);
