import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { BasePlayer } from './BasePlayer';

/** Gathers its monster at the point where the merged boss appears. */
export class ComposeBossPlayer extends BasePlayer {
  static readonly COMPOSE_BOSS_USE_MIL_SEC = 1000;

  _targetX = 0;
  _targetY = 0;
  /** Pixels a millisecond. */
  _speed = Number.NaN;
  _preDoMS = 0;
  _step = 0;
  /** Straight, not first sideways and then up. */
  _moveLine = false;
  _delayMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_COMPOSE_BOSS;
  }

  setArgs({ x, y }: Point, moveLine = false, delayMS = Number.NaN): void {
    this._targetX = x;
    this._targetY = y;
    this._moveLine = moveLine;
    this._delayMS = delayMS;
  }

  override unuse(): void {
    super.unuse();
    this._targetX = this._targetY = this._preDoMS = this._step = 0;
    this._speed = this._delayMS = Number.NaN;
    this._moveLine = false;
  }
}
