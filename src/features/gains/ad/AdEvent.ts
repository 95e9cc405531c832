import { event, eventFamily } from '../../../../engine';
import type { SC10610 } from '../../../proto/ProtoMessages';

export const AdEvent = {
  /** The server time from which a fight video may be offered again. */
  FIGHT_CD: event<[timestamp: number]>('FIGHT_CD'),
  /** The server time at which the co-op entries refill. */
  TEAM_CD: event<[timestamp: number]>('TEAM_CD'),
  TEAM_CNT_ADD: event('TEAM_CNT_ADD'),
  /** Videos earn no more co-op entries today. */
  TEAM_VIDEOS_OVER: event('TEAM_VIDEOS_OVER'),
  /** Co-op entries were bought with diamonds. */
  TEAM_BUY: event('TEAM_BUY'),
  /** Extra rewards for the co-op battle whose result is shown. */
  TEAM_RESULT: event<[items: SC10610['items']]>('TEAM_RESULT'),
  /** By `AdType`: the place's video was watched, or paid for instead. */
  WATCH_OVER_: eventFamily('AD_WATCH_OVER_'),
};
