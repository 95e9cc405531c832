import { Component, register } from '../../../../engine';
import { type Reward, RewardItemCP } from './RewardItemCP';

/** The form used in data tables. */
type Pair = readonly [bid: Reward['bid'], num: number | string];

const isPair = (reward: Reward | Pair): reward is Pair => Array.isArray(reward);

/**
 * Rewards side by side, arranged by the node's layout. Cells are reused, and unused ones are
 * hidden.
 */
export class RewardRow extends Component {
  static override readonly stored: readonly string[] = ['cellScale', 'numScale'];

  cellScale = 1;
  /** The scale of the count in each cell. */
  numScale = 1;
  private readonly cells: RewardItemCP[] = [];

  /** Returns the cells, so that callers can add to them. Without `tips`, a tap explains nothing. */
  show(rewards: readonly (Reward | Pair)[], tips = true): readonly RewardItemCP[] {
    while (this.cells.length < rewards.length) this.cells.push(this.makeCell());
    for (const [i, cell] of this.cells.entries()) {
      const reward = rewards[i];
      cell.node.active = reward !== undefined;
      if (!reward) continue;
      // A plant shown here before has hidden it.
      cell.showBG(true);
      cell.initArg(isPair(reward) ? { bid: reward[0], num: Number(reward[1]) } : reward, tips);
    }
    return this.cells.slice(0, rewards.length);
  }

  private makeCell(): RewardItemCP {
    const cell = RewardItemCP.create(this.node);
    cell.node.scale = this.cellScale;
    cell.num.node.scale = this.numScale;
    return cell;
  }
}

register({ RewardRow });
