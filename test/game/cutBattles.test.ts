import { beforeEach, expect, test, vi } from 'vitest';
import { MatchType } from '../../src/proto/codes';
import { Game } from './Game';
import { cuts } from './lineCut';
import { random } from './random';
import { shortenBattles } from './shortBattles';
import { fightWatched, type Sought } from './watchedBattle';

/**
 * Each single message, in all ways: `CUTS=all npx vitest run test/game/cutBattles.test.ts`. Else one of
 * each kind, and the ways in turn.
 */
const isThorough = process.env.CUTS === 'all';

interface Way {
  readonly how: keyof typeof cuts;
  /** The next line ends with its first message. */
  readonly isTwice: boolean;
}

interface Cut extends Way {
  readonly message: string;
  /** The how many-th of its kind. */
  readonly nth: number;
}

const ways = (Object.keys(cuts) as Way['how'][]).flatMap((how) =>
  [false, true].map((isTwice) => ({ how, isTwice })),
);

/** The battle's messages, and what else goes over the player's lines meanwhile. */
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

// Each kind begins at noon: at midnight co-op entries come back.
beforeEach(async () => {
  game = await Game.enter();
});

/** Returns whether it has come to that. */
function cutOnce({ how, isTwice, message, nth }: Cut): () => boolean {
  const { network } = game;
  const { connections } = network.sockets;
  let count = 0;
  /** The line that ends with its first message. */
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
  'whatever message of a %s battle the line is cut with, the player comes back to all he had, or to the result',
  async (_, type) => {
    shortenBattles(type);
    const fight = () => {
      vi.spyOn(Math, 'random').mockImplementation(random(1));
      fightWatched(game, type);
    };
    // A player's first battle shows him more than the others.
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
