import { numberFormat } from './format';

/** Date patterns and what they stand for, in the order they are replaced. */
const parts: [RegExp, (date: Date) => number][] = [
  [/M+/, (date) => date.getMonth() + 1],
  [/d+/, (date) => date.getDate()],
  [/h+/, (date) => date.getHours()],
  [/m+/, (date) => date.getMinutes()],
  [/s+/, (date) => date.getSeconds()],
  [/q+/, (date) => Math.floor((date.getMonth() + 3) / 3)],
  [/S/, (date) => date.getMilliseconds()],
];

/** `formatDate(date, 'yyyy-MM-dd hh:mm:ss')`, in local time; a single letter omits the leading zero. */
export function formatDate(date: Date, pattern: string): string {
  const year = String(date.getFullYear()).padStart(4, '0');
  let text = pattern.replace(/y+/, (run) => year.slice(-Math.min(4, run.length)));
  for (const [letters, read] of parts) {
    text = text.replace(letters, (run) =>
      String(read(date)).padStart(Math.min(2, run.length), '0'),
    );
  }
  return text;
}

/** Hours (not limited to a day), minutes and seconds. */
export function toTime(seconds: number): [hours: number, minutes: number, seconds: number] {
  const whole = Math.max(0, Math.floor(seconds) || 0);
  return [Math.floor(whole / 3600), Math.floor((whole % 3600) / 60), whole % 60];
}

/** "01:02:05". */
export const getCountdown = (seconds: number): string =>
  numberFormat('%02d:%02d:%02d', ...toTime(seconds));

/**
 * A countdown. "%d", "%h", "%m" and "%s" stand for days, hours, minutes and seconds, with at least
 * as many digits as letters; unless the pattern includes days, the hours go beyond 23.
 */
export function timeFormat(seconds: number, pattern = '%hh:%mm:%ss'): string {
  const [allHours, minutes, rest] = toTime(seconds);
  const hasDays = /%d+/.test(pattern);
  const days = Math.floor(allHours / 24);
  const fill = (text: string, letters: RegExp, value: number) =>
    text.replace(letters, (run) => String(value).padStart(run.length - 1, '0'));
  let text = fill(pattern, /%d+/, days);
  text = fill(text, /%h+/, hasDays ? allHours - 24 * days : allHours);
  text = fill(text, /%m+/, minutes);
  return fill(text, /%s+/, rest);
}

export const toDate = (seconds: number): Date => new Date(seconds * 1000);

export const getTimeFormat = (seconds: number, pattern: string): string =>
  formatDate(toDate(seconds), pattern);
