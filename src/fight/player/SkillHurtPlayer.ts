import { PoolType } from '../../util/PoolType';
import type { Amount, BuffRow, Caster, SkillRow } from '../types';
import { BasePlayer } from './BasePlayer';

/** Damage or healing that reaches its unit after the skill's flight. */
export class SkillHurtPlayer extends BasePlayer {
  /** 10000 stands for a source that is no unit. */
  _hurtUid = 10000;
  _atker: Caster | null = null;
  _skillData: SkillRow | null = null;
  /** The buff that it comes from. */
  _useBuffData: BuffRow | null = null;
  _val: Amount = 0;
  /** Heals. */
  _add = false;
  _delayMS = Number.NaN;
  _createMS = 0;
  showLabel = true;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SKILL_HURT;
  }

  setArgs(
    _attacker: Caster | number | null,
    value: Amount,
    skill: SkillRow | null,
    add = false,
    buff: BuffRow | null = null,
  ): void {
    this._val = value;
    this._skillData = skill;
    this._add = add;
    this._useBuffData = buff;
  }

  /** How long the skill flies to its unit. */
  calcDelayMS(): void {}

  override unuse(): void {
    super.unuse();
    this._hurtUid = 10000;
    this._atker = this._skillData = this._useBuffData = null;
    this._val = this._createMS = 0;
    this._add = false;
    this._delayMS = Number.NaN;
    this.showLabel = true;
  }
}
