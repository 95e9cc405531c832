import type { Row } from '../../dataEnum/tables';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { FightResType, MapType, NO_SIDE } from '../enums';
import type { MonsterEntry } from '../types';
import { BasePlayerData } from './BasePlayerData';

export class MonsterData extends BasePlayerData {
  realm = 0;
  pathId = 0;
  /** The side whose lists contain it; `MAP_COMMON` on the section shared by both. */
  listType: MapType = NO_SIDE;
  /** A 64-bit integer as text. */
  hp = '0';
  /** `Entrance` */
  type = -1;
  /** Distance walked along the path. */
  pixel = 0;
  /** The last position reported by the leading client, until the walk has applied it. */
  _syncPos = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_ROLE_MONSTER;
  }

  override getCfgData(bid: number): Row<'MonEData', 'PlantMonsterEData'> | null {
    const row = EDataUtil.getEData('MonEData', 'PlantMonsterEData', bid) ?? null;
    assetsMgr.addFightPreloadRes(row?.res_bid, FightResType.PLANT);
    assetsMgr.addFightPreloadRes(row?.die_sound, FightResType.AUDIO);
    return row;
  }

  override getPathId(): number {
    return this.pathId;
  }

  override parse(entry: MonsterEntry): void {
    super.parse(entry);
    const { realm, path_id, tid, bid, hp, type } = entry;
    this.realm = realm;
    this.pathId = path_id;
    this.setMapType(assetsMgr.getMapTypeByRealm(realm), path_id);
    // A known monster stays in its current lists.
    if (this.listType === NO_SIDE) {
      this.listType = realm === MapType.MAP_COMMON ? MapType.MAP_COMMON : this.getMapType();
    }
    this.setUid(tid);
    this.setBid(bid);
    this.hp = hp;
    this.type = type;
    this.parseSkillAndAttr(entry, true);
  }

  setPixel(distance: number): void {
    this.pixel = distance;
  }

  /** The value by which monsters are sorted: the distance walked, or in adventures the remaining distance. */
  getPixel(): number {
    const left = assetsMgr.checkIsRiskType() && this.map;
    return left ? left.getTotalPixel() - this.pixel : this.pixel;
  }

  override syncPosAndHP(position = Number.NaN, hp?: string): void {
    this._syncPos = position;
    if (hp !== undefined) this.hp = hp;
  }

  getSyncPos(): number {
    return this._syncPos;
  }

  override unuse(): void {
    this.pathId = this.pixel = 0;
    this.listType = NO_SIDE;
    this.hp = '0';
    this.type = -1;
    this._syncPos = Number.NaN;
    super.unuse();
  }
}
