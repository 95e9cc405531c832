import { Label } from '../../../engine';
import type { ActionFlagType, BuffType } from '../../dataEnum/FightSkillEnum';
import { addInt64, subInt64 } from '../../util/int64';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { short } from '../../util/text/format';
import { assetsMgr } from '../AssetMgr';
import type { FightBullet } from '../effect/FightBullet';
import { type MapType, MonsterSortType, NO_SIDE } from '../enums';
import { Gait } from '../looks/Gait';
import type { RunPlayer } from '../player/RunPlayer';
import type { MonsterData } from '../roleData/MonsterData';
import { skillLib } from '../skill/skillLib';
import type { Amount, BreakRef, Monster, SkillRow, Unit } from '../types';
import { BaseRole } from './BaseRole';

/** The health of a monster, the hits on it and its death. */
export class MonsterLife extends BaseRole {
  declare _data: MonsterData | null;
  protected readonly hpLabel = this.bind('hpLabel', Label);
  protected readonly gait = this.bind('rootSprite', Gait);
  /** Everything that is aiming at it. */
  readonly _canBreakRefs: BreakRef[] = [];
  /** The units that have hit it, by uid and by kind. */
  readonly _hitIds: number[] = [];
  readonly _hitBids: number[] = [];
  _isDead = false;
  /** Changes to its health that are still on their way; damage is negative. */
  _preHurt = '0';
  /** Consecutive hits by kind of plant. */
  readonly _beHurtByBidCount = new Map<number, number>();
  /** When each circling bullet last hit it. */
  elementHurtRecord: Record<number, number> = {};
  readonly _typeBuffIds = new Map<BuffType, number[]>();
  /** Number of hits each mark applies to, as there may be several in a frame. */
  private readonly marks = new Map<ActionFlagType, number>();

  protected override get self(): Monster {
    return this as unknown as Monster;
  }

  override getData(): MonsterData | null {
    return this._data;
  }

  override get aside(): Readonly<Point> {
    return this.gait.aside;
  }

  override getIsValid(alive = true): boolean {
    return this._data !== null && !(alive && this._isDead);
  }

  /** The side whose lists contain it. */
  override getMapType(): MapType {
    return this._data?.listType ?? NO_SIDE;
  }

  override getHp(ratio = 1): Amount {
    const hp = this._data?.hp ?? 0;
    return ratio === 1 ? hp : skillLib.ratioValue(hp, ratio);
  }

  /** Damage to a dead monster is ignored, so that each death is reported once. */
  override changeHP(
    value: Amount,
    killer: Unit | number | null,
    _skill: SkillRow | null,
    add = false,
  ): void {
    const record = this._data;
    if (!record || this._isDead || Number(value) === 0) return;
    if (!add) {
      // The final blow only counts for the health that was left.
      assetsMgr.totalHurtVal += Math.min(Number(value), Number(record.hp));
      this.gait.flinch();
    }
    record.hp = add ? addInt64(record.hp, value) : subInt64(record.hp, value);
    this.updateHP(record.hp);
    if (!this._isDead) {
      assetsMgr.updateMonster(this.self, MonsterSortType.HP, add);
      return;
    }
    assetsMgr.addMonDieData(this.self, killer);
    record.hp = '0';
  }

  /** Shows its health, and lets it live or die accordingly unless `labelOnly` is set. */
  override updateHP(hp: Amount, labelOnly = false): void {
    if (!labelOnly) this.live(Number(hp) > 0);
    this.showHp(this._isDead ? 0 : hp);
  }

  private live(alive: boolean): void {
    if (alive !== this._isDead) return;
    this._isDead = !alive;
    if (alive) this.revive();
    // Only the client that reports these monsters removes the dead ones.
    else if (!assetsMgr.speaksFor(this.getMapType())) this.setVisible(false);
  }

  protected showHp(hp: Amount): void {
    this.hpLabel.text = assetsMgr.getFightNumber(short(Number(hp)), '0');
  }

  /** It continues walking from where it died. */
  private revive(): void {
    this.setVisible(true);
    const walk = this.players.find((player) => player.getType() === PoolType.TYPE_PLAYER_RUN);
    (walk as RunPlayer | null)?.setPreMoveMS(assetsMgr.fightMS);
  }

  override doPreHurt(value: Amount, add = false, landed = false): void {
    const change = add === landed ? subInt64 : addInt64;
    this._preHurt = change(this._preHurt, value);
  }

  override getPreDie(): boolean {
    if (!this._data) return true;
    return this._preHurt !== '0' && Number(addInt64(this._data.hp, this._preHurt)) <= 0;
  }

  /** A skill marks the monster for a hit, and the hit uses up the mark. */
  addMark(flag: ActionFlagType): void {
    this.marks.set(flag, (this.marks.get(flag) ?? 0) + 1);
    this.onActionFlag(flag);
  }

  useMark(flag: ActionFlagType): void {
    const left = (this.marks.get(flag) ?? 1) - 1;
    if (left > 0) this.marks.set(flag, left);
    else {
      this.marks.delete(flag);
      this.offActionFlag(flag);
    }
  }

  /** Called when a shot has hit; it no longer needs to know if the monster leaves. */
  noticeHit(shot: FightBullet): void {
    const shooter = shot.getShooter();
    const skill = shot.getSkillData();
    if (shooter && skill) this.playHit(shooter, skill);
    this.delCanBreakRef(shot);
  }

  /** Calculates the damage in its next turn. */
  playHit(actor: Unit, skill: SkillRow): void {
    if (!actor.getIsValid() || !this.getIsValid()) return;
    const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_CALC_HURT);
    player.priority = 1;
    player.setArgs(actor, skill);
    this.addPlayer(player);
  }

  /** Records who has hit it, by uid or by kind. */
  addHitRole(unit: Unit | number | null, byUid = true): void {
    const key = keyOf(unit, byUid);
    const hits = byUid ? this._hitIds : this._hitBids;
    if (key !== null && !hits.includes(key)) hits.push(key);
  }

  /** Whether this unit or kind hasn't hit it yet. */
  checkCanHit(unit: Unit | number | null, byUid = true): boolean {
    const key = keyOf(unit, byUid);
    return key !== null && !(byUid ? this._hitIds : this._hitBids).includes(key);
  }

  override addBeHurtCount(bid: number, count = 1): void {
    this._beHurtByBidCount.set(bid, this.getBeHurtCount(bid) + count);
  }

  override getBeHurtCount(bid: number): number {
    return this._beHurtByBidCount.get(bid) ?? 0;
  }

  override resetBeHurtCount(bid: number): void {
    this._beHurtByBidCount.delete(bid);
  }

  override addBuffId(bid: number, type: BuffType): boolean {
    const ids = this._typeBuffIds.get(type);
    if (ids?.includes(bid)) return false;
    if (ids) ids.push(bid);
    else this._typeBuffIds.set(type, [bid]);
    return true;
  }

  override delBuffId(bid: number, type: BuffType): boolean {
    const ids = this._typeBuffIds.get(type) ?? [];
    const place = ids.indexOf(bid);
    if (place >= 0) ids.splice(place, 1);
    return place >= 0;
  }

  override getBuffCount(type: BuffType): number {
    return this._typeBuffIds.get(type)?.length ?? 0;
  }

  addCanBreakRef(holder: BreakRef): void {
    if (this._data && !this._canBreakRefs.includes(holder)) this._canBreakRefs.push(holder);
  }

  delCanBreakRef(holder: BreakRef): void {
    const place = this._canBreakRefs.indexOf(holder);
    if (place >= 0) this._canBreakRefs.splice(place, 1);
  }

  override unuseSub(): void {
    this.setVisible(true);
    for (const holder of this._canBreakRefs.splice(0)) holder.breakDoing(this.self, true);
    this._hitIds.length = this._hitBids.length = 0;
    this._isDead = false;
    this._preHurt = '0';
    this._beHurtByBidCount.clear();
    this.elementHurtRecord = {};
    this._typeBuffIds.clear();
    this.marks.clear();
    this.gait.reset();
  }
}

const keyOf = (unit: Unit | number | null, byUid: boolean): number | null => {
  if (typeof unit === 'number') return unit;
  const record = unit?.getData();
  return (byUid ? record?.getUid() : record?.getBid()) ?? null;
};
