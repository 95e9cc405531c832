/** The result of an experiment, and whether it is within its limits. */
export interface Finding {
  readonly text: string;
  readonly limits: readonly Limit[];
}

export interface Limit {
  /** The requirement, in words. */
  readonly wish: string;
  readonly holds: boolean;
}

/** A line of the report. */
export const marked = ({ text, limits }: Finding): string =>
  [text, ...limits.map(({ wish, holds }) => `${holds ? '✓' : '✗ FAILED:'} ${wish}`)].join(' | ');

type Numbers = readonly number[];

export const mean = (values: Numbers): number =>
  values.reduce((sum, value) => sum + value, 0) / (values.length || 1);

/** In percent. */
export const share = (values: readonly boolean[]): number =>
  Math.round(100 * mean(values.map(Number)));

export const quantile = (values: Numbers, part: number): number =>
  Math.round(values.toSorted((a, b) => a - b)[Math.floor(part * (values.length - 1))] ?? 0);

export const median = (values: Numbers): number => quantile(values, 0.5);

/** The median, and the range of eight results in ten. */
export const spread = (values: Numbers): string =>
  `${median(values)} (${quantile(values, 0.1)} to ${quantile(values, 0.9)})`;

export const within = (what: string, value: number, least: number, most: number): Limit => ({
  wish: `${what} ${least} to ${most}`,
  holds: value >= least && value <= most,
});

export const atMost = (what: string, value: number, most: number): Limit => ({
  wish: `${what} at most ${most}`,
  holds: value <= most,
});

export const atLeast = (what: string, value: number, least: number): Limit => ({
  wish: `${what} at least ${least}`,
  holds: value >= least,
});
