import { TaskChestCP } from '../../../src/features/events/task/TaskChestCP';
import { filling } from '../board';
import { count, i18n } from '../kit';

/** The chest of the daily tasks. */
export const taskBox = filling(
  TaskChestCP,
  ['boxIcon', 'ui/atlas/main/task'],
  i18n('UI_TASK_BOX_TITLE'),
  {
    RedPoint: count('1', { at: [0, 26], edges: { left: 41 }, active: false }),
  },
);
