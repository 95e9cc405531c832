import { beforeEach, expect, test, vi } from 'vitest';
import { MatchType } from '../../src/proto/codes';
import { Game } from './Game';
import { cuts } from './lineCut';
import { random } from './random';
import { shortenBattles } from './shortBattles';
import { fightWatched, type Sought } from './watchedBattle';

/**
 * Every single message, in all ways: `CUTS=all npx vitest run test/game/cutBattles.test.ts`. By
 * default one of each kind, with alternating ways.
 */
const isThorough = process.env.CUTS === 'all';

interface Way {
  readonly how: keyof typeof cuts;
  /** The next connection breaks at its first message. */
  readonly isTwice: boolean;
}

interface Cut extends Way {
  readonly message: string;
  /** The position among messages of its kind. */
  readonly nth: number;
}

const ways = (Object.keys(cuts) as Way['how'][]).flatMap((how) =>
  [false, true].map((isTwice) => ({ how, isTwice })),
);

/** The battle's messages, and anything else on the player's connections meanwhile. */
function cutsOf(messages: readonly string[], takesLast: boolean): Cut[] {
  const counts = new Map<string, number>();
  const all = messages.map((message) => {
    const nth = (counts.get(message) ?? 0) + 1;
    counts.set(message, nth);
    return { message, nth };
  });
  if (isThorough) return ways.flatMap((way) => all.map((each) => ({ ...way, ...each })));
  return all
    .filter(({ message, nth }) => nth === (takesLast ? counts.get(message) : 1))
    .map((each, i) => ({ ...(ways[i % ways.length] as Way), ...each }));
}

let game: Game;

// Each kind starts at noon, since co-op entries are refilled at midnight.
beforeEach(async () => {
  game = await Game.enter();
});

/** Returns whether the cut has taken place. */
function cutOnce({ how, isTwice, message, nth }: Cut): () => boolean {
  const { network } = game;
  const { connections } = network.sockets;
  let count = 0;
  /** The connection that breaks at its first message. */
  let next = Number.NaN;
  network.carry = (deliver, line, name) => {
    const isNext = connections.indexOf(line) === next;
    if (isNext || (name === message && ++count === nth)) {
      next = isTwice && !isNext ? connections.length : Number.NaN;
      cuts[how](deliver, line);
    } else deliver();
  };
  return () => count >= nth;
}

const { BATTLE_TYPE_AGAINST, BATTLE_TYPE_COORDINATION } = MatchType;

test.each<[string, Sought]>([
  ['versus', BATTLE_TYPE_AGAINST],
  ['co-op', BATTLE_TYPE_COORDINATION],
])(
  'whichever message cuts the connection of a %s battle, the player returns to everything they had, or to the result',
  async (_, type) => {
    shortenBattles(type);
    const fight = () => {
      vi.spyOn(Math, 'random').mockImplementation(random(1));
      fightWatched(game, type);
    };
    // A player's first battle shows more than the others.
    fight();
    const messages: string[] = [];
    game.network.carry = (deliver, _line, message) => {
      messages.push(message);
      deliver();
    };
    fight();
    const faults: string[] = [];
    let done = 0;
    for (const cut of cutsOf(messages, type === BATTLE_TYPE_AGAINST)) {
      const isDone = cutOnce(cut);
      try {
        fight();
      } catch (error) {
        faults.push(`${JSON.stringify(cut)}: ${error}`);
        game = await Game.enter();
      }
      if (isDone()) done++;
    }
    expect(faults).toEqual([]);
    expect(done).toBeGreaterThan(20);
  },
  4_000_000,
);
