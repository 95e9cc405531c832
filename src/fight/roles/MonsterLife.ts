import { Label } from '../../../engine';
import type { BuffType } from '../../dataEnum/FightSkillEnum';
import type { FightBullet } from '../effect/FightBullet';
import { type MapType, NO_SIDE } from '../enums';
import type { MonsterData } from '../roleData/MonsterData';
import type { Amount, BreakRef, SkillRow, Unit } from '../types';
import { BaseRole } from './BaseRole';

/** A monster's life, its hits and its death. */
export class MonsterLife extends BaseRole {
  declare _data: MonsterData | null;
  protected readonly hpLabel = this.bind('hpLabel', Label);
  /** Who aims at it. */
  readonly _canBreakRefs: BreakRef[] = [];
  /** The units that have hit it, and their kinds. */
  readonly _hitIds: number[] = [];
  readonly _hitBids: number[] = [];
  _isDead = false;
  /** The change of life that is on its way: damage counts negative. */
  _preHurt: Amount | null = null;
  /** Hits in a row by kind of plant. */
  _beHurtByBidCount: Record<number, number> = {};
  /** When each circling bullet hit it last. */
  elementHurtRecord: Record<number, number> = {};
  readonly _typeBuffIds: Partial<Record<BuffType, number[]>> = {};

  override getData(): MonsterData | null {
    return this._data;
  }

  override getIsValid(alive = true): boolean {
    return this._data !== null && !(alive && this._isDead);
  }

  override getMapType(): MapType {
    return this._data?.listType ?? NO_SIDE;
  }

  override getHp(_ratio = 1): Amount {
    return this._data?.hp ?? 0;
  }

  /** A shot has arrived. */
  noticeHit(_shot: FightBullet): void {}

  /** Works out the damage in its next turn. */
  playHit(_actor: Unit, _skill: SkillRow): void {}

  /** Notes who has hit it, by uid or by kind. */
  addHitRole(_unit: Unit | number, _byUid = true): void {}

  /** Whether that one hasn't hit it yet. */
  checkCanHit(_unit: Unit | number, _byUid = true): boolean {
    return true;
  }

  addCanBreakRef(holder: BreakRef): void {
    if (this._data && !this._canBreakRefs.includes(holder)) this._canBreakRefs.push(holder);
  }

  delCanBreakRef(holder: BreakRef): void {
    const place = this._canBreakRefs.indexOf(holder);
    if (place >= 0) this._canBreakRefs.splice(place, 1);
  }

  override unuseSub(): void {
    this._canBreakRefs.length = this._hitIds.length = this._hitBids.length = 0;
    this._isDead = false;
    this._preHurt = null;
    this._beHurtByBidCount = {};
    this.elementHurtRecord = {};
  }
}
