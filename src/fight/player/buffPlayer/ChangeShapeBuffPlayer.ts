import { PoolType } from '../../../util/PoolType';
import { BaseBuffPlayer } from './BaseBuffPlayer';

/** Gives its unit another look for a time. */
export class ChangeShapeBuffPlayer extends BaseBuffPlayer {
  _playChangeTime = 0;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_CHANGE_SHAPE_BUFF;
  }

  override unuse(): void {
    this._playChangeTime = 0;
    super.unuse();
  }
}
