/*
 * Fights in the union's dungeon again and again, each time with the connection cut at another
 * point, and checks that the entry costs 20 diamonds exactly once. start() prepares a round over a
 * whole connection, and the second function plays it from the panel through the battle and back,
 * ending with client and server agreeing on the diamonds.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { fightOf } from '../../../server/battle/fights';
import { dungeonOf } from '../../../server/features/events/DungeonWeek';
import { found } from '../../../server/features/people/unionBooks';
import { CS15725 } from '../../../src/proto/ProtoMessages';
import { battleOf, isHome, leaveResult, seatOf } from '../../game/fighting';
import { Game } from '../../game/Game';
import { cutLineEverywhere } from '../../game/lineCut';
import { playOn } from '../../game/playOn';

const DAY_MS = 86_400_000;
const PRICE = 20;

test('wherever the connection breaks, a fight in the dungeon is paid for once and returns to its panel', async () => {
  const game = await Game.enter();
  const { player, server, modules } = game;
  gain(player, { score: 1100, diamond: 10_000 });
  game.passMilestone();
  found(player, 'Roses', { icon: 10_001, desc: '', isAudited: true, minLevel: 1 }).welcomed = 99;
  server.enter(player);
  // The player's trophies bring a gift.
  game.step(3000);
  playOn(game, 'the garden', () => isHome(game));
  game.tapText('活动');
  game.step(1000);
  game.tap('activityScrollView/dungeon');
  game.step(1000);
  game.network.sockets.latency = 20;

  const isAtPanel = () =>
    isHome(game) &&
    game.find('bottom/bottomMenus').live &&
    game.find('UnionDungeon').opacity === 255;
  const start = () => {
    game.network.carry = (deliver) => deliver();
    // A new day, with the free entries used up.
    game.pass(DAY_MS);
    // The free entries are used up on the server directly, so the client doesn't know of it until
    // the request below is handled for it.
    for (let free = 0; free < 2; free++) fightOf(server, dungeonOf(server))?.begin?.(player);
    if (player.connection) server.handle(player.connection, new CS15725());
    game.step(1000);
    return game.network;
  };
  const games = cutLineEverywhere(
    start,
    () => {
      const { diamond } = player.assets;
      playOn(game, 'the battle', () => seatOf(game)?.isHere === true, {
        // Asked repeatedly, so a start that got lost is tapped again once the panel is back.
        UIMain: () => isAtPanel() && game.tap('UnionDungeon/playBtn'),
      });
      game.step(500);
      battleOf(game).winners = [];
      game.until('the result', () => game.views().includes('UIResultPVP'));
      leaveResult(game);
      playOn(game, 'the panel', isAtPanel);
      game.step(1000);
      expect(diamond - player.assets.diamond).toBe(PRICE);
      expect(modules.RoleModel.asset.diamond).toBe(player.assets.diamond);
      expect(modules.UnionDungeonModel.entries).toMatchObject({ free: 0, left: 2 });
    },
    4,
  );
  // Makes sure that many places were really tried: a helper that stopped early would otherwise let
  // the test pass.
  expect(games).toBeGreaterThan(10);
});
