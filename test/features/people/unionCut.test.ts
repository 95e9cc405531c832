/*
 * Repeats one round with a single player, breaking the connection at different points: found a
 * union, leave it, join another, leave that. `until` sends a request again from the main screen as
 * long as its goal isn't reached, so the checks of price and member count show that no repetition
 * took effect twice. Each round has to end without a union, as the next begins by founding one.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { allUnions, unionOf } from '../../../server/features/people/unionBooks';
import { Game } from '../../game/Game';
import { cutLineEverywhere } from '../../game/lineCut';
import { playOn } from '../../game/playOn';

const PRICE = 300;
const quiet = ['UIMain', 'UIMessage', 'UIAnnounceMent'];

test('wherever the connection breaks, a union is founded, joined and left once, and the client knows it', async () => {
  const game = await Game.enter();
  const { UnionController, UnionModel } = game.modules;
  const { player, server } = game;
  player.level = 6;
  // At 300 diamonds a round, a million pays for 3,333 rounds.
  gain(player, { score: 600, diamond: 1e6 });
  game.step(3000);
  game.network.sockets.latency = 20;

  const isFree = () => game.views().every((view) => quiet.includes(view));
  const until = (what: string, isSo: () => boolean, want: () => void) =>
    playOn(game, what, () => isFree() && isSo(), { UIMain: () => !isSo() && want() });
  // Plain delivery is restored for each round, so a cut from the round before has no effect on it.
  const start = () => {
    game.network.carry = (deliver) => deliver();
    return game.network;
  };
  const isIn = (name: string) => UnionModel.inUnion && UnionModel.getUnion()?.name === name;
  // Client and server both have to know that the player has left.
  const out = () => !UnionModel.inUnion && !unionOf(player);

  const games = cutLineEverywhere(start, () => {
    const { diamond } = player.assets;
    until(
      'the own union',
      () => isIn('Rose Garden'),
      () => UnionController.send15702('Rose Garden', 10_001, true, 1),
    );
    expect(diamond - player.assets.diamond).toBe(PRICE);
    until('no union', out, () => UnionController.send15704());
    const open = allUnions(server).find(({ name }) => name === 'Busy Bees');
    const before = open?.posts.size ?? 0;
    until(
      'the bees',
      () => isIn('Busy Bees'),
      () => UnionController.send15703(open?.id ?? 0),
    );
    expect(open?.posts.size).toBe(before + 1);
    until('no union again', out, () => UnionController.send15704());
    // The union founded in this round is gone again, and ten are left.
    expect(allUnions(server).length).toBe(10);
  });
  // Guards against a run that passes because it hardly cut the connection anywhere.
  expect(games).toBeGreaterThan(20);
});
