import { PoolType } from '../../util/PoolType';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Works out the damage of a shot that has hit its unit. */
export class CalcHurtPlayer extends BasePlayer {
  _actor: Unit | null = null;
  _skillData: SkillRow | null = null;
  _showHitLabel = true;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_CALC_HURT;
  }

  setArgs(actor: Unit, skill: SkillRow, showLabel = true): void {
    this._actor = actor;
    this._skillData = skill;
    this._showHitLabel = showLabel;
  }

  override unuse(): void {
    super.unuse();
    this._actor = this._skillData = null;
    this._showHitLabel = true;
  }
}
