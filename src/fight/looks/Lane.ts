import { MonsterSortType } from '../enums';
import type { Monster } from '../types';
import type { Gait } from './Gait';

const { POSITION } = MonsterSortType;
/** Who walks closer behind another goes beside it, so far off the path's middle. */
const CLOSE = 62;
const WIDTH = 18;

/** Lets monsters that walk close together be seen beside each other. */
export class Lane {
  /** Left (-1), right (1) or in the middle. */
  private side = 0;

  constructor(
    private readonly monster: Monster,
    private readonly gait: Gait,
  ) {}

  update(): void {
    this.side = this.monster.isBoss() ? 0 : this.choose();
    const off = this.side * WIDTH;
    if (this.monster.getBoundUseHeight()) this.gait.stepAside(off, 0);
    else this.gait.stepAside(0, off);
  }

  /** Opposite to the one ahead. A third one at the same place has the middle. */
  private choose(): number {
    const ahead = this.monster.front[POSITION];
    if (!this.isClose(ahead)) return this.isClose(this.monster.tail[POSITION]) ? this.side || 1 : 0;
    const { side } = ahead.lane;
    const isThird = side !== 0 && this.isClose(ahead.front[POSITION]);
    return isThird ? 0 : -(side || 1);
  }

  private isClose(other: Monster | null | undefined): other is Monster {
    if (!other) return false;
    const { x, y } = this.monster.node;
    return Math.abs(other.node.x - x) + Math.abs(other.node.y - y) < CLOSE;
  }
}
