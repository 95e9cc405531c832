export const RankEvent = {
  UPDATE_DATA: 'UPDATE_DATA',
  /** The open rank window turns to its co-op list. */
  OPEN_TEAM_RANK: 'OPEN_TEAM_RANK',
  RANK_RISK_UPDATE: 'rank_risk_update',
  Rank_Red_Data: 'Rank_Red_Data',
} as const;
