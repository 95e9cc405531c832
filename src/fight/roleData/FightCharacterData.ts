import type { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillExtType } from '../../dataEnum/SkillEDataEnum';
import type { AttrVO } from '../../proto/ProtoVO';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import type { Caster, ExtEntry, Path, QueueEntry, SideEntry, SkillRow } from '../types';
import type { BasePlayerData } from './BasePlayerData';
import type { RandomPlantData } from './RandomPlantData';

/** One side of a battle. It casts its own skills, so it answers like a unit. */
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
  /** Calls made so far. */
  callTime = 0;
  realm = 0;
  skinId = 101;
  /** Merges made so far. */
  combo = 0;
  angrySkillBid = 0;
  angry = 0;
  attr: AttrVO | null = null;
  ext: Partial<Record<SkillExtType, number>> | null = null;
  mapType: MapType = MapType.MAP_SELF;
  _skillHitIds: Partial<Record<SkillEnum, number[]>> | null = null;
  readonly _randomUids: number[] = [];
  /** The queue of coming plants. */
  _front: RandomPlantData | null = null;
  _tail: RandomPlantData | null = null;
  /** The entry that was taken last. */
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

  /** The side's own entry, without its cards and its queue. */
  parse({ role_id, srv_id, name, lev, real_lev, hp, sp, realm, combo, ...entry }: SideEntry): void {
    Object.assign(this, { role_id, srv_id, name, lev, real_lev, hp, sp, realm, combo });
    this.hpMax = entry.hp_max;
    this.callTime = entry.call_time;
    this.skinId = entry.skin_id;
  }

  /** Takes over extra values and tells which of the own side's have changed. */
  setExt(_entries: readonly ExtEntry[]): void {}

  /** The fallback also stands for 0. */
  getExtVal(key: SkillExtType, fallback = 0): number {
    return this.ext?.[key] || fallback;
  }

  /** The time now when a skill of the side is due, else not-a-number. */
  checkSkillPlay(_skill: SkillRow | number): number {
    return Number.NaN;
  }

  setSkillPlayMS(_bid: number, _ms?: number): void {}

  /** Notes a monster that a kind of skill has hit; answers how many there are. */
  addSkillHurtUid(_kind: SkillEnum, _uid: number): number {
    return 0;
  }

  delSkillHurtUid(_uid: number): boolean {
    return false;
  }

  /** Appends what the server has chosen; known entries are skipped. */
  readRandomPlants(_entries: readonly QueueEntry[]): void {}

  /** Gives a new plant the kind and uid at the head of the queue; false when that is empty. */
  getNextPlantId(_plant: BasePlayerData): boolean {
    return false;
  }

  /** Drops the entries up to those with these uids. */
  delRandomData(_uids: number | readonly number[]): void {}

  /** The plant that was taken last stands, or its entry goes back to the head of the queue. */
  setCurUseData(_confirm = true): void {}

  unuse(): void {
    this._randomUids.length = 0;
    this._front = this._tail = this._curUseData = null;
    this.attr = this.ext = this._skillHitIds = this._skillPlayMS = null;
  }
}
