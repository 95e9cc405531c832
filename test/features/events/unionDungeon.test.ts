import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { neighboursOf } from '../../../server/battle/neighbours';
import { type Deed, did } from '../../../server/deeds';
import { dungeonOf } from '../../../server/features/events/DungeonWeek';
import { booksOf, Post } from '../../../server/features/people/unionBooks';
import { endOf } from '../../../server/periods';
import { battleOf, leaveResult, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';

const DAY = 86_400_000;

function found({ server }: Game, id: number, members: string[]): void {
  booksOf(server).unions.set(id, {
    ...{ id, name: `Union ${id}`, icon: 10001, desc: '', isAudited: false, minLevel: 1 },
    ...{ founder: '', created: 0, applies: new Set<string>(), level: 1, exp: 0, welcomed: 0 },
    worked: server.seconds,
    posts: new Map(members.map((member) => [member, Post.MEMBER])),
  });
}

test('a week in the dungeon: two free fights, then for diamonds; on Monday coins by place', async () => {
  const game = await Game.enter();
  const { player, server, modules } = game;
  gain(player, { score: 1100, diamond: 1000 });
  const type = dungeonOf(server);
  const fight = () => {
    modules.fightProtoMgr.priorityInit();
    modules.assetsMgr.doBattle(type);
    untilIn(game);
    game.step(500);
    battleOf(game).winners = [];
    game.untilOpen('UIResultPVP');
    leaveResult(game);
  };
  const refused = () => {
    modules.assetsMgr.doBattle(type);
    game.step(500);
    return game.words(game.find('Canvas')).join();
  };
  expect(refused()).toContain('尚未加入公会');
  const neighbours = neighboursOf(server).map(({ id }) => id);
  found(game, 1, [player.id, ...neighbours.slice(0, 3)]);
  found(game, 2, neighbours.slice(190, 200));
  const diamonds: number[] = [];
  for (let fights = 0; fights < 5; fights++) {
    fight();
    diamonds.push(player.assets.diamond);
  }
  const [first = 0] = diamonds;
  expect(diamonds.map((left) => first - left)).toEqual([0, 0, 20, 40, 60]);
  expect(refused()).toContain('公会副本次数不足');
  const deed: Deed = {
    ...{ kind: 'battle', type, won: true, rounds: 1, bosses: 0 },
    ...{ score: 10_000_000, others: [] },
  };
  did(player, deed);
  did(player, { ...deed, score: 5 });
  await game.restartServer(7 * DAY);
  game.step(10_000);
  expect(dungeonOf(game.server)).not.toBe(type);
  const coins = [...game.modules.EmailModel.emailDate.values()].flatMap(({ attach }) =>
    attach.bid_num.filter(({ bid }) => bid === 25).map(({ num }) => num),
  );
  // Nobody has more points, nor a union with more.
  expect(coins.sort()).toEqual([150, 300]);
});

test('rankings that are open on Monday show the new week', async () => {
  const game = await Game.enter();
  const { modules, player, server } = game;
  gain(player, { score: 1100 });
  const neighbours = neighboursOf(server).map(({ id }) => id);
  found(game, 1, [player.id]);
  found(game, 2, neighbours.slice(0, 10));
  game.pass(1000 * (endOf(server, 'week') - server.seconds) - 30_000);
  game.step(5000);
  const type = dungeonOf(server);
  const score = 60_000;
  did(player, { kind: 'battle', type, won: true, rounds: 1, bosses: 0, score, others: [] });
  modules.uiManager.open(modules.UIID.UIUnionDungeonRank);
  game.step(2000);
  const points = () => [
    modules.RankModel.unionDungRankU?.my_value,
    modules.UnionDungeonModel.unionDungRankP?.dung_score,
  ];
  expect(points()).toEqual([score, score]);
  game.step(25_000);
  expect(points()).toEqual([0, 0]);
});
