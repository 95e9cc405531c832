/** Of a day's reward. */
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

/** The first day of an activated gift no longer waits. */
export const isActivated = (days: readonly Day[]): boolean =>
  (days[0]?.status ?? GiftStatus.WAITS) !== GiftStatus.WAITS;

export const sum = (counts: Iterable<number>): number =>
  [...counts].reduce((total, count) => total + count, 0);
