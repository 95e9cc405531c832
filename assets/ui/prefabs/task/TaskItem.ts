import { TaskItem } from '../../../../src/features/events/task/TaskItem';
import {
  button,
  label,
  line,
  node,
  plate,
  progress,
  row,
  sprite,
  stretched,
  title,
} from '../../kit';
import { theme } from '../../theme';

const size = [588, 126] as const;
const second = { color: theme.secondText };

export default node(
  { size, with: TaskItem },
  {
    itemBg: row({ size }),
    readyBg: stretched('ui/atlas/task/ready', { size, active: false }),
    body: node(
      { size },
      {
        cell: plate('cell', { size: [84, 89], at: [-234, 2] }),
        icon: sprite('', { size: [60, 60], at: [-234, 4] }),
        desc: label(26, { align: 'left', width: 300, at: [-174, 32] }),
        progressBar: progress({ size: [200, 26], at: [-74, -2] }),
        progressBarLabel: title(18, { at: [-74, -2], width: 180 }),
        star: sprite('ui/atlas/task/sun', { size: [30, 30], at: [-160, -38] }),
        numLabel: label(22, { align: 'left', at: [-140, -38], width: 60, ...second }),
        layout: line(
          { height: 30, gap: 6, at: [-50, -38] },
          { icon: sprite('', { size: [30, 30] }), num: label(22, second) },
        ),
      },
    ),
    takeBtn: button(
      'blue',
      { size: [150, 83], at: [206, -4], click: 'btnEvent' },
      {
        takeLabel: title(30, { width: 126, at: [0, 2] }),
      },
    ),
    okBtn: sprite('ui/atlas/season/tick', { size: [50, 50], at: [206, 0], active: false }),
  },
);
