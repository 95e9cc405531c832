import { expect } from 'vitest';
import type { Game } from './Game';
import { cutLineEverywhere } from './lineCut';
import { type Acts, playOn } from './playOn';

const quiet = ['UIMain', 'UIMessage', 'UIAnnounceMent'];

/** Wanted again until the client shows that it has been fulfilled. */
export interface Wish {
  isThere(): boolean;
  want(): void;
}

/**
 * Plays many rounds of the same game, each with the connection cut at a different point, and checks
 * that the client then has the server's state. Returns the number of rounds.
 */
export function cutRounds(
  game: Game,
  wishesOf: (round: number) => readonly Wish[],
  begin = () => {},
  acts: Acts = {},
): number {
  const isFree = () => game.views().every((view) => quiet.includes(view));
  let round = 0;
  const start = () => {
    game.network.carry = (deliver) => deliver();
    begin();
    return game.network;
  };
  return cutLineEverywhere(start, () => {
    const wishes = wishesOf(++round);
    const isDone = () => isFree() && wishes.every((wish) => wish.isThere());
    playOn(game, `round ${round}`, isDone, {
      UIMain: () => wishes.find((wish) => !wish.isThere())?.want(),
      ...acts,
    });
    const { gold, diamond, sliver_key } = game.player.assets;
    expect(game.modules.RoleModel.asset).toMatchObject({ gold, diamond, sliver_key });
  });
}
