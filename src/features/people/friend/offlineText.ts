import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';

const DAY_MS = 86_400_000;
const WEEK = 7;

const midnightOf = (ms: number) => new Date(ms).setHours(0, 0, 0, 0);

/** How long somebody has been away since a time in seconds, as minutes, hours or calendar days. */
export function offlineText(since: number): string {
  const [then, now] = [since * 1000, ServerTime.now * 1000];
  // The change to summer time makes a day shorter.
  const days = Math.round((midnightOf(now) - midnightOf(then)) / DAY_MS);
  if (days >= WEEK) return gameUtil.getI18nString(langEnum.UI_DEL_NOT_ONLINE_DESC);
  if (days > 0) return gameUtil.getI18nString(langEnum.UI_OFFLINETIME_DAY, days);
  const minutes = Math.max(Math.floor(now / 60_000) - Math.floor(then / 60_000), 0);
  return minutes < 60
    ? gameUtil.getI18nString(langEnum.UI_OFFLINETIME_MINUTE, minutes)
    : gameUtil.getI18nString(langEnum.UI_OFFLINETIME_HOURS, Math.floor(minutes / 60));
}
