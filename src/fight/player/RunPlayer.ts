import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import type { Monster } from '../types';
import { BasePlayer } from './BasePlayer';

/** Walks a monster along its path. */
export class RunPlayer extends BasePlayer<Monster> {
  /** The point of the path that it walks to. */
  _posIndex = 0;
  _totalMoveDistance = 0;
  /** Pixels that it still has to catch up. */
  _preFrameDistance = 0;
  _preMoveMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_RUN;
  }

  /** Where the walk begins; a point says how far that is along the path. */
  setStartIndex(index: number, _at?: Point | number, _y?: number): void {
    this._posIndex = index;
  }

  reset(total = 0, index = 0): void {
    this._posIndex = index;
    this._totalMoveDistance = total;
    this._preFrameDistance = 0;
  }

  setPreMoveMS(ms: number): void {
    this._preMoveMS = ms;
  }

  override unuse(): void {
    this.reset();
    this._preMoveMS = Number.NaN;
    super.unuse();
  }
}
