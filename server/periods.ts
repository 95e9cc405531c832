import type { GameServer } from './GameServer';
import { kept, shelf } from './kept';
import type { Player } from './Player';
import type { Owner } from './store/Records';
import { DAY } from './time';

/** Weeks begin on Monday. */
export type Period = 'day' | 'week' | 'season';

const days: Record<Period, number> = { day: 1, week: 7, season: 28 };
/** The first day of the first week and season. Day 0 was a Thursday. */
const FIRST_MONDAY = 4;

/** The number of the day, week or season. */
export const numberOf = (period: Period, day: number): number =>
  Math.floor((day - FIRST_MONDAY) / days[period]);

/** The current day within the period, counted from 1. */
export const dayOf = (period: Period, day: number): number =>
  1 + day - FIRST_MONDAY - numberOf(period, day) * days[period];

/** When the current period ends, in seconds. */
export function endOf({ day, midnight }: GameServer, period: Period): number {
  return midnight + (days[period] - dayOf(period, day)) * DAY;
}

/** When the current period began, in seconds. */
export const startOf = (server: GameServer, period: Period): number =>
  endOf(server, period) - days[period] * DAY;

/** The days on which periodic states were last accessed, by name. */
const looksOf = kept('periods', (_: Owner) => new Map<string, number>());

/**
 * Like `kept`, but the state starts over with each period. `ended` receives the old one. It runs at
 * the first access in the new period, however late that is, when the new state is in place.
 */
export function keptFor<T extends object, O extends Owner = Player>(
  period: Period,
  name: string,
  make: (owner: O) => T,
  ended?: (owner: O, last: T) => void,
): (owner: O) => T {
  const { get, renew, isStored } = shelf(name, make);
  return (owner) => {
    const { day } = owner;
    const looks = looksOf(owner);
    // States without a day are from before there were periods.
    const seen = looks.get(name) ?? (isStored(owner) ? Number.NEGATIVE_INFINITY : day);
    // The stored day may be in the future, if the clock was once ahead, and nobody waits for it. But
    // a week or season that began just before the clock was set back doesn't begin again.
    if (period === 'day' || seen !== day + 1) looks.set(name, day);
    if (numberOf(period, seen) < numberOf(period, day)) {
      const last = get(owner);
      renew(owner);
      ended?.(owner, last);
    }
    return get(owner);
  };
}
