import type { ViewKey } from '../../dataEnum/viewKeys';
import { gameUtil } from '../../util/gameUtil';
import type { CountdownCP } from './CountdownCP';

const HOUR = 3600;
const DAY = 24 * HOUR;

/** Days and hours; hours and minutes; minutes and seconds. */
type Formats = readonly [days: ViewKey, hours: ViewKey, minutes: ViewKey];

/** Counts down, switching to smaller units as time runs out. At the end, the label is empty. */
export function countDown(countdown: CountdownCP, end: number, formats: Formats): void {
  const texts = formats.map((key) => (gameUtil.getI18nString(key) ?? '').replace('\n', ' '));
  const [days = '', hours = '', minutes = ''] = texts;
  countdown.setCallback((left) => {
    countdown.setFormat(left >= DAY ? days : left >= HOUR ? hours : minutes);
  });
  countdown.setTimestamp(end, null, () => {
    if (countdown.desc) countdown.desc.text = '';
  });
}
