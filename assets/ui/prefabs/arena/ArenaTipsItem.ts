/*
 * A row with a picture and two texts beside it, which start at x -130, 22 to the right of the
 * picture.
 */
import { ArenaTipsItem } from '../../../../src/features/events/arena/ArenaTipsItem';
import { label, row, sprite } from '../../kit';

export default row(
  { size: [580, 168], with: ArenaTipsItem },
  {
    icon: sprite('', { size: [116, 116], at: [-210, 0] }),
    title: label(28, { align: 'left', size: [390, 40], at: [-130, 44] }),
    textContent: label(23, { align: 'left', size: [390, 92], at: [-130, -26], color: '#8a6334' }),
  },
);
