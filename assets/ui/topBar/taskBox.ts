import { below, Mask, use } from '../../../engine';
import { TaskChestCP } from '../../../src/features/events/task/TaskChestCP';
import { LightSweep } from '../../../src/ui/components/LightSweep';
import { badge, node, plate, progress, sprite, title } from '../kit';

/** The chest of the daily tasks. */
export const taskBox = plate(
  'box',
  { size: [190, 104], edges: { right: 16, top: 0 }, with: TaskChestCP },
  {
    boxIcon: sprite('ui/atlas/main/task', { size: [68, 68], at: [0, 14] }),
    flash: node(
      { size: [180, 92], with: [Mask, use(LightSweep, { moveNode: below('light') })] },
      {
        light: sprite('ui/frame/light', {
          size: [70, 260],
          angle: -45,
          opacity: 170,
          active: false,
        }),
      },
    ),
    bar: progress({ size: [170, 28], at: [0, -32] }),
    progress: title(20, { at: [0, -32], width: 150 }),
    desc: title(20, { at: [0, 52], width: 186 }),
    RedPoint: badge('1', { at: [86, 42], active: false }),
  },
);
