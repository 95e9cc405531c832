import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC16300, SC16301 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { EDataUtil } from '../../../util/EDataUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { BossBoxEvent, BossBoxStatus } from './BossBoxEvent';

export type MedalLevel = Item<SC16300, 'medal_list'>;
type MedalRow = Row<'ScreenRewardEData', 'ScreenRewardBossChestEData'>[number];

/** Puts the free lane first, whatever order the server used. */
function putLanes(level: MedalLevel, lanes: MedalLevel['gain']): void {
  for (const lane of [...lanes]) level.gain[lane.privilege] = lane;
}

/** The medal pass: medals unlock its levels, which have rewards on two lanes. */
class Model extends BaseModel {
  datas: SC16300 | null = null;
  /** By level. */
  readonly bossBoxs = new Map<number, MedalLevel>();
  /** Medals of this season. */
  num = 0;
  /** The next level to open by time (0 for none), and when. */
  cdt_lev = 0;
  cdt_time = 0;
  /** Selects the table of levels. */
  currRound = 1;

  override ready(): void {
    ModModel.bindUIID(CliModIndex.BOSS_MEDAL_SEASON, [UIID.UIBossBox]);
  }

  clearData(): void {
    this.datas = null;
    this.bossBoxs.clear();
    this.num = this.cdt_lev = this.cdt_time = 0;
  }

  updateDatas(data: SC16300): void {
    if (data.round !== this.currRound) this.bossBoxs.clear();
    this.datas = data;
    this.num = data.total_medals;
    this.currRound = data.round;
    for (const level of data.medal_list) {
      putLanes(level, level.gain);
      this.bossBoxs.set(level.lev, level);
    }
    EventMgr.emit(BossBoxEvent.UPDATE_DATA);
  }

  updateStatus({ cdt_lev, cdt_time, privilege, total_medals, medal_list }: SC16301): void {
    if (cdt_lev !== -1 && cdt_lev !== this.cdt_lev) {
      this.cdt_time = Number(cdt_time);
      this.cdt_lev = cdt_lev;
      EventMgr.emit(BossBoxEvent.UNLOCK_LEV);
    }
    if (!this.datas) return;
    if (privilege === 1 && !this.getPrivilege()) {
      this.datas.privilege = 1;
      EventMgr.emit(BossBoxEvent.UPDATE_DATA);
    }
    if (total_medals !== this.num) {
      this.num = this.datas.total_medals = total_medals;
      EventMgr.emit(BossBoxEvent.UPDATE_MEDAL);
    }
    for (const level of medal_list) {
      const known = this.bossBoxs.get(level.lev);
      if (!known) continue;
      putLanes(known, level.gain);
      EventMgr.emit(BossBoxEvent.UPDATE_STATUS, level);
    }
  }

  getBossBoxDatas(): ReadonlyMap<number, MedalLevel> {
    return this.bossBoxs;
  }

  getBossBoxByScore(level: number): MedalLevel | undefined {
    return this.bossBoxs.get(level);
  }

  getPrivilege(): boolean {
    return this.datas?.privilege === 1;
  }

  /** How many rewards can be claimed. */
  getGainNum(): number {
    const lanes = [...this.bossBoxs.values()].flatMap(({ gain }) => gain);
    return lanes.filter(({ status }) => status === BossBoxStatus.Gain).length;
  }

  getLockLev(): number {
    return this.cdt_lev;
  }

  getLockLevTime(): number {
    return this.cdt_time;
  }

  /** The rows of this season's levels, from 0 on. */
  get levels(): readonly MedalRow[] {
    return EDataUtil.getBossBoxEData(this.currRound) ?? [];
  }

  getLevelEData(level: number): MedalRow | undefined {
    return this.levels[level];
  }

  /** Whether the medals fall short of the level. */
  isUnreached(level: number): boolean {
    const row = this.getLevelEData(level);
    if (!row) this.note('首领宝箱读不到表数据lev:', level);
    return !!row && this.num < row.medal_require;
  }

  /** The level reached, the medals gained towards the next one, and those needed; 0 at the top. */
  get progress(): { level: number; gained: number; needed: number } {
    const { levels, num } = this;
    const next = levels.findIndex(({ medal_require }) => medal_require > num);
    const present = next < 0 ? levels.at(-1) : levels[next - 1];
    const from = present?.medal_require ?? 0;
    const to = levels[next]?.medal_require ?? from;
    return { level: present?.lev ?? 0, gained: num - from, needed: to - from };
  }
}

export const BossBoxModel = new Model();
