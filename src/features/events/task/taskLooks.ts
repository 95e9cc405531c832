import { TaskStatus } from './TaskModel';

type Place = readonly [x: number, y: number, scale?: number];

interface Look {
  readonly height: number;
  readonly icon: Place;
  readonly desc: Place;
  /** The bar and the gains. Without them, the task takes a single line. */
  readonly bar?: number;
  readonly gains?: readonly [star: Place, points: Place, thing: Place, count: Place];
  readonly tick: Place;
}

const TICK: Place = [230, 0];

/** Where the parts of a task's row are. A finished task needs the least room. */
export const taskLooks: Readonly<Record<TaskStatus, Look>> = {
  [TaskStatus.READY]: {
    height: 108,
    icon: [-269, 2],
    desc: [-214, 23],
    bar: -11,
    gains: [
      [44, 0],
      [44, -30],
      [108, 0],
      [108, -30],
    ],
    tick: TICK,
  },
  [TaskStatus.RUNNING]: {
    height: 92,
    icon: [-269, 2],
    desc: [-214, 19],
    bar: -15,
    gains: [
      [18, -15, 0.67],
      [50, -15],
      [92, -15, 0.67],
      [126, -15],
    ],
    tick: TICK,
  },
  [TaskStatus.CLAIMED]: {
    height: 48,
    icon: [-286, 0, 0.64],
    desc: [-256, 0, 0.88],
    tick: [284, 0, 0.54],
  },
};
