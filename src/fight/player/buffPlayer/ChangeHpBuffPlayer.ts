import { PoolType } from '../../../util/PoolType';
import type { Amount } from '../../types';
import { BaseBuffPlayer } from './BaseBuffPlayer';

/** Heals its unit by a share of its greatest life. */
export class ChangeHpBuffPlayer extends BaseBuffPlayer {
  /** Worked out once in its life. */
  _addHp: Amount | null = null;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_CHANGE_HP_BUFF;
  }

  override unuse(): void {
    this._addHp = null;
    super.unuse();
  }
}
