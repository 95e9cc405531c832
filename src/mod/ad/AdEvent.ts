export const AdEvent = {
  /** With the server time from which a fight video may be offered again. */
  FIGHT_CD: 'FIGHT_CD',
  /** With the server time at which the co-op entries refill. */
  TEAM_CD: 'TEAM_CD',
  TEAM_CNT_ADD: 'TEAM_CNT_ADD',
  /** Co-op entries were bought with diamonds. */
  TEAM_BUY: 'TEAM_BUY',
  /** Followed by the `AdType`: its video was watched, or paid for instead. */
  WATCH_OVER_: 'AD_WATCH_OVER_',
} as const;
