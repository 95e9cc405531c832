import { clock } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { PlayStatus } from '../enums';
import { isUnit } from '../kinds';
import { skillLib } from '../skill/skillLib';
import type { Amount, BuffRow, Caster, SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** The uid for sources that aren't units. */
const NOBODY = 10000;
const HURT = '#FFFFFF';
const HEAL = '#00FF00';

/** Damage or healing that reaches its unit after the skill has flown there. */
export class SkillHurtPlayer extends BasePlayer {
  _hurtUid = NOBODY;
  _atker: Unit | null = null;
  _skillData: SkillRow | null = null;
  /** The buff that causes it. */
  _useBuffData: BuffRow | null = null;
  _val: Amount = 0;
  /** The amount reserved on its unit until it lands or is dropped. */
  private reserved: Amount = 0;
  /** Whether it heals. */
  _add = false;
  _delayMS = Number.NaN;
  _createMS = 0;
  showLabel = true;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SKILL_HURT;
  }

  /** Whoever adds the player must reserve the value on the unit. */
  setArgs(
    attacker: Caster | number | null,
    value: Amount,
    skill: SkillRow | null,
    add = false,
    buff: BuffRow | null = null,
  ): void {
    this._val = this.reserved = value;
    this._skillData = skill;
    this._add = add;
    this._useBuffData = buff;
    this._createMS = clock.now;
    if (typeof attacker === 'number') this._hurtUid = attacker;
    else if (isUnit(attacker)) this.setAttacker(attacker);
    this.calcDelayMS();
  }

  /** If the attacker has left, nothing arrives. */
  private setAttacker(attacker: Unit): void {
    if (!attacker.getIsValid()) {
      this._val = 0;
      return;
    }
    this._atker = attacker;
    this._hurtUid = attacker.getData()?.getUid() ?? NOBODY;
    if (!this._add) skillLib.creditHit(attacker, this._val);
  }

  override setPlayRole(unit: Unit): void {
    super.setPlayRole(unit);
    this.calcDelayMS();
  }

  /** Sets how long the skill takes to reach its unit. */
  calcDelayMS(): void {
    const { _skillData: skill, _atker: attacker, _player: unit } = this;
    if (!skill?.fly_time && !skill?.fly_time2) return;
    this._delayMS =
      attacker && unit
        ? skillLib.getFlyTime(skill, attacker, unit)
        : skill.fly_time || (skill.fly_time2 ?? 0);
  }

  override update(): PlayStatus {
    if (!this.getValidPlayer()) return PlayStatus.UNPLAYABLE;
    if (clock.now - this._createMS < this._delayMS) return PlayStatus.PLAYABLE;
    if (Number(this._val) !== 0 && this._player?.getIsValid()) this.land(this._player);
    return PlayStatus.UNPLAYABLE;
  }

  private land(unit: Unit): void {
    const { _skillData: skill, _hurtUid: uid, _add: add } = this;
    const value = add ? this._val : assetsMgr.doAllMapOtherRoles(unit, this._val, skill, uid);
    unit.changeHP(value, uid, skill, add, this._useBuffData);
    if (this.showLabel) assetsMgr.showLabel(unit, value, false, add ? HEAL : HURT);
  }

  override unuse(): void {
    if (this.getValidPlayer()) this._player?.doPreHurt(this.reserved, this._add, true);
    super.unuse();
    this._hurtUid = NOBODY;
    this._atker = this._skillData = this._useBuffData = null;
    this._val = this.reserved = this._createMS = 0;
    this._add = false;
    this._delayMS = Number.NaN;
    this.showLabel = true;
  }
}
