/** The state of a day's reward. */
export enum GiftStatus {
  CLAIMED = 0,
  /** The gift isn't activated, or the day hasn't come. */
  WAITS = 1,
  READY = 2,
}

interface Day {
  readonly status: number;
}

/** How many days can be claimed now. */
export const readyDays = (days: readonly Day[]): number =>
  days.filter(({ status }) => status === GiftStatus.READY).length;

/** The first day of an activated gift is no longer waiting. */
export const isActivated = (days: readonly Day[]): boolean =>
  (days[0]?.status ?? GiftStatus.WAITS) !== GiftStatus.WAITS;

export const sum = (counts: Iterable<number>): number =>
  [...counts].reduce((total, count) => total + count, 0);

/** The total of all days, if their rewards are all of the same kind. */
export function totalOf(
  days: readonly { readonly rewards: readonly (readonly [bid: number, num: number])[] }[],
): readonly [bid: number, num: number] | undefined {
  const rewards = days.flatMap((day) => day.rewards);
  const [first] = rewards;
  if (!first || rewards.some(([bid]) => bid !== first[0])) return undefined;
  return [first[0], sum(rewards.map(([, num]) => num))];
}
