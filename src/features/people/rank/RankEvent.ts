import { event } from '../../../../engine';

export const RankEvent = {
  UPDATE_DATA: event('UPDATE_DATA'),
  /** The open rank window turns to its co-op list. */
  OPEN_TEAM_RANK: event('OPEN_TEAM_RANK'),
  RANK_RISK_UPDATE: event('rank_risk_update'),
  Rank_Red_Data: event('Rank_Red_Data'),
};
