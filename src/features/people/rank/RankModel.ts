/*
 * Holds the last reply of several rankings, plus the reward status of the co-op season. Views read
 * the fields directly, so a field is null until its reply has come.
 */
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC11100, SC11101, SC11103, SC11104, SC11310 } from '../../../proto/ProtoMessages';
import { RankEvent } from './RankEvent';

/** The latest rankings from the server. */
class Model extends BaseModel {
  fightLocal: SC11100 | null = null;
  teamtLocal: SC11101 | null = null;
  riskLocal: SC11103 | null = null;
  /** The ranking of the unions in their dungeon. */
  unionDungRankU: SC11104 | null = null;
  /** 1 while a season's reward is waiting. */
  isShowRed = 0;

  clearData(): void {
    this.fightLocal = this.teamtLocal = this.riskLocal = this.unionDungRankU = null;
    this.isShowRed = 0;
  }

  updateFightData(ranking: SC11100): void {
    this.fightLocal = ranking;
    EventMgr.emit(RankEvent.UPDATE_DATA);
  }

  updateTeamData(ranking: SC11101): void {
    this.teamtLocal = ranking;
    EventMgr.emit(RankEvent.UPDATE_DATA);
  }

  /**
   * Emits nothing itself, unlike the two updates above; the caller sends Rank_Red_Data afterwards.
   */
  upDateRankReward({ status }: SC11310): void {
    this.isShowRed = status;
  }

  getIsGet(): 0 | 1 {
    // Any status other than 1 counts as nothing to claim, so the result can serve directly as a
    // red point count.
    return this.isShowRed === 1 ? 1 : 0;
  }
}

export const RankModel = new Model();
