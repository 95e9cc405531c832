/*
 * Shows a dungeon's name, description and picture in place of the rounds, and turns the total
 * damage into a score on each frame. The dungeon's row is looked up in reuseSub and dropped in
 * unuse; without it, the score isn't updated.
 */
import { Label, register } from '../../../engine';
import type { Row } from '../../dataEnum/tables';
import { ATTR_RATIO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { assetsMgr } from '../AssetMgr';
import { MapRiskNode } from './MapRiskNode';

/** The map of a union dungeon, where the damage dealt is what counts. */
export class MapGuildNode extends MapRiskNode {
  private readonly hurtValLabel = this.bind('hurtValLabel', Label);
  _guildEData: Row<'UnionEData', 'UnionDungEData'> | null = null;

  override reuseSub(): void {
    super.reuseSub();
    const dungeon = EDataUtil.getUnionDungEData(assetsMgr.dungId) ?? null;
    this._guildEData = dungeon;
    if (!dungeon) return;
    this.levNameLable.text = gameUtil.getI18nConfigString(dungeon.name) ?? '';
    this.roundLabel.text = gameUtil.getI18nConfigString(dungeon.desc) ?? '';
    // The icon is already a resource, so `true` skips the search in the monster table.
    this.setRoundInfo(dungeon.icon, true);
  }

  /** Rounds aren't shown here. */
  override setExtInfo(): void {
    // MapBaseNode.updateSub skips the boss countdown while this is NaN.
    this._bossBornSec = Number.NaN;
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this._guildEData) return;
    // The ratio is in units of ATTR_RATIO: at half of it, 1001 damage gives 500.5, shown as 500.
    const score = Math.floor(assetsMgr.totalHurtVal * (this._guildEData.ratio / ATTR_RATIO));
    this.hurtValLabel.text = gameUtil.grouped(score);
  }

  override unuse(): void {
    super.unuse();
    this._guildEData = null;
  }
}

register({ MapGuildNode });
