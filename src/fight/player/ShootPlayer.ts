import type { ComponentClass } from '../../../engine';
import { BulletPlayerType } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import type { FightBullet } from '../effect/FightBullet';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Fires the shots of one play of a skill. */
export class ShootPlayer extends BasePlayer {
  _skillCfgData: SkillRow | null = null;
  _allTargetRoles: readonly Unit[] = [];
  _shootType: PoolType.TYPE_BULLET | PoolType.TYPE_LASER = PoolType.TYPE_BULLET;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SHOOT;
  }

  setShootArgs(
    targets: readonly Unit[],
    skill: SkillRow,
    bullet: BulletPlayerType = BulletPlayerType.BULLET,
  ): void {
    this._allTargetRoles = targets;
    this._skillCfgData = skill;
    const laser = bullet === BulletPlayerType.LASER;
    this._shootType = laser ? PoolType.TYPE_LASER : PoolType.TYPE_BULLET;
  }

  /** Sends a shot on its way: to all targets in turn, or to this one alone. */
  shootTarget(
    _bulletRes: string | null,
    _target: Unit,
    _type: ComponentClass<FightBullet>,
    _single = false,
  ): void {}

  override unuse(): void {
    super.unuse();
    this._skillCfgData = null;
    this._allTargetRoles = [];
    this._shootType = PoolType.TYPE_BULLET;
  }
}
