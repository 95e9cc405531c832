import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC10301, SC10302, SC10304, SC10327 } from '../../../proto/ProtoMessages';
import { AssetVO, MatchType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { player } from '../../../util/data/icons';
import { EDataUtil } from '../../../util/EDataUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { HeadAdornModel } from '../headAdorn/HeadAdornModel';
import { RoleEvent } from './RoleEvent';

type Tier = Row<'LevelEData', 'LevelDuanEData'>;
type Level = Row<'RoleEData', 'RoleExpEData'>;

/** The player's account: who they are, what they own, how far they have come. */
class Model extends BaseModel {
  /** 64 bits, as decimal text. */
  id = '';
  /** Empty until the player has chosen a name. */
  name = '';
  /** Null until the server has sent it. */
  lev: number | null = null;
  vip = 0;
  /** 0 male, 1 female. */
  sex = 0;
  /** All experience ever gathered. */
  exp: number | null = 0;
  /** The tier of the trophies. */
  danLev: number | null = 0;
  private _newRole = false;
  /** The pieces worn, by `HeadAdornType`. */
  headAdorn: Map<number, number> | null = null;
  renameNum = 0;
  /** A new level still has to be announced. */
  levUp = false;
  /** Kept here for the card chest of the fight page. */
  arg = { bid: 0, cur: 0, num: 0 };
  /** The trophies last shown on the fight page: new ones are counted up from there. */
  shownScore: number | null = null;
  /** The highest dungeon passed, by `MatchType`. */
  dungs: Map<number, number> | null = null;
  asset = new AssetVO();

  get hasVip(): boolean {
    return this.vip === 1;
  }

  get newRole(): boolean {
    return this._newRole;
  }

  set newRole(value: boolean) {
    this._newRole = value;
    EventMgr.emit(RoleEvent.NEW_ROLE, value);
  }

  override ready(): void {
    this.asset.unuse();
  }

  clearData(): void {
    this.id = this.name = '';
    this.lev = this.exp = this.danLev = this.dungs = this.shownScore = null;
    this.arg = { bid: 0, cur: 0, num: 0 };
  }

  initRole({ id, name, vip, sex, lev, info_list }: SC10301): void {
    // The new level belonged to another account.
    if (id !== Config.RoleID) this.levUp = false;
    Object.assign(this, { id, name, vip, sex, danLev: lev });
    this.headAdorn = HeadAdornModel.getChatHeadAdornData(info_list);
    EventMgr.emit(RoleEvent.UPDATE_BASE);
    Config.RoleID = id;
    Config.RoleName = name;
    Config.RoleVip = vip;
  }

  initAsset({ asset }: SC10302): void {
    this.asset.copyFrom(asset);
    this.note('assets', this.asset);
    EventMgr.emit(RoleEvent.INIT_ASSET);
    Config.MoneyNum = this.asset.money_charge;
  }

  updateAssets(list: readonly Item<SC10304, 'args'>[]): void {
    for (const { code, value } of list) this.updateAsset(code, value);
    EventMgr.emit(RoleEvent.UPDATE_ASSET);
  }

  /**
   * With `push`, an increase may first be shown as a gain, and the display then informs everything
   * else. Also raises the best trophies.
   */
  updateAsset(code: number, value: number, push = true): void {
    const cur = Number(this.asset.getSubVal(code));
    this.asset.setSubVal(code, value);
    this.asset.max_score = Math.max(this.asset.max_score, this.asset.score);
    const gain = { bid: code, cur, num: value };
    const isGain = push && value > cur;
    if (isGain && EDataUtil.getItemEData(code)?.is_push) {
      EventMgr.emit(PushEvent.PUSH_REWARD, gain);
      return;
    }
    EventMgr.emit(RoleEvent.UPDATE_ASSET_(code), value);
    if (isGain) EventMgr.emit(PushEvent.QUIET_GAIN, gain);
  }

  /** The lower and upper trophies of the score's tier, and the tier. */
  getScoreArr(score: number): [from: number, to: number, tier: number] {
    let [lower, upper, tier] = [0, 0, 0];
    const tiers = Object.entries<Tier>(EDataUtil.getLevelEData() ?? {});
    for (const [key, { condition }] of tiers) {
      if (condition > score) return [upper, condition, tier];
      [lower, upper, tier] = [upper, condition, Number(key)];
    }
    return [lower, upper, tier];
  }

  /** `raw`: compares with the stored value itself, not with its row. */
  checkPassDung(id: number, type: number = MatchType.BATTLE_TYPE_ADVENTURE, raw = false): boolean {
    const passed = this.dungs?.get(type) ?? 0;
    if (raw) return passed >= id;
    const row = passed ? EDataUtil.getDungEData(passed) : undefined;
    return !!row && row.bid >= id;
  }

  /**
   * What is new, by type; null if nothing is. The first list after a login always returns a map,
   * because others wait for it.
   */
  addDungs(list: readonly Item<SC10327, 'list'>[]): Map<number, number> | null {
    const raised = new Map<number, number>();
    const first = this.dungs === null;
    this.dungs ??= new Map();
    for (const { type, val } of list) {
      const known = this.dungs.get(type);
      if (known && known >= val) continue;
      this.dungs.set(type, val);
      raised.set(type, val);
    }
    return first || raised.size > 0 ? raised : null;
  }

  /** 1 while the free renaming should be pointed out. */
  changeNameRed(): number {
    const enough = EDataUtil.getRoleStaticEdata('re_name_lev') ?? Number.POSITIVE_INFINITY;
    return this.asset.score >= enough && this.renameNum === 0 ? 1 : 0;
  }

  /** The experience at which the current level began. */
  getLastLevelData(): number {
    const lev = this.lev ?? 0;
    return lev <= 1 ? 0 : (EDataUtil.getRoleLevelEdata(lev - 1)?.exp ?? 0);
  }

  /** The row of the next level, or of the current one at the top. */
  getNexLevelData(): Level | undefined {
    const levels = EDataUtil.getRoleLevelEdata() ?? {};
    const highest = levels[Object.keys(levels).length];
    const lev = this.lev ?? 0;
    return highest && lev >= highest.lev ? highest : levels[lev + 1];
  }

  /** Does nothing while all views are closing on the way back to the launcher. */
  checkLvUp(): void {
    if (this.levUp && uiManager.isOpen(UIID.UIMain)) uiManager.open(UIID.UILevUp, this.lev);
  }
}

export const RoleModel = new Model();
player.tier = () => RoleModel.danLev ?? 0;
