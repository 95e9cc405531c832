/*
 * Turns deck entries into card records with level, upgrade cost and evolved look. The same record
 * can be parsed repeatedly: attributes, skills and the evolved flag are replaced each time, while
 * the level only moves up and takes the cost with it. Returning to the pool sets the level to 0,
 * so a reused record accepts low levels again.
 */
import type { Row } from '../../dataEnum/tables';
import type { AttrVO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { addPlantRes } from '../skill/skillResources';
import type { DeckEntry } from '../types';
import { BasePlayerData } from './BasePlayerData';

/** A deck card: a kind of plant and its level in this battle. Its uid is its bid. */
export class LevRoleData extends BasePlayerData {
  declare attr: AttrVO | null;
  /** Never decreases. */
  lev = 0;
  /** Cost of the next level. */
  levCost = 0;
  evo = false;
  /** Position in the deck. */
  index = 0;
  /**
   * Additions to the lasting layer stay until cleared explicitly, as lateUpdate skips them.
   */
  override frameRunAttr = false;

  override getType(): PoolType {
    return PoolType.TYPE_ROLE_LEV;
  }

  override getCfgData(bid: number): Row<'PlantSubEData', 'PlantEData'> | null {
    addPlantRes(bid);
    return EDataUtil.getPlantEData(bid) ?? null;
  }

  override parse(entry: DeckEntry): void {
    super.parse(entry);
    if (entry.lev > this.lev) {
      this.lev = entry.lev;
      // Entry level 4 over a stored 3 takes the price from the row of level 5, or 0 without such a
      // row.
      const price = EDataUtil.getPlantPowerLVEData(this.lev + 1)?.sp ?? 0;
      this.levCost = assetsMgr.calcSpCost(price, undefined, 0);
    }
    this.setBid(entry.bid);
    this.setUid(entry.bid);
    this.parseSkillAndAttr({ attr: entry.base_attr, cskill: entry.cskill });
    this.evo = entry.evo > 0;
  }

  override getFrameURL(isModel = true, res: string | number | null = null): string | null {
    const usual = super.getFrameURL(isModel, res);
    return res || !this.evo ? usual : assetsMgr.getEvolvedURL(usual);
  }

  override unuse(): void {
    this.lev = this.levCost = 0;
    this.evo = false;
    super.unuse();
  }
}
