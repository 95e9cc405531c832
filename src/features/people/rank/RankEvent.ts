import { event } from '../../../../engine';
import type { SC11102 } from '../../../proto/ProtoMessages';

export const RankEvent = {
  /** Carries the unions' ranking; the others are in the model. */
  UPDATE_DATA: event<[unions?: SC11102]>('UPDATE_DATA'),
  /** Switches the open rank window to its co-op list. */
  OPEN_TEAM_RANK: event('OPEN_TEAM_RANK'),
  RANK_UNION_DUNGEON: event('RANK_UNION_DUNGEON'),
  RANK_RISK_UPDATE: event('rank_risk_update'),
  Rank_Red_Data: event('Rank_Red_Data'),
};

/** The lists of the rank window. */
export enum rankType {
  Fight = 0,
  Team = 1,
  Rank = 2,
  TeamReward = 3,
}

/** The scope of a ranking. */
export enum severRankType {
  WorldSever = 0,
  LocalSever = 1,
}
