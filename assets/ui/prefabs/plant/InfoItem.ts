/*
 * A line of information with an icon on the left and text beside it.
 */
import { label, node, row, sprite } from '../../kit';

export default node(
  { size: [560, 84] },
  {
    node: row(
      { size: [560, 84] },
      {
        icon: sprite('', { size: [56, 56], at: [-236, 0] }),
        label: label(24, { size: [440, 68], at: [34, 0] }),
      },
    ),
  },
);
