import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { GemCondition } from '../../../dataEnum/GemCondition';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import type { SC12700, SC12701, SC12703 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { GemEvent } from './GemEvent';

type GemList = Pick<SC12700, 'total_lv' | 'talent_info'>;
/** A slot with its level and the fragments towards the next one. */
export type Gem = SC12700['talent_info']['list'][number];
type GemRow = Row<'TalentGemEData', 'TalentGemTalentEData'>;

/** Gems make all plants stronger. Each slot holds one, starting at level 0. */
class Model extends BaseModel {
  /** Null until the server has sent them. */
  gemList: GemList | null = null;

  clearData(): void {
    this.gemList = null;
  }

  /** In the order of the slots. */
  get gems(): readonly Gem[] {
    return this.gemList?.talent_info.list ?? [];
  }

  infoData(message: GemList): void {
    message.talent_info.list.sort((a, b) => a.pos - b.pos);
    this.gemList = message;
    EventMgr.emit(GemEvent.UPDATE_GEM);
  }

  /** A gem has reached its next level. */
  updateData({ total_lv, list: [raised] }: Pick<SC12701, 'total_lv' | 'list'>): void {
    if (!this.gemList) return;
    this.gemList.total_lv = total_lv;
    const { list } = this.gemList.talent_info;
    const place = list.findIndex(({ pos }) => pos === raised?.pos);
    if (raised && place >= 0) list[place] = raised;
    EventMgr.emit(GemEvent.UPDATE_GEM);
    // The gem's window celebrates, and a text would cover it.
    if (uiManager.isOpen(UIID.UIGemTips)) return;
    EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(langEnum.UI_GEM_DESC15));
  }

  updateGemNum({ bid, num }: Pick<SC12703, 'bid' | 'num'>): void {
    const slot = EDataUtil.getGemEData(bid)?.pos;
    const gem = this.gems.find(({ pos }) => pos === slot);
    if (gem) {
      EventMgr.emit(PushEvent.PUSH_REWARD, { bid, cur: Number(gem.gem_assets), num });
      gem.gem_assets = String(num);
    }
    EventMgr.emit(GemEvent.UPDATE_GEM);
  }

  getGemData({ pos }: Pick<Gem, 'pos'>): Gem | undefined {
    return this.gems.find((gem) => gem.pos === pos);
  }

  /** All levels of a slot, from 0 on. */
  getGemGroup(group: number): GemRow[] {
    const rows: Record<string, GemRow> = EDataUtil.getGemEData() ?? {};
    return Object.entries(rows)
      .filter(([, row]) => row.group === group)
      .sort(([a], [b]) => Number(a) - Number(b))
      .map(([, row]) => row);
  }

  isTop({ bid, lv }: Gem): boolean {
    const group = EDataUtil.getGemEData(bid)?.group ?? 0;
    return lv >= this.getGemGroup(group).length - 1;
  }

  /** The price of the next level in fragments; null for gems that rise with the others. */
  getPrice({ bid }: Gem): { item: number; count: number } | null {
    const row = EDataUtil.getGemEData(bid);
    const [item, count] = row?.cost[0] ?? [];
    const isPaid = row?.con === GemCondition.Fragments && item !== undefined && count !== undefined;
    return isPaid ? { item, count } : null;
  }

  canUpgrade(gem: Gem): boolean {
    const price = this.getPrice(gem);
    return !!price && Number(gem.gem_assets) >= price.count && !this.isTop(gem);
  }

  /** Whether any gem could use more fragments than the player has. */
  get needsFragments(): boolean {
    return !this.gemList || this.gems.some((gem) => this.costAhead(gem) > Number(gem.gem_assets));
  }

  /** How many gems can be raised. */
  getGemRedNum(): number {
    return this.gems.filter((gem) => this.canUpgrade(gem)).length;
  }

  /** The fragments needed for all further levels. */
  private costAhead({ bid, lv }: Gem): number {
    const levels = this.getGemGroup(EDataUtil.getGemEData(bid)?.group ?? 0).slice(lv);
    const paid = levels.filter(({ con }) => con === GemCondition.Fragments);
    return paid.reduce((sum, { cost }) => sum + (cost[0]?.at(-1) ?? 0), 0);
  }
}

export const GemModel = new Model();
