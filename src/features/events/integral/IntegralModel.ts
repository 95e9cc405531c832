import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC10600 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { InteAwardType } from './IntegralEnum';
import { IntegralEvent } from './IntegralEvent';

/** The state of a lane. */
export enum IntegralStatus {
  NO_GAIN = 0,
  GAIN = 1,
  OVER = 2,
}

export type RoadStep = Item<SC10600, 'alllist'>;
export type RoadLane = RoadStep['gain'][number];
export type Tier = Row<'LevelEData', 'LevelDuanEData'>;

/** The thresholds on both sides of a number of trophies, and the index of the upper one. */
type Bracket = readonly [lower: number, upper: number, index: number];

const isWaiting = (lane?: RoadLane) => lane?.status === IntegralStatus.GAIN;
const isFreeWaiting = ({ gain }: RoadStep) => isWaiting(gain[InteAwardType.General]);

/** The road of the season, with steps reached by trophies. */
class Model extends BaseModel {
  nowScore = 0;
  /** The most trophies of this season. */
  maxScore = 0;
  /** When the season ends, in the server's seconds. */
  endTimes = 0;
  awardList: readonly RoadStep[] = [];
  /** How many rewards can be claimed. The main screen asks in each frame. */
  waiting = 0;
  /** The bracket of the season's best trophies. */
  MaxIdData: Bracket | null = null;
  /** The claimed reward that a video adds to. */
  rewardID: number | null = null;

  clearData(): void {
    this.nowScore = this.maxScore = this.waiting = 0;
    this.awardList = [];
    this.MaxIdData = this.rewardID = null;
  }

  updateAwardList({ scoreNow, scoreMax, end_timestamp, alllist }: SC10600): void {
    this.nowScore = scoreNow;
    this.maxScore = Math.max(scoreMax, scoreNow);
    this.endTimes = end_timestamp;
    this.awardList = alllist;
    this.waiting = alllist.flatMap(({ gain }) => gain).filter(isWaiting).length;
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

  /** Beyond the last step, returns the last bracket. */
  getIdByScore(score: number): Bracket {
    const scores = this.awardList.map((step) => step.score);
    const next = scores.findIndex((each) => each > score);
    const index = next < 0 ? scores.length - 1 : next;
    return [scores[index - 1] ?? 0, scores[index] ?? 0, index];
  }

  /** The first step with a free reward to claim, or else the next one ahead. */
  getGainAward(): RoadStep | null {
    const waiting = this.awardList.find(isFreeWaiting);
    return waiting ?? this.awardList[this.MaxIdData?.[2] ?? 0] ?? null;
  }

  /** The player has reached the end of the road, and nothing is waiting there. */
  get isDone(): boolean {
    const end = this.awardList.at(-1)?.score ?? Number.POSITIVE_INFINITY;
    return this.maxScore >= end && this.waiting === 0;
  }

  /** The index of the first step with a reward to claim on any lane. */
  get firstWaiting(): number | null {
    const place = this.awardList.findIndex(({ gain }) => gain.some(isWaiting));
    return place < 0 ? null : place;
  }

  /** The index of the step that the player wants to see first. */
  getJumpID(): number | null {
    return this.getWantedID() ?? this.jumpBeyond(this.nowScore === 0);
  }

  /** The same, but returns the first step while the player is below it. */
  getDuanJumpID(): number | null {
    const last = this.awardList.at(-1)?.score ?? 0;
    return this.getWantedID() ?? this.jumpBeyond(this.nowScore < last);
  }

  /** The tier for this many trophies. */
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
