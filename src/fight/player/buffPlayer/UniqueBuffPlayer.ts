/*
 * Lets one update through to the base class and ignores further ones until `unuse` resets the
 * count.
 */
import { PoolType } from '../../../util/PoolType';
import { BaseBuffPlayer } from './BaseBuffPlayer';

/** Acts only once. */
export class UniqueBuffPlayer extends BaseBuffPlayer {
  _playedCount = 0;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_UNIQUE_BUFF;
  }

  protected override updateSub(now: number, interval: number): void {
    if (this._playedCount > 0) return;
    // Counted first, so a nested update can't act again.
    this._playedCount++;
    super.updateSub(now, interval);
  }

  override unuse(): void {
    this._playedCount = 0;
    super.unuse();
  }
}
