type Value = string | number;

const FORMAT_REG = /%s/gi;
const NUMBER_FORMAT_REG = /%(\w?)(\d?)([dfsx])/gi;
const TASK_FORMAT_REG = /%\[(\d+)\]/g;
const MIX_REG = /\[(.+?)\]/g;

/** A value as it stands in a text: large numbers have separators. */
export const written = (value: Value): string =>
  typeof value === 'number' ? grouped(value) : value;

/** Replaces each "%s" with the next value, in a single pass. Without values, the pattern stays as it is. */
export function _stringFormat(pattern: string, values: readonly Value[]): string;
export function _stringFormat(
  pattern: string | undefined,
  values: readonly Value[],
): string | undefined;
export function _stringFormat(
  pattern: string | undefined,
  values: readonly Value[],
): string | undefined {
  if (!pattern || values.length === 0) return pattern;
  let next = 0;
  return pattern.replace(FORMAT_REG, (placeholder) => written(values[next++] ?? placeholder));
}

export const stringFormat = (pattern: string, ...values: Value[]): string =>
  _stringFormat(pattern, values);

/** Replaces "%[0]", "%[1]" … with the value at that index. */
export function stringFormat2(pattern: string, values?: readonly Value[]): string {
  if (!pattern || !values) return pattern;
  return pattern.replace(TASK_FORMAT_REG, (placeholder, place) =>
    written(values[Number(place)] ?? placeholder),
  );
}

/**
 * `numberFormat('%02d:%02d', 5, 7)` gives "05:07". Numbers are truncated to integers; extra digits
 * are kept.
 */
export function numberFormat(pattern: string, ...values: number[]): string {
  let next = 0;
  return pattern.replace(NUMBER_FORMAT_REG, (_, fill: string, width: string, letter: string) => {
    const digits = letter === 'd' ? String(Math.trunc(Number(values[next++])) || 0) : '';
    const size = Number(width);
    return fill && size ? digits.padStart(size, fill) : digits;
  });
}

type Names = Readonly<Record<string, unknown>>;

/** An integer with thousands separators: `grouped(1236567)` gives "1,236,567". */
export const grouped = (value: number): string => String(value).replace(/\B(?=(\d{3})+$)/g, ',');

/** A quantity: `counted(1200)` gives "x1,200". */
export const counted = (count: number): string => `x${grouped(count)}`;

/**
 * A share, rounded down. The division comes first, so `percent(57, 100)` gives "56%"; `percent(0, 0)`
 * gives "0%".
 */
export const percent = (part: number, whole: number): string =>
  `${Math.floor((part / whole) * 100) || 0}%`;

/** At most five digits, for numbers read at a glance: `short(228943)` gives "228K". */
export function short(value: number): string {
  if (value < 100_000) return String(value);
  return value < 100_000_000 ? `${Math.floor(value / 1000)}K` : `${Math.floor(value / 1e6)}M`;
}

/** Replaces each name in square brackets with its value in the first map, else the second, else 0. */
export function mix(template: string, first: Names, second?: Names): string {
  return template.replace(MIX_REG, (_, name) => String(first[name] || second?.[name] || 0));
}

/** Truncates to this many decimals. Allows for rounding errors: 0.29 × 100 counts as 29. */
export function toDecimal(value: number, digits = 2): number {
  const scaled = value * 10 ** digits;
  const nearest = Math.round(scaled);
  const isWhole = Math.abs(scaled - nearest) < 1e-9 * Math.max(1, Math.abs(scaled));
  return (isWhole ? nearest : Math.floor(scaled)) / 10 ** digits;
}

export const toDecimalRound = (value: number, digits = 2): number =>
  Math.round(value * 10 ** digits) / 10 ** digits;

/** Wide characters, such as Chinese ones and emoji, count as 2. */
const widthOf = (char: string) => ((char.codePointAt(0) ?? 0) > 255 ? 2 : 1);

export function strLength(text: string): number {
  return [...text].reduce((width, char) => width + widthOf(char), 0);
}

/** The start of a text, up to and including the character that reaches the width. */
export function getStr(text: string, width: number): string {
  let start = '';
  let sum = 0;
  for (const char of text) {
    if (sum >= width) break;
    start += char;
    sum += widthOf(char);
  }
  return start;
}
