import { register } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { FightBullet } from './FightBullet';

/** A beam that grows towards its target. */
export class LaserBullet extends FightBullet {
  _hitTarget = false;
  /** Its length so far. */
  _moveDis = 0;

  override getPoolType(): PoolType {
    return PoolType.TYPE_LASER;
  }

  override putSelf2Pool(): void {
    prefabPool.put(LaserBullet, this);
  }

  override unuse(): void {
    super.unuse();
    this._hitTarget = false;
    this._moveDis = 0;
  }
}

register({ LaserBullet });
