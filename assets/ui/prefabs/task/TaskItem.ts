/*
 * Builds a task row with the parts for its different states lying over each other. The ready and
 * done grounds, the light, the arrow and the tick start inactive, so the plain row with its button
 * is what shows first. The row and its button both call `btnEvent`, so a tap on either leads to
 * the same method.
 */
import { Button, call, Mask, use } from '../../../../engine';
import { TaskItem } from '../../../../src/features/events/task/TaskItem';
import { Sparks } from '../../../../src/ui/components/Sparks';
import { label, node, plate, press, progress, sprite, stretched, title } from '../../kit';

/** `TaskItem` lays it out according to the task's state. */
const size = [640, 108] as const;

/** A task that can be claimed takes the tap as a whole. */
const whole = use(Button, { clicks: [call('btnEvent')], _pressScale: 0.98 });

/**
 * The rays are 480 wide and high, far more than the row, and the rounded mask of 632 by 100 keeps
 * them inside it. Rays, button, tick and sparks share the x of 230, so one can take another's
 * place without a shift. The done ground is only 48 high, unlike the other two, which have the
 * full 108.
 */
export default node(
  { size, with: [TaskItem, whole] },
  {
    itemBg: stretched('ui/atlas/task/row', { size }),
    readyBg: stretched('ui/atlas/task/ready', { size, active: false }),
    doneBg: stretched('ui/atlas/task/done', { size: [640, 48], active: false }),
    light: node(
      { size: [632, 100], with: use(Mask, { _radius: 22 }), active: false },
      { rays: sprite('ui/frame/rays', { size: [480, 480], at: [230, 0], color: '#ffd23e' }) },
    ),
    cell: plate('cell', { size: [70, 75], at: [-269, 1] }),
    icon: sprite('', { size: [50, 50], at: [-269, 2] }),
    desc: label(24, { align: 'left', width: 360, at: [-214, 23] }),
    progressBar: progress({ size: [202, 24], at: [-114, -11] }),
    progressBarLabel: title(18, { at: [-114, -11], width: 190 }),
    gains: node(
      {},
      {
        star: sprite('ui/atlas/task/sun', { size: [42, 42] }),
        numLabel: title(20, { width: 70 }),
        layout: node({}, { icon: sprite('', { size: [42, 42] }), num: title(20, { width: 70 }) }),
      },
    ),
    takeBtn: plate(
      'button/green',
      { size: [144, 81], at: [230, -3], with: press('btnEvent') },
      {
        takeLabel: title(30, { width: 126, at: [0, 2] }),
        arrow: sprite('ui/atlas/task/go', { size: [18, 28], at: [34, -3], active: false }),
      },
    ),
    okBtn: sprite('ui/atlas/season/tick', { size: [56, 56], at: [230, 0], active: false }),
    sparks: node(
      { at: [230, 0], with: Sparks },
      { spark: sprite('ui/frame/star', { size: [30, 30], active: false }) },
    ),
  },
);
