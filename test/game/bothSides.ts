import { expect } from 'vitest';
import type { Game } from './Game';
import { cuts } from './lineCut';

const MOST_MS = 120_000;

/** Two players, of whom the first one does something with the other. */
export type Pair = readonly [who: Game, other: Game];

/** What he does, and how both are before and after it. */
export interface Deal {
  /** The request that leaves for it, as in 'CS15711'. */
  readonly request: string;
  begin(): void;
  act(): void;
  /** Both clients show what the server has. */
  check(): void;
}

/** Until both have a line again, and all that comes with it. */
export function untilBack([who, other]: Pair): void {
  const areHere = () => !!who.player.connection && !!other.player.connection;
  for (let waited = 0; !areHere(); waited += 500) {
    if (waited > MOST_MS) throw new Error('The line is lost for good');
    who.stepBeside([other], 500);
  }
  who.stepBeside([other], 3000);
}

/** His line is cut with the request, in each way; then the other one's, who misses what is sent to him. */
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
