/*
 * Keeps the record of a plant on the board, filled from an entry or by taking over another plant's
 * kind, attributes, skills and level while its own uid and cell stay. The evolved look isn't
 * stored here but looked up in the deck of the plant's side for each picture path, so the side
 * must be set first.
 */
import type { Row } from '../../dataEnum/tables';
import type { AttrVO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { RoleDataEqualType } from '../enums';
import { addPlantRes } from '../skill/skillResources';
import type { PlantEntry } from '../types';
import { BasePlayerData } from './BasePlayerData';

/** A plant on a cell. */
export class PlayRoleData extends BasePlayerData {
  declare attr: AttrVO | null;
  gridId = 0;
  /** The merge level. */
  lev = 0;

  override getType(): PoolType {
    return PoolType.TYPE_ROLE_PLAY;
  }

  override getCfgData(bid: number): Row<'PlantSubEData', 'PlantEData'> | null {
    addPlantRes(bid);
    return EDataUtil.getPlantEData(bid) ?? null;
  }

  override parse(entry: PlantEntry): void {
    super.parse(entry);
    this.setMapType(assetsMgr.getMapTypeByRealm(entry.realm));
    this.setUid(entry.tid);
    this.gridId = entry.grid_id;
    this.lev = entry.lev;
    this.setBid(entry.bid);
    this.parseSkillAndAttr(entry);
  }

  /** Evolved if its card is. */
  override getFrameURL(isModel = true, res: string | number | null = null): string | null {
    const usual = super.getFrameURL(isModel, res);
    const cards = assetsMgr.getMapRoleTypeRoles(this.getMapType(), PoolType.TYPE_ROLE_LEV) ?? [];
    // An explicitly requested picture skips the search and is never swapped for the evolved one.
    const card = res ? null : cards.find((each) => each?.getData()?.getBid() === this.getBid());
    return card?.getData()?.evo ? assetsMgr.getEvolvedURL(usual) : usual;
  }

  /** Also copies the merge level. The plant starts shooting once the server has confirmed its cell. */
  override copySkill(other: PlayRoleData): void {
    super.copySkill(other);
    this.lev = other.lev;
    // parse stores a real battle time again.
    this._createMS = Number.NaN;
  }

  override equal(
    key: number | BasePlayerData | null,
    how: RoleDataEqualType = RoleDataEqualType.BY_GRID,
  ): boolean {
    if (how !== RoleDataEqualType.BY_GRID) return super.equal(key, how);
    // A plain number counts as a cell id, not a uid. Records of other classes never match, as an
    // object never equals a number.
    const cell = key instanceof PlayRoleData ? key.gridId : key;
    return cell === this.gridId;
  }

  override unuse(): void {
    this.lev = 0;
    super.unuse();
  }
}
