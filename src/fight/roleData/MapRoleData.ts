import type { Row } from '../../dataEnum/tables';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { FightResType } from '../enums';
import type { CallEntry } from '../types';
import { BasePlayerData } from './BasePlayerData';

/** An object summoned onto a path by a plant. */
export class MapRoleData extends BasePlayerData {
  pathId = 0;
  /** The cell of the plant that summoned it. */
  ownerGridId = 0;
  /** Where it lands. */
  setX = Number.NaN;
  setY = Number.NaN;
  /** Direction of the path there. */
  degree = 0;
  /** Distance along the path. */
  pixel = 0;

  override getType(): PoolType {
    return PoolType.TYPE_ROLE_MAP;
  }

  override getCfgData(bid: number): Row<'PlantEData', 'PlantCallEData'> | null {
    const row = EDataUtil.getEData('PlantEData', 'PlantCallEData', bid) ?? null;
    assetsMgr.addFightPreloadRes(row?.sound2, FightResType.AUDIO);
    return row;
  }

  override getPathId(): number {
    return this.pathId;
  }

  override parse(entry: CallEntry): void {
    super.parse(entry);
    this.pathId = entry.path_id;
    this.setMapType(assetsMgr.getMapTypeByRealm(entry.realm), entry.path_id);
    this.setUid(entry.tid);
    this.setBid(entry.bid);
    this.ownerGridId = entry.plant_grid_id;
    this.parseSkillAndAttr(entry);
  }

  /** Whether its picture is animated. */
  getIsAnim(): boolean {
    const res = this.getCfg('res_bid');
    return !!res && assetsMgr.checkIsAnim(String(res));
  }

  /** Whether it blocks monsters. */
  getIsBlock(): boolean {
    return Number(this.getCfg('is_block')) > 0;
  }

  override unuse(): void {
    this.setX = this.setY = Number.NaN;
    this.degree = this.pixel = 0;
    super.unuse();
  }
}
