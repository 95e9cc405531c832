import { LadderItem } from '../../../../src/features/account/personalInfo/LadderItem';
import { label, light, node, plate, progress, sprite, title } from '../../kit';

/** A tier on the season's ladder. The window shows four of them. */
export default node(
  { size: [157, 150], with: LadderItem },
  {
    emblem: sprite('', { size: [56, 56], at: [0, 47] }),
    nameLabel: label(20, { at: [0, 3], width: 150 }),
    bar: progress({ size: [136, 28], at: [0, -26] }),
    num: title(18, { at: [0, -26], width: 110 }),
    scoreBg: plate(
      'pill',
      { size: [84, 30], at: [0, -56], active: false },
      { label: light(18, { width: 70 }) },
    ),
  },
);
