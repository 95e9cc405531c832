import { EventMgr } from '../../core/EventMgr';
import type { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillExtType } from '../../dataEnum/SkillEDataEnum';
import { protoRegister } from '../../proto/ProtoMessages';
import { AttrVO } from '../../proto/ProtoVO';
import { GameEvent } from '../../util/GameEvent';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import type { Caster, ExtEntry, Path, QueueEntry, SideEntry, SkillRow } from '../types';
import type { BasePlayerData } from './BasePlayerData';
import { RandomPlantData } from './RandomPlantData';

/** One side of a battle. It can use skills of its own, so it implements `Caster` like a unit. */
export class FightCharacterData implements Caster {
  role_id: string | null = null;
  srv_id = 0;
  name = '';
  /** The trophy tier, and the player's level. */
  lev = 0;
  real_lev = 0;
  hp = 0;
  hpMax = 0;
  /** Energy. */
  sp = 0;
  /** Number of calls so far. */
  callTime = 0;
  realm = 0;
  skinId = 101;
  /** Number of merges so far. */
  combo = 0;
  angrySkillBid = 0;
  angry = 0;
  attr: AttrVO | null = null;
  ext: Partial<Record<SkillExtType, number>> | null = null;
  mapType: MapType = MapType.MAP_SELF;
  _skillHitIds: Partial<Record<SkillEnum, number[]>> | null = null;
  readonly _randomUids: number[] = [];
  /** The queue of upcoming plants. */
  _front: RandomPlantData | null = null;
  _tail: RandomPlantData | null = null;
  /** The entry taken last. */
  _curUseData: RandomPlantData | null = null;
  _skillPlayMS: Record<number, number> | null = null;

  getType(): PoolType {
    return PoolType.TYPE_CHARACTER;
  }

  getData(): null {
    return null;
  }

  getIsValid(): boolean {
    return this.role_id !== null;
  }

  getMapType(): MapType {
    return this.mapType;
  }

  getMap(): Path | null {
    return assetsMgr.getMap(this.mapType);
  }

  getRandomUids(): number[] {
    return this._randomUids;
  }

  /** Reads the side's own entry, without its cards and its queue. */
  parse({ role_id, srv_id, name, lev, real_lev, hp, sp, realm, combo, ...entry }: SideEntry): void {
    Object.assign(this, { role_id, srv_id, name, lev, real_lev, hp, sp, realm, combo });
    this.hpMax = entry.hp_max;
    this.callTime = entry.call_time;
    this.skinId = entry.skin_id;
    this.attr ??= protoRegister.get(AttrVO);
    this.attr.copyFrom(entry.attr);
    this.ext = {};
    this.setExt(entry.ext);
  }

  /** Stores extra values and, for the player's side, reports which have changed. */
  setExt(entries: readonly ExtEntry[]): void {
    this.ext ??= {};
    let mask = 0;
    for (const { key, val } of entries as readonly { key: SkillExtType; val: number }[]) {
      if (this.ext[key] === val) continue;
      this.ext[key] = val;
      mask |= 1 << key;
    }
    const own = this.mapType === MapType.MAP_SELF;
    if (mask > 0 && own) EventMgr.emit(GameEvent.FIGHT_DATA_CHANGE, mask);
  }

  /** Also returns the fallback if the value is 0. */
  getExtVal(key: SkillExtType, fallback = 0): number {
    return this.ext?.[key] || fallback;
  }

  /** The current time if a skill of the side is due, else NaN. */
  checkSkillPlay(skill: SkillRow | number): number {
    const row = typeof skill === 'number' ? assetsMgr.getSkillData(skill) : skill;
    if (!row) return Number.NaN;
    const now = assetsMgr.fightMS;
    const last = this._skillPlayMS?.[row.bid];
    if (!last && (row.fcd || row.fcd1)) return now;
    if (row.cd2 === undefined) return Number.NaN;
    return !last || now - last >= row.cd2 ? now : Number.NaN;
  }

  setSkillPlayMS(bid: number, ms?: number): void {
    this._skillPlayMS ??= {};
    this._skillPlayMS[bid] = ms || assetsMgr.fightMS;
  }

  /** Records a monster hit by a kind of skill. Returns the number of monsters hit so far. */
  addSkillHurtUid(kind: SkillEnum, uid: number): number {
    this._skillHitIds ??= {};
    this._skillHitIds[kind] ??= [];
    const uids = this._skillHitIds[kind];
    if (!uids.includes(uid)) uids.push(uid);
    return uids.length;
  }

  delSkillHurtUid(uid: number): boolean {
    let found = false;
    for (const uids of Object.values(this._skillHitIds ?? {})) {
      const place = uids.indexOf(uid);
      if (place >= 0) uids.splice(place, 1);
      found ||= place >= 0;
    }
    return found;
  }

  /** Appends the plants chosen by the server, skipping known entries. */
  readRandomPlants(entries: readonly QueueEntry[]): void {
    for (const entry of entries) {
      if (this._tail && entry.index <= this._tail.index) continue;
      const added = pool.get(PoolType.TYPE_PLANT_RANDOM_DATA, RandomPlantData);
      added.parse(entry);
      if (this._tail) this._tail.next = added;
      else this._front = added;
      this._tail = added;
    }
  }

  /** Assigns the kind and uid at the front of the queue to a new plant; false if the queue is empty. */
  getNextPlantId(plant: BasePlayerData): boolean {
    this.setCurUseData();
    const entry = this.shift();
    if (!entry) return false;
    plant.setBid(entry.bid);
    plant.setUid(entry.tid);
    this._curUseData = entry;
    return true;
  }

  private shift(): RandomPlantData | null {
    const entry = this._front;
    this._front = entry?.next ?? null;
    if (!this._front) this._tail = null;
    if (entry) entry.next = null;
    return entry;
  }

  /** Removes the entries up to those with these uids. */
  delRandomData(uids: number | readonly number[]): void {
    const left = new Set(typeof uids === 'number' ? [uids] : uids);
    let used = 0;
    let place = 0;
    for (let entry = this._front; entry && left.size > 0; entry = entry.next) {
      place++;
      if (left.delete(entry.tid)) used = place;
    }
    for (; used > 0; used--) pool.put(this.shift());
  }

  /** Confirms the plant taken last, or returns its entry to the front of the queue. */
  setCurUseData(confirm = true): void {
    const entry = this._curUseData;
    this._curUseData = null;
    if (!entry) return;
    if (confirm) {
      pool.put(entry);
      return;
    }
    entry.next = this._front;
    this._front = entry;
    this._tail ??= entry;
  }

  unuse(): void {
    this.setCurUseData();
    while (this._front) pool.put(this.shift());
    this._randomUids.length = 0;
    protoRegister.put(this.attr);
    this.attr = this.ext = this._skillHitIds = this._skillPlayMS = null;
  }
}
