import { LadderItem } from '../../../../src/features/account/personalInfo/LadderItem';
import { label, light, node, plate, progress, sprite, title } from '../../kit';

/** A tier on the season's ladder. */
export default node(
  { size: [145, 150], with: LadderItem },
  {
    emblem: sprite('', { size: [64, 64], at: [0, 40] }),
    nameLabel: label(18, { at: [0, 0], width: 136 }),
    bar: progress({ size: [132, 28], at: [0, -26] }),
    num: title(18, { at: [0, -26], width: 110 }),
    scoreBg: plate(
      'pill',
      { size: [84, 30], at: [0, -56], active: false },
      { label: light(18, { width: 70 }) },
    ),
  },
);
