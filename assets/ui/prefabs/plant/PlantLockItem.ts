/*
 * Shows a locked plant with a description below it, 8 short of either edge.
 */
import { PlantLockItem } from '../../../../src/features/garden/plant/PlantLockItem';
import { label, node, plate } from '../../kit';

const size = [124, 156] as const;

export default node(
  { size, with: PlantLockItem },
  {
    bg: plate('cell', { size }),
    itemNode: node({ at: [0, 18] }),
    desc: label(22, { at: [0, -56], width: size[0] - 16 }),
  },
);
