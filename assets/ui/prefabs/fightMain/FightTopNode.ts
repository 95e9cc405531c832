import { node } from '../../kit';
import { BossBox } from '../../topBar/BossBox';
import { cardBox } from '../../topBar/cardBox';
import { taskBox } from '../../topBar/taskBox';

/** What battles and tasks fill: the upper row of the board. */
export default node({ size: [692, 74], at: [0, 46] }, { taskBox, cardBox, BossBox });
