import type { GameServer } from './GameServer';
import { kept, shelf } from './kept';
import type { Player } from './Player';
import type { Owner } from './store/Records';
import { DAY } from './time';

/** Weeks begin on Monday. */
export type Period = 'day' | 'week' | 'season';

const days: Record<Period, number> = { day: 1, week: 7, season: 28 };
/** Of the first week and season. Day 0 was a Thursday. */
const FIRST_MONDAY = 4;

/** Counts the days, weeks or seasons. */
export const numberOf = (period: Period, day: number): number =>
  Math.floor((day - FIRST_MONDAY) / days[period]);

/** The present day, counted from 1 at the beginning of the period. */
export const dayOf = (period: Period, day: number): number =>
  1 + day - FIRST_MONDAY - numberOf(period, day) * days[period];

/** The second at which the present one ends. */
export function endOf({ day, midnight }: GameServer, period: Period): number {
  return midnight + (days[period] - dayOf(period, day)) * DAY;
}

/** The second at which it began. */
export const startOf = (server: GameServer, period: Period): number =>
  endOf(server, period) - days[period] * DAY;

/** The days on which books that last for a period were looked at, by name. */
const looksOf = kept('periods', (_: Owner) => new Map<string, number>());

/**
 * Like `kept`, but its books begin anew with each period. `ended` gets the old ones: it runs at the first
 * look into the new period, however late that comes, when the new books are in place.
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
    // Books without a day are from before there were periods.
    const seen = looks.get(name) ?? (isStored(owner) ? Number.NEGATIVE_INFINITY : day);
    // The day may lie ahead, if the clock did so once.
    looks.set(name, day);
    if (numberOf(period, seen) < numberOf(period, day)) {
      const last = get(owner);
      renew(owner);
      ended?.(owner, last);
    }
    return get(owner);
  };
}
