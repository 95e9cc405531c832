/*
 * Puts an icon and a text above a progress bar, with a row of steps beneath. `UnionTargetCP` on
 * the root receives the goal's type, while the row starts with a single inactive cell. Every call
 * uses the same `cell` object, so changing it in place would affect all goals.
 */
import { type NodeSpec, use } from '../../engine';
import { RewardRow } from '../../src/features/common/components/RewardRow';
import type { UnionTargetType } from '../../src/features/people/union/UnionEnum';
import { UnionTargetCP } from '../../src/features/people/union/UnionTargetCP';
import { UnionTargetItemCP } from '../../src/features/people/union/UnionTargetItemCP';
import { label, line, node, progress, sprite, title } from './kit';

const WIDTH = 300;

/**
 * Light, rewards and tick share the centre [0, -20]; their order matters, as later children lie in
 * front. The reward line starts empty.
 */
const cell = node(
  { size: [100, 130], with: UnionTargetItemCP, active: false },
  {
    light: sprite('ui/frame/light', {
      size: [126, 126],
      at: [0, -20],
      color: '#ffcf1f',
      active: false,
    }),
    item: line(
      {
        gap: 0,
        height: 76,
        at: [0, -20],
        with: use(RewardRow, { cellScale: 0.62, numScale: 1.2 }),
      },
      {},
    ),
    mark: sprite('ui/atlas/season/tick', { size: [50, 50], at: [0, -20], active: false }),
    score: title(20, { width: 90, at: [0, 46] }),
  },
);

/** A weekly goal of the union. */
export const unionGoal = (type: UnionTargetType, icon: string, x: number): NodeSpec =>
  node(
    { size: [WIDTH, 170], at: [x, -20], with: use(UnionTargetCP, { type }) },
    {
      icon: sprite(icon, { size: [32, 32], at: [-132, 66] }),
      target: label(22, { align: 'left', at: [-108, 66], width: 250 }),
      bar: progress({ size: [WIDTH, 30], at: [0, 34] }),
      steps: line({ gap: 0, height: 130, at: [0, -12] }, { cell }),
    },
  );
