import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC10600 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { InteAwardType } from './IntegralEnum';
import { IntegralEvent } from './IntegralEvent';

/** Of a lane. */
export enum IntegralStatus {
  NO_GAIN = 0,
  GAIN = 1,
  OVER = 2,
}

export type RoadStep = Item<SC10600, 'alllist'>;
export type RoadLane = RoadStep['gain'][number];
export type Tier = Row<'LevelEData', 'LevelDuanEData'>;

/** The steps around a number of trophies: their thresholds, and the place of the upper one. */
type Bracket = readonly [lower: number, upper: number, index: number];

const isWaiting = (lane?: RoadLane) => lane?.status === IntegralStatus.GAIN;
const isFreeWaiting = ({ gain }: RoadStep) => isWaiting(gain[InteAwardType.General]);

/** The road of the season, whose steps are reached by trophies. */
class Model extends BaseModel {
  nowScore = 0;
  /** The most of this season. */
  maxScore = 0;
  /** When the season ends, in the server's seconds. */
  endTimes = 0;
  awardList: readonly RoadStep[] = [];
  /** The steps around the season's best. */
  MaxIdData: Bracket | null = null;
  /** The claim for which a video brings more. */
  rewardID: number | null = null;

  clearData(): void {
    this.nowScore = this.maxScore = 0;
    this.awardList = [];
    this.MaxIdData = this.rewardID = null;
  }

  updateAwardList({ scoreNow, scoreMax, end_timestamp, alllist }: SC10600): void {
    this.nowScore = scoreNow;
    this.maxScore = Math.max(scoreMax, scoreNow);
    this.endTimes = end_timestamp;
    this.awardList = alllist;
    if (alllist.length === 0) {
      this.note('赛季段位空奖励');
      return;
    }
    this.MaxIdData = this.getIdByScore(this.maxScore);
    EventMgr.emit(IntegralEvent.INTEGRALVIEW_UPDATA);
  }

  getAwardArr(): readonly RoadStep[] {
    return this.awardList;
  }

  getNowScore(): number {
    return this.nowScore;
  }

  getMaxIdData(): Bracket | null {
    return this.MaxIdData;
  }

  /** Beyond the last step it is the last bracket. */
  getIdByScore(score: number): Bracket {
    const scores = this.awardList.map((step) => step.score);
    const next = scores.findIndex((each) => each > score);
    const index = next < 0 ? scores.length - 1 : next;
    return [scores[index - 1] ?? 0, scores[index] ?? 0, index];
  }

  /** The first step whose free reward waits, else the one ahead. */
  getGainAward(): RoadStep | null {
    const waiting = this.awardList.find(isFreeWaiting);
    return waiting ?? this.awardList[this.MaxIdData?.[2] ?? 0] ?? null;
  }

  /** How many rewards can be claimed. */
  get waiting(): number {
    return this.awardList.flatMap(({ gain }) => gain).filter(isWaiting).length;
  }

  /** The whole road lies behind the player, and nothing waits there. */
  get isDone(): boolean {
    const end = this.awardList.at(-1)?.score ?? Number.POSITIVE_INFINITY;
    return this.maxScore >= end && this.waiting === 0;
  }

  /** The place of the first step with a reward that can be claimed, whatever its lane. */
  get firstWaiting(): number | null {
    const place = this.awardList.findIndex(({ gain }) => gain.some(isWaiting));
    return place < 0 ? null : place;
  }

  /** The place of the step that the player wants to see first. */
  getJumpID(): number | null {
    return this.getWantedID() ?? this.jumpBeyond(this.nowScore === 0);
  }

  /** The same, but below the first step it is that one. */
  getDuanJumpID(): number | null {
    const last = this.awardList.at(-1)?.score ?? 0;
    return this.getWantedID() ?? this.jumpBeyond(this.nowScore < last);
  }

  /** The tier that so many trophies reach. */
  getDuanDateByScore(score: number): Tier | null {
    const tiers = Object.values<Tier>(EDataUtil.getLevelDauanEData() ?? {});
    const next = tiers.findIndex(({ condition }) => condition > score);
    return (next < 0 ? tiers.at(-1) : tiers[next - 1]) ?? null;
  }

  private getWantedID(): number | null {
    const waiting = this.awardList.findIndex(isFreeWaiting);
    if (waiting >= 0) return waiting;
    const next = this.awardList.findIndex(({ score }) => score > this.nowScore);
    return next > 0 ? next : null;
  }

  private jumpBeyond(isBelow: boolean): number | null {
    if (this.awardList.length === 0) return null;
    return isBelow ? 0 : this.awardList.length - 1;
  }
}

export const IntegralModel = new Model();
