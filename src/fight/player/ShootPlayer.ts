import type { ComponentClass } from '../../../engine';
import { BulletPlayerType, SkillRangeType } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { FightBullet } from '../effect/FightBullet';
import { LaserBullet } from '../effect/LaserBullet';
import { PlayStatus } from '../enums';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** With these skills, each target gets its own shots. */
const SEVERAL: readonly unknown[] = [SkillRangeType.FF_OTHER_RANDOM, SkillRangeType.RANDOM_FIRST];

/** Fires the shots for a single use of a skill. */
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

  override update(): PlayStatus {
    const unit = this.getValidPlayer() ? this._player : null;
    const [first] = this._allTargetRoles;
    if (!unit || !first) return PlayStatus.UNPLAYABLE;
    const type = this._shootType === PoolType.TYPE_LASER ? LaserBullet : FightBullet;
    const res = unit.getBulletRes();
    if (SEVERAL.includes(this._skillCfgData?.target_type)) {
      for (const target of this._allTargetRoles) this.shootTarget(res, target, type, true);
    } else this.shootTarget(res, first, type);
    return PlayStatus.UNPLAYABLE;
  }

  /** Fires a shot: at all targets in turn, or only at this one. */
  shootTarget(
    bulletRes: string | null,
    target: Unit,
    type: ComponentClass<FightBullet>,
    single = false,
  ): void {
    const { _player: unit, _skillCfgData: skill } = this;
    // Drawn behind the plants, so that their faces stay visible however many are shooting.
    const layer = assetsMgr.getMapNode()?.bulletNode;
    const url = assetsMgr.getPrefabURL(this._shootType);
    if (!layer || !url || !skill || !unit?.getIsValid() || !target.getIsValid()) return;
    const targets = single ? [target] : this._allTargetRoles;
    unit.walkShootNode((muzzle) => {
      const from = layer.fromWorld(muzzle.toWorld());
      prefabPool.get(url, layer, type, (_error, shot) => {
        if (!shot) return;
        shot.node.setPosition(from.x, from.y);
        shot.setShootArgs(targets, skill, bulletRes);
        shot.setShooter(unit);
        // The higher the level, the bigger the shot. Beams have their own thickness.
        if (type === FightBullet) shot.node.scale = 1.1 + 0.2 * unit.getLev();
        if (skill.colour1) shot.setColor(`#${skill.colour1}`);
      });
    });
  }

  override unuse(): void {
    super.unuse();
    this._skillCfgData = null;
    this._allTargetRoles = [];
    this._shootType = PoolType.TYPE_BULLET;
  }
}
