import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import { BasePlayer } from './BasePlayer';

/** Pixels a frame. */
const SPEED = 50;

/** Moves its unit straight to a point. */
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

  override update(): PlayStatus {
    const node = this.getValidPlayer() ? this._player?.node : null;
    if (!node) return PlayStatus.UNPLAYABLE;
    const { _endX: endX, _endY: endY } = this;
    const way = Math.hypot(endX - node.x, endY - node.y);
    if (way <= SPEED) {
      node.setPosition(endX, endY);
      return PlayStatus.FLY_END;
    }
    const share = SPEED / way;
    node.setPosition(node.x + (endX - node.x) * share, node.y + (endY - node.y) * share);
    return PlayStatus.PLAYABLE;
  }

  override unuse(): void {
    super.unuse();
    this._endX = this._endY = Number.NaN;
  }
}
