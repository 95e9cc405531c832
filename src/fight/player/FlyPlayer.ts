import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { BasePlayer } from './BasePlayer';

/** Moves its unit to a point, 50 px a frame. */
export class FlyPlayer extends BasePlayer {
  _endX = Number.NaN;
  _endY = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_FLY;
  }

  setEndPos({ x, y }: Point): void {
    this._endX = x;
    this._endY = y;
  }

  override unuse(): void {
    super.unuse();
    this._endX = this._endY = Number.NaN;
  }
}
