import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { SC11500, SC11503, SC11504, SC11506 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { GrowthFundEvent } from './GrowthFundEvent';

type FundDay = SC11500['growth_fund'][number];
export type FundTarget = FundDay['target'][number];
export type BigReward = SC11500['big'][number];

/** The state of days, big rewards and both lanes of a target. */
export enum FundStatus {
  NOT_REACHED = 0,
  READY = 1,
  CLAIMED = 2,
}
const { NOT_REACHED, READY, CLAIMED } = FundStatus;

/** Why a day is closed. */
export enum GrowthFundCon {
  Prev = 0,
  Score = 1,
}

/** Callers compare with `true`, because a closed day returns an array rather than `false`. */
type Opening =
  | true
  | readonly [false, GrowthFundCon.Prev]
  | readonly [false, GrowthFundCon.Score, score: number];

/** Claimable targets first, then unfinished ones. */
const order = [READY, NOT_REACHED, CLAIMED];

const bigButtons: Readonly<Record<number, string>> = {
  [NOT_REACHED]: langEnum.UI_GROWTHFUND_DEC1,
  [READY]: langEnum.UI_GROWTHFUND_DEC2,
  [CLAIMED]: langEnum.UI_GROWTHFUND_DEC3,
};

/** Targets for each of a player's first days. */
class Model extends BaseModel {
  /** The current day. */
  day = 0;
  days = new Map<number, FundDay>();
  /** The targets by id: the same objects as in the days. */
  targets = new Map<number, FundTarget>();
  bigReward: BigReward[] = [];

  clearData(): void {
    this.day = 0;
    this.days = new Map();
    this.targets = new Map();
    this.bigReward = [];
  }

  /** Days missing from the message stay as they are. */
  updateData({ day, big, growth_fund }: SC11500): void {
    this.day = day;
    this.bigReward = big;
    for (const record of growth_fund) {
      this.days.set(record.day, record);
      for (const target of record.target) this.targets.set(target.id, target);
    }
    EventMgr.emit(GrowthFundEvent.UPDATE_DATA);
  }

  updateDay({ day, status }: SC11504): void {
    const record = this.days.get(day);
    if (!record) return;
    record.status = status;
    EventMgr.emit(GrowthFundEvent.UPDATE_DAY, day);
  }

  updateTarget({ id, cur_proc, status, vip_status }: SC11503): void {
    const target = this.targets.get(id);
    if (!target) return;
    Object.assign(target, { cur_proc, status, vip_status });
    EventMgr.emit(GrowthFundEvent.UPDATE_TARGET, id);
  }

  updateBigReward({ id, status }: SC11506): void {
    for (const reward of this.bigReward) if (reward.id === id) reward.status = status;
    EventMgr.emit(GrowthFundEvent.UPDATE_BIGREWARD);
  }

  getDays(): number[] {
    return [...this.days.keys()].sort((a, b) => a - b);
  }

  getDay(day: number): FundDay | undefined {
    return this.days.get(day);
  }

  /** Sorted in place, so that equal targets keep their order. */
  getTargets(day: number): FundTarget[] {
    const targets = this.getDay(day)?.target ?? [];
    return targets.sort((a, b) => order.indexOf(a.status) - order.indexOf(b.status));
  }

  getTarget(id: number): FundTarget | undefined {
    return this.targets.get(id);
  }

  /** Goes by the best trophies: a defeat closes nothing. */
  dayIsOpen(day: number): Opening {
    if (day > this.day) return [false, GrowthFundCon.Prev];
    const conditions = EDataUtil.getGrowthFundEData(day)?.open_cond ?? [];
    const missing = conditions.find(
      ([kind, score]) => kind === 'score' && score > RoleModel.asset.max_score,
    );
    return missing ? [false, GrowthFundCon.Score, missing[1]] : true;
  }

  /** The number of rewards that can be claimed. */
  getRP(): number {
    if (this.days.size === 0) return 0;
    const isReady = ({ status, vip_status }: FundTarget) =>
      status === READY || (vip_status === READY && RoleModel.hasVip);
    const open = [...this.days.values()].filter(({ day }) => this.dayIsOpen(day) === true);
    const counts = open.map(
      ({ status, target }) => (status === READY ? 1 : 0) + target.filter(isReady).length,
    );
    return counts.reduce((sum, count) => sum + count, this.getBigRewardRedNum());
  }

  dayHasRP(day: number): boolean {
    return this.getIsCurrDayReward(day) > 0 || this.getCurDayNum(day) > 0;
  }

  /** Whether the day is open and its own reward still out of reach. */
  dayHs(day: number): boolean {
    return this.dayIsOpen(day) === true && this.getDay(day)?.status === NOT_REACHED;
  }

  getCurDayNum(day: number): number {
    if (this.dayIsOpen(day) !== true) return 0;
    return (this.getDay(day)?.target ?? []).filter(({ status }) => status === READY).length;
  }

  getIsCurrDayReward(day: number): number {
    return this.dayIsOpen(day) === true && this.getDay(day)?.status === READY ? 1 : 0;
  }

  /** Visible until everything has been claimed. */
  checkVisible(): boolean {
    if (this.days.size === 0) return false;
    const isOver = [...this.days.values()].every(({ status, target }) =>
      [status, ...target.map((each) => each.status)].every((each) => each === CLAIMED),
    );
    return !isOver || !this.isGetReward();
  }

  /** The first big reward that isn't claimed, or else the last one. */
  getBigRewardInfo(): BigReward | undefined {
    return this.bigReward.find(({ status }) => status !== CLAIMED) ?? this.bigReward.at(-1);
  }

  getBigRewardRedNum(): number {
    return this.bigReward.filter(({ status }) => status === READY).length;
  }

  isGetReward(): boolean {
    return this.bigReward.every(({ status }) => status === CLAIMED);
  }

  getBigBtnText(status: number): string | undefined {
    return bigButtons[status];
  }
}

export const GrowthFundModel = new Model();
