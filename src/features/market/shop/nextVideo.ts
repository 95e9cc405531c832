import { langEnum } from '../../../dataEnum/LangEnum';
import type { CountdownCP } from '../../../ui/components/CountdownCP';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';

const HOUR = 3600;

/** Hours are shown only if there are any. */
function formatOf(seconds: number): string {
  const format = gameUtil.getI18nString(langEnum.UI_SHOP_NEXT_VIDEO);
  return seconds < HOUR ? format : format.replace('%mm', '%hh:%mm');
}

/** When it is available for a video again. */
export function nextVideo(time: number): string {
  const left = time - ServerTime.now;
  return gameUtil.timeFormat(left, formatOf(left));
}

/** Shows that time until it is over. */
export function awaitVideo(countdown: CountdownCP, time: number, finish: () => void): void {
  countdown.setCallback((left) => countdown.setFormat(formatOf(left)));
  countdown.setTimestamp(time, null, finish);
}
