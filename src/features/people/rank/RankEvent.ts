import { event } from '../../../../engine';
import type { SC11102 } from '../../../proto/ProtoMessages';

export const RankEvent = {
  /** The ranking of the unions comes with it; the others lie in the model. */
  UPDATE_DATA: event<[unions?: SC11102]>('UPDATE_DATA'),
  /** The open rank window turns to its co-op list. */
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

/** Where those of a list play. */
export enum severRankType {
  WorldSever = 0,
  LocalSever = 1,
}
