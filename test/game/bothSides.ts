import { expect } from 'vitest';
import type { Game } from './Game';
import { cuts } from './lineCut';

const MOST_MS = 120_000;

/** Two players, the first of whom does something with the other. */
export type Pair = readonly [who: Game, other: Game];

/** What the first player does, and the states before and after it. */
export interface Deal {
  /** The request that it sends, such as 'CS15711'. */
  readonly request: string;
  begin(): void;
  act(): void;
  /** Both clients show the server's state. */
  check(): void;
}

/** Waits until both are connected again, with everything that follows. */
export function untilBack([who, other]: Pair): void {
  const areHere = () => !!who.player.connection && !!other.player.connection;
  for (let waited = 0; !areHere(); waited += 500) {
    if (waited > MOST_MS) throw new Error('The line is lost for good');
    who.stepBeside([other], 500);
  }
  who.stepBeside([other], 3000);
}

/**
 * Cuts the first player's connection at the request, in every way. Then cuts the other's, who
 * misses what is sent to them.
 */
export function cutLines(pair: Pair, { request, begin, act, check }: Deal): void {
  const [who, other] = pair;
  for (const cut of Object.values(cuts)) {
    begin();
    let isCut = false;
    who.network.carry = (deliver, socket, message) => {
      if (message === request && !isCut) {
        isCut = true;
        cut(deliver, socket);
      } else deliver();
    };
    act();
    who.stepBeside([other], 1000);
    expect(isCut, request).toBe(true);
    untilBack(pair);
    check();
  }
  begin();
  for (const line of other.network.sockets.connections) line.drop();
  act();
  untilBack(pair);
  check();
}
