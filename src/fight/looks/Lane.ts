import { MonsterSortType } from '../enums';
import type { Monster } from '../types';
import type { Gait } from './Gait';

const { POSITION } = MonsterSortType;
/** Who walks closer behind another goes beside it, so far off the path's middle. */
const CLOSE = 62;
const WIDTH = 18;
/** Bosses only make room for each other. So many may walk between them. */
const BOSS_WIDTH = 30;
const BETWEEN = 4;

/** Lets monsters that walk close together be seen beside each other. */
export class Lane {
  /** Left (-1), right (1) or in the middle. */
  private side = 0;

  constructor(
    private readonly monster: Monster,
    private readonly gait: Gait,
  ) {}

  update(): void {
    const isBoss = this.monster.isBoss();
    this.side = this.choose(this.next('front', isBoss), this.next('tail', isBoss));
    const off = this.side * (isBoss ? BOSS_WIDTH : WIDTH);
    if (this.monster.getBoundUseHeight()) this.gait.stepAside(off, 0);
    else this.gait.stepAside(0, off);
  }

  /** Opposite to the one ahead. A third one at the same place has the middle. */
  private choose(ahead: Monster | null, behind: Monster | null): number {
    if (!this.isClose(ahead)) return this.isClose(behind) ? this.side || 1 : 0;
    const { side } = ahead.lane;
    const isThird = side !== 0 && this.isClose(ahead.front[POSITION]);
    return isThird ? 0 : -(side || 1);
  }

  private next(way: 'front' | 'tail', isBoss: boolean): Monster | null {
    let other = this.monster[way][POSITION] ?? null;
    if (!isBoss) return other;
    for (let i = 0; i < BETWEEN && other && !other.isBoss(); i++)
      other = other[way][POSITION] ?? null;
    return other?.isBoss() ? other : null;
  }

  private isClose(other: Monster | null | undefined): other is Monster {
    if (!other) return false;
    const { x, y } = this.monster.node;
    return Math.abs(other.node.x - x) + Math.abs(other.node.y - y) < CLOSE;
  }
}
