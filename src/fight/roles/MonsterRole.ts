import { register } from '../../../engine';
import { prefabPool } from '../../util/PrefabPool';
import type { QuadTree } from '../../util/QuadTree';
import type { Monster } from '../types';
import { MonsterLife } from './MonsterLife';

/** A monster on its path. */
export class MonsterRole extends MonsterLife {
  static override readonly updateOrder: number = 2;

  /** By `MonsterSortType`: the neighbours towards the head and towards the end of its side's lists. */
  readonly front: (Monster | null)[] = [];
  readonly tail: (Monster | null)[] = [];
  _restartPer = Number.NaN;
  _quadTree: QuadTree | null = null;

  override update(dt: number): void {
    if (!this._isDead) this.play(dt);
  }

  /** Starts its walk towards this point of the path. */
  setStartGridIndex(_index: number): void {}

  override getPixel(): number {
    return this._data?.pixel ?? 0;
  }

  override getResetRunStart(): number {
    return this._restartPer;
  }

  override setResetRunStart(position = 0): void {
    this._restartPer = position;
  }

  override reflectQuadTree(node: QuadTree): void {
    this._quadTree = node;
  }

  /** The entrance of the boss is over: its side goes on. */
  ruseBattle(_silent = false): void {}

  override putSelf2Pool(): void {
    prefabPool.put(MonsterRole, this);
  }

  override unuseSub(): void {
    super.unuseSub();
    this.front.length = this.tail.length = 0;
    this._restartPer = Number.NaN;
    this._quadTree = null;
  }
}

register({ MonsterRole });
