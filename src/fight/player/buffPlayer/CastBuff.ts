import { ATTR_RATIO, AttrVO } from '../../../proto/ProtoVO';
import { MapType } from '../../enums';
import { skillLib } from '../../skill/skillLib';
import type { Amount, BuffRow, Code, Unit } from '../../types';
import { BasePlayer } from '../BasePlayer';
import { type BuffPlan, planOf } from './BuffPlan';

/** The row and caster of a buff, and the values that depend on both. */
export abstract class CastBuff extends BasePlayer {
  _buffData: BuffRow | null = null;
  protected plan: BuffPlan | null = null;
  _actor: Unit | null = null;
  private actorLife = 0;
  _actorUid = 0;
  _actorBid = 0;
  _actorSide = MapType.MAP_COMMON;
  /** The caster's attributes that the row refers to, as of the buff's last action. */
  private readonly _actorAttr = new AttrVO();

  getIsValid(): boolean {
    return this._buffData !== null;
  }

  protected setRow(row: BuffRow | null): void {
    this._buffData = row;
    this.plan = row && planOf(row);
  }

  protected setActor(actor: Unit | null): void {
    const record = actor?.getIsValid() ? actor.getData() : null;
    // Sides can cast as well, but aren't units.
    if (actor && record) {
      this._actor = actor;
      this.actorLife = actor.node.life;
      this._actorUid = record.getUid();
      this._actorBid = record.getBid();
      this._actorSide = actor.getMapType();
    }
    this.updateActorAttr();
  }

  /** If the caster has left, its last values remain. */
  updateActorAttr(): void {
    const { _actor: actor, plan } = this;
    if (!actor || !plan || plan.codes.length === 0 || actor.node.life !== this.actorLife) return;
    const record = actor.getData();
    if (!record) return;
    for (const code of plan.codes) {
      const value = record.getAllAttrSub(code) ?? 0;
      const stored = AttrVO.isPermillage(code) ? Number(value) * ATTR_RATIO : value;
      this._actorAttr.setSubVal(code, stored);
    }
  }

  /** A value of the caster that the row refers to. */
  getAttrSubVal(code: Code, fallback = 0): number {
    return this._actor ? Number(this._actorAttr.getSubVal(code)) : fallback;
  }

  /** A share of such a value; null if there is no caster. */
  calcAttrFix(code: Code, share: number, multiply = true): Amount | null {
    return this._actor && skillLib.calcAttrFix(this._actorAttr, code, share, multiply);
  }

  /** In ms; 0 = as long as the unit exists. `remain` includes the time that its look stays. */
  getDuration(remain = false): number {
    const row = this._buffData;
    if (!row) return Number.NaN;
    const fixed = row.duration1 ?? Number.NaN;
    const own = row.duration ? this.getAttrSubVal(row.duration, Number.NaN) : fixed;
    return remain ? (own || 0) + (row.remain_time ?? 0) : own;
  }

  protected getInterval(): number {
    const row = this._buffData;
    return row?.interval ? this.getAttrSubVal(row.interval) : (row?.interval1 ?? 0);
  }

  override unuse(): void {
    super.unuse();
    this._actorAttr.unuse();
    this._buffData = this.plan = this._actor = null;
    this._actorUid = this._actorBid = this.actorLife = 0;
  }
}
