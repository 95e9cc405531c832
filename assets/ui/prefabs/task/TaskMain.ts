/*
 * Shows one main task for `TaskMainView`, with its progress, rewards and a confirm button. The
 * reward row has no children here and carries `RewardRow`. The message that all tasks are complete
 * starts inactive.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { TaskMainView } from '../../../../src/features/events/task/TaskMainView';
import { button, i18n, label, line, node, plate, sprite, title } from '../../kit';

/**
 * The task's parts sit together under `taskNode`, so they can be hidden at once; the message and
 * the button are outside it and aren't affected. The message at 60 lies in the same area as the
 * task's texts.
 */
export default node(
  { size: [588, 400], with: TaskMainView },
  {
    taskNode: node(
      { size: [588, 400] },
      {
        ground: plate('row', { size: [588, 124], at: [0, 130] }),
        desc: label(28, { at: [0, 148], width: 520 }),
        progress: label(24, { at: [0, 106], width: 400 }),
        point: sprite('ui/atlas/season/tick', { size: [50, 50], at: [250, 130], active: false }),
        rewardDesc: label(24, { text: i18n('UI_ADV_REWARD'), at: [0, 48], width: 400 }),
        listView: line({ gap: 16, height: 110, at: [0, -36], with: use(RewardRow, {}) }, {}),
      },
    ),
    complete: label(28, {
      text: i18n('UI_MAIN_TASK_COMPLETE_ALL'),
      at: [0, 60],
      width: 520,
      active: false,
    }),
    confirm: button(
      'green',
      { size: [280, 96], at: [0, -146], click: 'onConfirm' },
      {
        label: title(32, { width: 250, at: [0, 4] }),
      },
    ),
  },
);
