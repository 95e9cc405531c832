import { BossMark } from '../../../src/fight/looks/BossMark';
import { node, progress, sprite } from '../../ui/kit';

/** Above a boss's head, in front of all effects and numbers. */
export default node(
  { with: BossMark },
  {
    life: progress({ size: [100, 22], colour: 'red', value: 1 }),
    crown: sprite('ui/atlas/fight/crown', { size: [48, 48], at: [0, 15] }),
  },
);
