import { TaskMainEntryCP } from '../../../../src/features/events/task/TaskMainEntryCP';
import { label, node, plate, sprite, stretched, title } from '../../kit';

const size = [128, 120] as const;

/** As large as an icon beside it. Once the task is done, its button takes the place of the words. */
export default node(
  { size: [104, 120], with: TaskMainEntryCP },
  {
    btnNode: plate(
      'row',
      { size },
      {
        anim: stretched('ui/atlas/task/ready', { size, active: false }),
        awardIcon: sprite('', { size: [50, 50], at: [-30, 28] }),
        awardLB: title(24, { at: [24, 26], width: 66 }),
        desc: label(18, { at: [0, -14], width: 114 }),
        progress: label(18, { at: [0, -38], width: 114 }),
        confirm: plate(
          'button/green',
          { size: [112, 54], at: [0, -26], active: false },
          { label: title(24, { width: 96, at: [0, 4] }) },
        ),
      },
    ),
  },
);
