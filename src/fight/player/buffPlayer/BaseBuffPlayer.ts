import { clock } from '../../../../engine';
import {
  ActionFlagType,
  BuffActionType,
  BuffCoverType,
  type BuffEnum,
  BuffSpecialActionType,
  BuffSpecialId,
  BuffType,
} from '../../../dataEnum/FightSkillEnum';
import type { BuffArguments } from '../../../dataEnum/scriptArguments';
import { EDataUtil } from '../../../util/EDataUtil';
import { PoolType } from '../../../util/PoolType';
import { assetsMgr } from '../../AssetMgr';
import { PlayStatus, RunAttrType } from '../../enums';
import type { BuffRow, SkillRow, Unit } from '../../types';
import { BuffLook } from './BuffLook';
import { CastBuff } from './CastBuff';
import { cover } from './coverRules';

const { DIE_CALL, STOP_SKILL, IGNORE_ADD_BUFF, PLAY_STAY_ANIM, SET_FIX_SPEED, POISONED_FLAG } =
  BuffSpecialActionType;

/** A buff on a unit: how long it lasts, what it does, and what remains afterwards. */
export class BaseBuffPlayer extends CastBuff {
  /** Engine time, so the buff ages even during a pause. */
  _createMS = 0;
  /** Number of stacks. */
  _count = 1;
  _skillData: SkillRow | null = null;
  _preActMS = Number.NaN;
  _playCount = 0;
  _maxPlayCount = Number.NaN;
  /** If set, the buff only lasts while the unit has this flag. */
  _reflectId: ActionFlagType | null = null;
  /** Actions still to make up for after the buff was aged, one per frame. */
  _immCount = 0;
  _actionMask = 0;
  _changeSkillKey = 0;
  private registered = false;
  protected readonly look = new BuffLook();

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_BASE_BUFF;
  }

  setArgs(
    buff: BuffRow | number,
    skill: SkillRow | null,
    actor: Unit | null,
    count = 1,
    maxPlayCount = Number.NaN,
    reflectId: ActionFlagType | null = null,
  ): void {
    this.setRow(typeof buff === 'object' ? buff : findBuff(buff));
    this._createMS = clock.now;
    this._skillData = skill;
    this._count = count;
    this._maxPlayCount = maxPlayCount;
    this._reflectId = reflectId;
    this._preActMS = Number.NaN;
    this.setActor(actor);
  }

  override setPlayRole(unit: Unit): void {
    super.setPlayRole(unit);
    this.updateAnimation();
    this.addPlayerBuff();
  }

  setMaxPlayCount(count = Number.NaN): void {
    this._maxPlayCount = count;
  }

  /** For anything a kind of buff needs in addition to its row. */
  setExt(_flag: ActionFlagType): void {}

  /** How a new buff interacts with this one. This one may restart or turn into the new one. */
  equal(bid: number, actor: Unit | null, count = 1): BuffCoverType {
    const own = this._buffData;
    const grouped = own?.cover_type === BuffCoverType.SAME_GROUP_RECOVER;
    const added = own?.bid === bid ? own : grouped ? findBuff(bid) : null;
    if (!own || !added) return BuffCoverType.NOT_SAME;
    const sameActor = actor !== null && actor.getData()?.getUid() === this._actorUid;
    const { answer, restart, replace } = cover(own, this._count, added, count, sameActor);
    if (restart !== undefined) this.restart(restart, replace ? added : own);
    return answer;
  }

  private restart(count: number, row: BuffRow): void {
    const shown = row === this._buffData && !this.isActionFlagOn(PLAY_STAY_ANIM);
    const sameLook = count === this._count || row.anime_type !== BuffActionType.COUNT_FRAME;
    this._createMS = clock.now;
    this._count = count;
    if (shown && sameLook) return;
    if (!shown) {
      this.recoverySpecialFlag();
      this._actionMask = 0;
      this.setRow(row);
      this.updateActorAttr();
      this.addPlayerBuff();
    }
    this.updateAnimation();
  }

  override update(dt: number): PlayStatus {
    const row = this._buffData;
    const unit = this._player;
    if (!row || !unit || super.update(dt) === PlayStatus.UNPLAYABLE) return PlayStatus.UNPLAYABLE;
    return this.goesOn(row, unit, clock.now) ? PlayStatus.PLAYABLE : PlayStatus.UNPLAYABLE;
  }

  private goesOn(row: BuffRow, unit: Unit, now: number): boolean {
    if (this._reflectId !== null && !unit.isActionFlagOn(this._reflectId)) return false;
    if (this._immCount > 0) {
      this._immCount--;
      this.act(unit);
      return true;
    }
    const type = row.effect_type ?? BuffType.NONE;
    if (type === BuffType.DE && assetsMgr.clearRoundDeBuff) return false;
    if (unit.isIgnoreBuffType(type)) return false;
    if (unit.isActionFlagOn(ActionFlagType.STOP_SKILL) && !this.getStopSkillRun()) return true;
    const duration = this.getDuration();
    const endless = duration <= 0;
    // After its duration, the buff only leaves its lasting look.
    if (!endless && !(this._createMS + duration >= now)) return this.stay(row, now, duration || 0);
    if (!this.checkSpecialActionFlag()) return false;
    this.updateAnimPlayer();
    this.updateSub(now, this.getInterval());
    return true;
  }

  /** The effect has ended, but its look remains for a while. */
  private stay({ remain_time }: BuffRow, now: number, duration: number): boolean {
    if (!remain_time || this._createMS + duration + remain_time <= now) return false;
    if (!this.isActionFlagOn(PLAY_STAY_ANIM)) {
      this.recoverySpecialFlag();
      this._actionMask = PLAY_STAY_ANIM;
      this.updateAnimation(true);
    }
    this.updateAnimPlayer();
    return true;
  }

  /** Acts when it is due. */
  protected updateSub(now: number, interval: number): void {
    const { _buffData: row, _player: unit } = this;
    if (!row || !unit) return;
    // A buff with a limited number of actions waits until a hit has used up the last one.
    const capped = !Number.isNaN(this._maxPlayCount);
    if (capped && this._playCount >= this._maxPlayCount) return;
    if (capped && unit.getTypeRunAttr(RunAttrType.CALC_HURT)) return;
    if (Number.isNaN(this._preActMS)) {
      if (row.first_delay) {
        if (this._createMS + row.first_delay > now) return;
        this._preActMS = now - interval;
      } else this._preActMS = now;
    }
    if (this._preActMS + interval > now) return;
    this._preActMS = now;
    this.act(unit);
  }

  private act(unit: Unit): void {
    const { plan } = this;
    if (!plan) return;
    this._playCount++;
    this.updateActorAttr();
    const { DEFAULT, CALC_HURT } = RunAttrType;
    const layer = Number.isNaN(this._maxPlayCount) ? DEFAULT : CALC_HURT;
    for (const [code, amount] of plan.attributes) {
      unit.changeRunAttr(code, amount * this._count, layer);
    }
    for (const script of plan.scripts) script(this);
  }

  /** Ages the buff by this many ms at once, and makes up for the actions due in that time. */
  immediatelyDoMS(ms: number): void {
    const duration = this.getDuration();
    const interval = this.getInterval();
    const aged = duration > 0 ? Math.min(ms, this._createMS + duration - clock.now) : ms;
    if (!(aged > 0 && interval > 0)) return;
    this._createMS -= aged;
    this._immCount = Math.max(Math.floor(aged / interval), 1);
  }

  isSpecialBuffType(type: number): boolean {
    const own = this._buffData?.effect_type1;
    return typeof own === 'object' ? own.includes(type) : own === type;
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

  /** The transformation into another shape ends with its flag. */
  checkSpecialActionFlag(): boolean {
    const { BUFF_LIGHT_CHANGE_SHAPE } = ActionFlagType;
    if (this._buffData?.bid !== BuffSpecialId.BUFF_LIGHT_CHANGE_SHAPE) return true;
    return !!this._player?.isActionFlagOn(BUFF_LIGHT_CHANGE_SHAPE);
  }

  /** Registers the buff on its unit; `delPlayerBuff` removes it again. */
  addPlayerBuff(): void {
    const { _player: unit, _buffData: row } = this;
    if (!unit || !row || this.registered) return;
    this.registered = true;
    const type = row.effect_type ?? BuffType.NONE;
    if (type === BuffType.ADD) unit.insertAddBuffUid(this);
    for (const mark of marksOf(row)) unit.addSpecialBuffUid(mark, this);
    unit.addBuffId(row.bid, type);
  }

  delPlayerBuff(): void {
    const { _player: unit, _buffData: row } = this;
    if (!unit || !row || !this.registered) return;
    this.registered = false;
    unit.removeAddBuffUid(this);
    for (const mark of marksOf(row)) unit.delSpecialBuffUid(mark, this);
    unit.delBuffId(row.bid, row.effect_type ?? BuffType.NONE);
  }

  /** Undoes everything it has set on the unit, however it ends. */
  recoverySpecialFlag(): void {
    const unit = this._player;
    if (!unit) return;
    if (this.isActionFlagOn(DIE_CALL)) {
      unit.dieCallBuffId = 0;
      unit.offActionFlag(ActionFlagType.DIE_CALL_BUFF);
    }
    if (this.isActionFlagOn(STOP_SKILL)) unit.setLevMask(false, ActionFlagType.BUFF_1013_MASK);
    if (this.isActionFlagOn(IGNORE_ADD_BUFF))
      unit.offActionFlag(ActionFlagType.IGNORE_ADD_ALL_BUFF);
    if (this.isActionFlagOn(SET_FIX_SPEED)) unit.setFixSpeed(Number.NaN);
    // While the unit is being removed, its death still needs to know what poisoned it.
    const leaves = unit.isActionFlagOn(ActionFlagType.START_UNUSE);
    if (this.isActionFlagOn(POISONED_FLAG) && !leaves) unit.poisionBuffId = 0;
    this.delPlayerBuff();
  }

  updateAnimation(stay = false): void {
    const { _player: unit, _buffData: row } = this;
    const map = assetsMgr.getMapNode();
    const layer = this.isActionFlagOn(STOP_SKILL) ? map?.topNode : map?.effectNode;
    if (unit && row) this.look.start(layer, unit, this._actor, row, this._count, stay);
  }

  updateAnimPlayer(): void {
    if (this.look.isDue()) this.updateAnimation(this.isActionFlagOn(PLAY_STAY_ANIM));
  }

  /** Whether it continues while its unit's skills are blocked. */
  getStopSkillRun(): boolean {
    return false;
  }

  /** Scripts implemented by other kinds of buffs. */
  _runBuffElement(_args: BuffArguments[BuffEnum.BUFF_ELEMENT]): void {}
  _runBuffChangeShape(_args: BuffArguments[BuffEnum.BUFF_CHANGE_SHAPE]): void {}
  _runStopAction(): void {}
  _runChangeHP(_args: BuffArguments[BuffEnum.BUFF_TYPE_CHANGE_HP]): void {}

  override unuse(): void {
    this.look.stop();
    this.recoverySpecialFlag();
    super.unuse();
    this._skillData = this._reflectId = null;
    this._count = 1;
    this._createMS = this._playCount = this._immCount = 0;
    this._actionMask = this._changeSkillKey = 0;
    this._preActMS = this._maxPlayCount = Number.NaN;
  }
}

const findBuff = (bid: number): BuffRow | null =>
  EDataUtil.getEData('SkillEData', 'SkillBuffEData', bid) ?? null;

const NO_MARKS: readonly number[] = [];

function marksOf({ effect_type1: marks }: BuffRow): readonly number[] {
  if (typeof marks === 'object') return marks;
  return marks === undefined ? NO_MARKS : [marks];
}
