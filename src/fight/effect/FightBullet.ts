import { type Color, Component, register } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import type { BreakRef, SkillRow, Unit } from '../types';

/** A shot on its way to its first target. */
export class FightBullet extends Component implements BreakRef {
  static override readonly updateOrder: number = 3;

  _shooter: Unit | null = null;
  /** The lives that shooter and first target had when the shot was fired. */
  _shooterLife = 0;
  _targetLife = 0;
  _allTargetRoles: Unit[] = [];
  _skillData: SkillRow | null = null;
  /** Only held beside the shooter, at this distance. */
  _asShow = true;
  _relativeX = Number.NaN;
  _relativeY = Number.NaN;

  getPoolType(): PoolType {
    return PoolType.TYPE_BULLET;
  }

  setShooter(unit: Unit): void {
    this._shooter = unit;
    this._shooterLife = unit.node.life;
  }

  getShooter(): Unit | null {
    return this._shooter;
  }

  /** It flies to the first target; the last one decides whether it hits. */
  setShootArgs(targets: readonly Unit[], skill: SkillRow, _bulletRes: string | null = null): void {
    this._allTargetRoles = [...targets];
    this._skillData = skill;
    this._targetLife = targets[0]?.node.life ?? 0;
    this._asShow = false;
  }

  getSkillData(): SkillRow | null {
    return this._skillData;
  }

  setRelativePosition(x: number, y: number): void {
    this._relativeX = x;
    this._relativeY = y;
  }

  setColor(color: Color | string): void {
    this.node.color = color;
  }

  /** It has arrived. */
  noticeHit(_putBack = true): void {}

  /** Shows that it is lost. */
  explodeEffect(_effect = '10001'): void {}

  breakDoing(_unit: Unit, _again: boolean): void {}

  putSelf2Pool(): void {
    prefabPool.put(FightBullet, this);
  }

  unuse(): void {
    this._shooter = this._skillData = null;
    this._allTargetRoles = [];
    this._shooterLife = this._targetLife = 0;
    this._asShow = true;
    this._relativeX = this._relativeY = Number.NaN;
    this.node.scale = 1;
    this.node.opacity = 255;
  }
}

register({ FightBullet });
