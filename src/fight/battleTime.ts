import { gameUtil } from '../util/gameUtil';

/** A countdown: "0:59", and with hours "01:02:05". */
export const battleTime = (seconds: number): string =>
  gameUtil.timeFormat(seconds, seconds < 3600 ? '%m:%ss' : undefined);
