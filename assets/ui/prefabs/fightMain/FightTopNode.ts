import { node } from '../../kit';
import { BossBox } from '../../topBar/BossBox';
import { cardBox } from '../../topBar/cardBox';
import { taskBox } from '../../topBar/taskBox';

/** What battles and tasks fill. */
export default node(
  { size: [720, 104], edges: { left: 0, right: 0, top: 180 } },
  { cardBox, BossBox, taskBox },
);
