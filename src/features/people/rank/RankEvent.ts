import { event } from '../../../../engine';
import type { SC11102 } from '../../../proto/ProtoMessages';

export const RankEvent = {
  /** The ranking of the unions comes with it; the others lie in the model. */
  UPDATE_DATA: event<[unions?: SC11102]>('UPDATE_DATA'),
  /** The open rank window turns to its co-op list. */
  OPEN_TEAM_RANK: event('OPEN_TEAM_RANK'),
  RANK_RISK_UPDATE: event('rank_risk_update'),
  Rank_Red_Data: event('Rank_Red_Data'),
};
