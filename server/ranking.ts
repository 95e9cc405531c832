import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** How many seconds a ranking stays unchanged. */
const PAUSE = 10;

/** Longer lists aren't shown. */
export const LONGEST_LIST = 100;

/** How many rows to send if this many are requested. */
export const rowsFor = (asked: number): number => Math.min(Math.max(asked, 1), LONGEST_LIST);

/** A ranking by some value, highest first. */
export class Ranking<T> {
  private readonly places: ReadonlyMap<T, number>;

  constructor(readonly list: readonly T[]) {
    this.places = new Map(list.map((who, i) => [who, i + 1]));
  }

  /** Counts from 1; 0 for those who aren't ranked. */
  placeOf(who: T): number {
    return this.places.get(who) ?? 0;
  }
}

type Made = { readonly time: number; readonly day: number; readonly ranking: unknown };

const made = new WeakMap<GameServer, Map<string, Made>>();

function sort<T>(all: Iterable<T>, amountOf: (who: T) => number | undefined): Ranking<T> {
  const values = [...all].map((who) => ({ who, value: amountOf(who) ?? Number.NaN }));
  const ranked = values.filter(({ value }) => !Number.isNaN(value));
  return new Ranking(ranked.sort((a, b) => b.value - a.value).map(({ who }) => who));
}

/** Ranks the elements of `all`, the way `ranking` does with players. */
export function rankingOf<T>(
  server: GameServer,
  name: string,
  all: Iterable<T>,
  amountOf: (who: T) => number | undefined,
): Ranking<T> {
  const known = made.get(server) ?? new Map<string, Made>();
  made.set(server, known);
  const last = known.get(name);
  const { day, seconds: time } = server;
  // With the day, a week or a season may have ended, too.
  const isFresh = last?.day === day && Math.abs(time - last.time) < PAUSE;
  if (last && isFresh) return last.ranking as Ranking<T>;
  const ranking = sort(all, amountOf);
  known.set(name, { time, day, ranking });
  return ranking;
}

/**
 * Ranks the players by a value, under a name of its own; players without a value aren't ranked.
 * Sorting happens only every few seconds, however often the ranking is requested, so that nobody
 * can slow down the server with it.
 */
export const ranking = (
  server: GameServer,
  name: string,
  amountOf: (player: Player) => number | undefined,
): Ranking<Player> => rankingOf(server, name, server.accounts.players(), amountOf);
