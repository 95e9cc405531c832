/*
 * Brings a unit to a fixed point, a little further with each update, and returns FLY_END on
 * arrival. `setEndPos` has to come before the first update, as the point is NaN until then and
 * again after `unuse`.
 */
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { FRAMES } from '../effect/frames';
import { PlayStatus } from '../enums';
import { BasePlayer } from './BasePlayer';
import { moveTowards } from './moveTowards';

/** Pixels per frame. */
const SPEED = 50;

/** Moves its unit to a point in a straight line. */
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

  override update(dt: number): PlayStatus {
    const node = this.getValidPlayer() ? this._player?.node : null;
    if (!node) return PlayStatus.UNPLAYABLE;
    // Scaled by the time passed: where `dt * FRAMES` is 2, the step is 100 pixels instead of 50.
    const isThere = moveTowards(node, this._endX, this._endY, SPEED * dt * FRAMES);
    return isThere ? PlayStatus.FLY_END : PlayStatus.PLAYABLE;
  }

  override unuse(): void {
    super.unuse();
    this._endX = this._endY = Number.NaN;
  }
}
