import { clock } from '../../../../engine';
import {
  type ActionFlagType,
  BuffCoverType,
  type BuffEnum,
  type BuffSpecialActionType,
} from '../../../dataEnum/FightSkillEnum';
import type { BuffArguments } from '../../../dataEnum/scriptArguments';
import type { AttrVO } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { PoolType } from '../../../util/PoolType';
import { PlayStatus } from '../../enums';
import type { Amount, BuffRow, Code, SkillRow, Unit } from '../../types';
import { BasePlayer } from '../BasePlayer';
import { BuffLook } from './BuffLook';

/** A buff on a unit: its life, its acts, and what it leaves when it ends. */
export class BaseBuffPlayer extends BasePlayer {
  _buffData: BuffRow | null = null;
  _createMS = 0;
  /** Stacks. */
  _count = 1;
  _actor: Unit | null = null;
  _actorUid = 0;
  _actorBid = 0;
  /** The caster's attributes when it gave the buff. */
  _actorAttr: AttrVO | null = null;
  _skillData: SkillRow | null = null;
  _preActMS = Number.NaN;
  _playCount = 0;
  _maxPlayCount = Number.NaN;
  /** The buff lasts only while the unit has this flag. */
  _reflectId: ActionFlagType | null = null;
  /** Acts to be made up for. */
  _immCount = 0;
  _actionMask = 0;
  _changeSkillKey = 0;
  protected readonly look = new BuffLook();

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_BASE_BUFF;
  }

  getIsValid(): boolean {
    return this._buffData !== null;
  }

  setArgs(
    buff: BuffRow | number,
    skill: SkillRow | null,
    actor: Unit | null,
    count = 1,
    maxPlayCount = Number.NaN,
    reflectId: ActionFlagType | null = null,
  ): void {
    this._buffData = typeof buff === 'object' ? buff : findBuff(buff);
    this._createMS = clock.now;
    this._skillData = skill;
    this._actor = actor;
    this._actorUid = actor?.getData()?.getUid() ?? 0;
    this._actorBid = actor?.getData()?.getBid() ?? 0;
    this._count = count;
    this._maxPlayCount = maxPlayCount;
    this._reflectId = reflectId;
    this._preActMS = Number.NaN;
    this.initArgs(actor);
  }

  setMaxPlayCount(count = Number.NaN): void {
    this._maxPlayCount = count;
  }

  /** What the kinds need beside the row. */
  setExt(_flag: ActionFlagType): void {}
  protected initArgs(_actor: Unit | null): void {}

  /** How a new buff meets this one, which may start anew or turn into it. */
  equal(_bid: number, _actor: Unit, _count = 1): BuffCoverType {
    return BuffCoverType.NOT_SAME;
  }

  override update(dt: number): PlayStatus {
    return this.getIsValid() ? super.update(dt) : PlayStatus.UNPLAYABLE;
  }

  /** One act; answers whether the buff goes on. */
  protected updateSub(_now: number, _interval: number): boolean {
    return true;
  }

  /** Makes up for the acts of so many ms at once. */
  immediatelyDoMS(_ms: number): void {}

  isSpecialBuffType(type: number): boolean {
    const own = this._buffData?.effect_type1;
    return Array.isArray(own) ? own.includes(type) : own === type;
  }

  onActionFlag(flag: BuffSpecialActionType): void {
    this._actionMask |= flag;
  }

  offActionFlag(flag: BuffSpecialActionType): void {
    this._actionMask &= ~flag;
  }

  isActionFlagOn(flag: BuffSpecialActionType): boolean {
    return (this._actionMask & flag) !== 0;
  }

  /** A value of the caster. */
  getAttrSubVal(code: Code, fallback = 0): number {
    return Number(this._actorAttr?.getSubVal(code) ?? fallback);
  }

  /** A share of a value of the caster; null without one. */
  calcAttrFix(_code: Code, _share: number, _multiply = true): Amount | null {
    return null;
  }

  /** In ms, not-a-number for a buff without an end. `remain`: with the time that its look stays. */
  getDuration(_remain = false): number {
    return this._buffData?.duration1 ?? Number.NaN;
  }

  checkSpecialActionFlag(): boolean {
    return true;
  }

  /** Registers the buff at its unit, and takes it out again. */
  addPlayerBuff(): void {}
  delPlayerBuff(): void {}

  /** Takes back all that it has set on the unit. At every end, while the unit is valid. */
  recoverySpecialFlag(): void {}

  updateActorAttr(): void {}
  updateAnimation(_stay = false): void {}
  updateAnimPlayer(): void {}

  /** Whether it goes on while its unit's skills are stopped. */
  getStopSkillRun(): boolean {
    return false;
  }

  /** The scripts of the other kinds; true when done. */
  _runBuffElement(_args: BuffArguments[BuffEnum.BUFF_ELEMENT]): boolean {
    return true;
  }
  _runBuffChangeShape(_args: BuffArguments[BuffEnum.BUFF_CHANGE_SHAPE]): boolean {
    return true;
  }
  _runStopAction(): boolean {
    return true;
  }
  _runChangeHP(_args: BuffArguments[BuffEnum.BUFF_TYPE_CHANGE_HP]): boolean {
    return true;
  }

  override unuse(): void {
    this.look.stop();
    super.unuse();
    this._buffData = this._actor = this._actorAttr = this._skillData = this._reflectId = null;
    this._count = 1;
    this._actorUid = this._actorBid = this._createMS = this._playCount = 0;
    this._immCount = this._actionMask = this._changeSkillKey = 0;
    this._preActMS = this._maxPlayCount = Number.NaN;
  }
}

const findBuff = (bid: number): BuffRow | null =>
  EDataUtil.getEData('SkillEData', 'SkillBuffEData', bid) ?? null;
