/*
 * Checks the union dungeon: who may fight, what a fight costs, what is refunded when one breaks
 * off, and what the end of the week brings. Unions are written straight into the server's books by
 * found, and the client learns of its own when ownUnion is sent. Some tests start fights through
 * the client's modules, others by tapping the panel; both end most of them early by setting the
 * winners on the server's battle. Moving the clock to the week's end then shows the letters, the
 * coins and the next dungeon.
 */
import { expect, test } from 'vitest';
import { gain, pay } from '../../../server/assets';
import { neighboursOf } from '../../../server/battle/neighbours';
import { type Deed, did } from '../../../server/deeds';
import { bestFighters, dungeonOf, noteScore } from '../../../server/features/events/DungeonWeek';
import { booksOf, Post } from '../../../server/features/people/unionBooks';
import { ownUnion } from '../../../server/features/people/unionRecords';
import { endOf } from '../../../server/periods';
import { grouped } from '../../../src/util/text/format';
import {
  battleOf,
  fightOn,
  fightWithSecondTaps,
  isHome,
  leaveResult,
  untilIn,
} from '../../game/fighting';
import { Game } from '../../game/Game';
import { playOn } from '../../game/playOn';
import { withhold } from '../../game/withhold';

const DAY = 86_400_000;

/**
 * Puts a finished union into the books, without the request a player would send. Members are given
 * as player ids and all get the same post. An online player's client does not hear of it from
 * here.
 */
function found({ server }: Game, id: number, members: string[]): void {
  booksOf(server).unions.set(id, {
    ...{ id, name: `Union ${id}`, icon: 10001, desc: '', isAudited: false, minLevel: 1 },
    ...{ founder: '', created: 0, applies: new Set<string>(), level: 1, exp: 0, welcomed: 0 },
    worked: server.seconds,
    posts: new Map(members.map((member) => [member, Post.MEMBER])),
  });
}

test("the place in Monday's letter is the one from Sunday night", async () => {
  const game = await Game.enter();
  const { player, server } = game;
  // Jumps to 60 seconds before the week ends, so that the score still belongs to the old week.
  game.pass((endOf(server, 'week') - server.seconds - 60) * 1000);
  noteScore(player, 100_000);
  // The place is read before the week turns, since the ranking asked for afterwards may be that of
  // the new week.
  const place = bestFighters(server).placeOf(player);
  game.pass(60_000);
  neighboursOf(server);
  game.step(5000);
  const letters = [...game.modules.EmailModel.emailDate.values()].map(({ content }) => content);
  expect(letters).toContain(`你在公会副本中排名第${place}。`);
});

test('a week in the dungeon: two free fights, then for diamonds; on Monday, coins by place', async () => {
  const game = await Game.enter();
  const { player, server, modules } = game;
  gain(player, { score: 1100, diamond: 1000 });
  game.passMilestone();
  const type = dungeonOf(server);
  const fight = () => {
    modules.fightProtoMgr.priorityInit();
    modules.assetsMgr.doBattle(type);
    untilIn(game);
    game.step(500);
    // An empty list of winners ends the battle at once, with nobody winning.
    battleOf(game).winners = [];
    game.untilOpen('UIResultPVP');
    leaveResult(game);
  };
  // Tries to start a fight and returns all the text on the canvas, where the message with the
  // reason appears.
  const refused = () => {
    modules.assetsMgr.doBattle(type);
    game.step(500);
    return game.words(game.find('Canvas')).join();
  };
  expect(refused()).toContain('尚未加入公会');
  const neighbours = neighboursOf(server).map(({ id }) => id);
  found(game, 1, [player.id, ...neighbours.slice(0, 3)]);
  found(game, 2, neighbours.slice(190, 200));
  // Sent only now, because the first refusal above needed a player without a union.
  player.send(ownUnion(player));
  const diamonds: number[] = [];
  for (let fights = 0; fights < 5; fights++) {
    fight();
    diamonds.push(player.assets.diamond);
  }
  const [first = 0] = diamonds;
  // Compared with the diamonds left after the first fight, the second costs nothing and the next
  // three cost 20 each. After these five, a further one is refused.
  expect(diamonds.map((left) => first - left)).toEqual([0, 0, 20, 40, 60]);
  expect(refused()).toContain('公会副本次数不足');
  const deed: Deed = {
    ...{ kind: 'battle', type, won: true, rounds: 1, bosses: 0 },
    ...{ score: 10_000_000, others: [] },
  };
  did(player, deed);
  // A weak fight after a strong one must not cost the player the first place.
  did(player, { ...deed, score: 5 });
  // The week ends while the server is down, so the scores must survive the restart and the letters
  // must be made up for afterwards.
  await game.restartServer(7 * DAY);
  game.step(10_000);
  expect(dungeonOf(game.server)).not.toBe(type);
  // Collects the amounts of asset 25 from all letters. They are sorted before the comparison, as
  // the order of the letters does not matter.
  const coins = [...game.modules.EmailModel.emailDate.values()].flatMap(({ attach }) =>
    attach.bid_num.filter(({ bid }) => bid === 25).map(({ num }) => num),
  );
  // Nobody has more points, and no union has.
  expect(coins.sort()).toEqual([150, 300]);
});

test('rankings open on Monday show the new week', async () => {
  const game = await Game.enter();
  const { modules, player, server } = game;
  gain(player, { score: 1100 });
  const neighbours = neighboursOf(server).map(({ id }) => id);
  found(game, 1, [player.id]);
  found(game, 2, neighbours.slice(0, 10));
  // Thirty seconds are left. The next steps use seven of them, and the step of 25 seconds below
  // ends two seconds into the new week.
  game.pass(1000 * (endOf(server, 'week') - server.seconds) - 30_000);
  game.step(5000);
  const type = dungeonOf(server);
  const score = 60_000;
  did(player, { kind: 'battle', type, won: true, rounds: 1, bosses: 0, score, others: [] });
  modules.uiManager.open(modules.UIID.UIUnionDungeonRank);
  game.step(2000);
  // One value comes from the unions' ranking and one from the players'. The player is the sole
  // member of the union, so both must be equal.
  const points = () => [
    modules.RankModel.unionDungRankU?.my_value,
    modules.UnionModel.unionDungRankP?.dung_score,
  ];
  expect(points()).toEqual([score, score]);
  game.step(25_000);
  expect(points()).toEqual([0, 0]);
});

test('the panel leads into the fight and is back afterwards; only fights that begin are paid for', async () => {
  let game = await Game.enter();
  // Sets the diamonds to exactly 30, whatever the player had before: enough for one paid fight,
  // not for two.
  gain(game.player, { score: 1100, diamond: 30 - game.player.assets.diamond });
  game.passMilestone();
  found(game, 1, [game.player.id]);
  game.player.send(ownUnion(game.player));
  // Being live is not enough: the panel must have faded in completely and the menus below must be
  // back, or a tap could come too soon.
  const isSeen = () => {
    const panel = game.find('ActivityMain').find('UnionDungeon');
    return panel?.live === true && panel.opacity === 255 && game.find('bottom/bottomMenus').live;
  };
  // The diamonds are read on the server and on the client, so each comparison also shows that the
  // two agree.
  const books = () => {
    const { id, num } = game.modules.UnionModel.unionDungeon ?? {};
    return [id, num, game.player.assets.diamond, game.modules.RoleModel.asset.diamond];
  };
  const fight = () => {
    game.tap('UnionDungeon/playBtn');
    untilIn(game);
    game.step(500);
  };
  const end = () => {
    battleOf(game).winners = [];
    game.untilOpen('UIResultPVP');
    leaveResult(game);
    // A gift for the player's trophies may cover it.
    playOn(game, 'the panel', () => isHome(game) && isSeen());
  };
  game.tapText('活动');
  game.step(1000);
  game.tap('activityScrollView/dungeon');
  game.until('the panel', isSeen);
  // While this prefab is missing, the fight cannot begin. The count of 2 after the two real fights
  // shows that the failed attempt used up no free one.
  const giveBack = withhold(game, 'ui/prefabs/fightMain/FightMatchNode');
  game.tap('UnionDungeon/playBtn');
  game.step(2000);
  giveBack();
  game.until('the panel', isSeen);
  for (let fights = 0; fights < 2; fights++) {
    fight();
    end();
  }
  const type = dungeonOf(game.server);
  expect(books()).toEqual([type, 2, 30, 30]);

  // The diamonds are spent just as the battle's address is sent.
  const { network } = game;
  network.carry = (deliver, _line, message) => {
    // Taking 15 of the 30 diamonds leaves too few for the price of 20. The fight must be refused,
    // with the count still 2 and the remaining 15 untouched.
    if (message === 'SC10390') pay(game.player, { diamond: 15 });
    deliver();
  };
  game.tap('UnionDungeon/playBtn');
  game.step(1000);
  expect(game.text('Canvas/Message')).toContain('钻石不足');
  network.carry = (deliver) => deliver();
  game.until('the panel', isSeen);
  game.step(5000);
  expect([isSeen(), ...books()]).toEqual([true, type, 2, 15, 15]);

  // The server goes down in the middle of a fight that was paid for.
  gain(game.player, { diamond: 10 });
  fight();
  // 15 and 10 make 25, less the price of 20.
  expect(game.player.assets.diamond).toBe(5);
  await game.restartServer(1000);
  game.until('the end of the battle', () => !game.modules.assetsMgr.getMapNode());
  // The interrupted fight is undone: the 20 diamonds are back, and the count is 2 again.
  game.until('the books', () => books().join() === [type, 2, 25, 25].join());

  // The client is closed in the middle of the next one, and finds its way back.
  playOn(game, 'the panel', () => isHome(game) && isSeen());
  fight();
  // A new client takes the place of the old one, and game must point to it from here on. The
  // helpers above read the variable when called, so they follow.
  game = await game.restart();
  game.login();
  game.chooseServer();
  untilIn(game);
  game.step(500);
  end();
  // This fight was resumed and finished, so it stays paid for: 25 less 20 leaves 5, and the count
  // rises to 3.
  expect(books()).toEqual([type, 3, 5, 5]);

  // The player's union removes them in the middle of one.
  gain(game.player, { diamond: 15 });
  fight();
  expect(game.player.assets.diamond).toBe(0);
  booksOf(game.server).unions.get(1)?.posts.delete(game.player.id);
  battleOf(game).winners = [];
  game.untilOpen('UIResultPVP');
  // 5 and 15 made 20, which the fight took. As the player is no longer in the union when it ends,
  // the price is returned.
  expect(game.player.assets.diamond).toBe(20);
});

test('second taps neither cancel a search nor start the next fight', async () => {
  const game = await Game.enter();
  gain(game.player, { score: 1100, diamond: 1000 });
  game.passMilestone();
  found(game, 1, [game.player.id]);
  game.player.send(ownUnion(game.player));
  game.tapText('活动');
  game.step(1000);
  game.tap('activityScrollView/dungeon');
  game.step(1000);
  // Otherwise the search would be over before anybody could cancel it.
  game.network.sockets.latency = 500;
  // The function tells the helper how to get from a result back to the panel, where the next fight
  // can start.
  fightWithSecondTaps(game, 'UnionDungeon/playBtn', () => {
    playOn(game, 'the panel', () => isHome(game) && game.find('UnionDungeon').opacity === 255);
    game.step(500);
  });
});

test('the damage that counts is what the battle has shown, including the last seconds', async () => {
  const game = await Game.enter();
  gain(game.player, { score: 1100 });
  game.passMilestone();
  found(game, 1, [game.player.id]);
  const { assetsMgr, fightProtoMgr } = game.modules;
  fightProtoMgr.priorityInit();
  assetsMgr.doBattle(dungeonOf(game.server));
  untilIn(game);
  const battle = battleOf(game);
  fightOn(game);
  // The client's own sum of the damage. The server's score may lag behind it by at most two
  // percent and must never exceed it.
  const shown = assetsMgr.totalHurtVal;
  // Plants keep shooting until the result covers them.
  expect(battle.score / shown).toBeGreaterThan(0.98);
  expect(battle.score).toBeLessThanOrEqual(shown);
});

test('on Monday the open panel shows another dungeon; a fight across midnight is free, and mails bring the coins', async () => {
  const game = await Game.enter();
  const { player, server, modules } = game;
  // Exactly 100 diamonds, so that the prices and refunds below can be read off directly.
  gain(player, { score: 1100, diamond: 100 - player.assets.diamond });
  game.passMilestone();
  found(game, 1, [
    player.id,
    ...neighboursOf(server)
      .slice(0, 3)
      .map(({ id }) => id),
  ]);
  player.send(ownUnion(player));
  game.tapText('活动');
  game.step(1000);
  game.tap('activityScrollView/dungeon');
  game.step(1000);
  const panel = () => game.words(game.find('UnionDungeon'));
  // The names of the two dungeons. The panel shows one of them at a time, and which one depends on
  // the week.
  const themes = ['有难同当', '打不倒的大猩猩'];
  const fight = () => {
    game.tap('UnionDungeon/playBtn');
    untilIn(game);
  };
  const home = () => {
    leaveResult(game);
    playOn(game, 'the panel', () => isHome(game) && game.find('bottom/bottomMenus').live);
    game.step(500);
  };

  fight();
  fightOn(game);
  home();
  const best = modules.UnionModel.unionDungeon?.score ?? 0;
  expect(best).toBeGreaterThan(0);
  const [theme] = themes.filter((name) => panel().includes(name));
  expect(panel()).toEqual(
    expect.arrayContaining([`个人最高伤害:${grouped(best)}`, '今日免费次数:1/2']),
  );

  // On Sunday the player pays for a third fight, which midnight interrupts.
  game.pass(1000 * (endOf(server, 'week') - server.seconds) - 60_000);
  game.step(1000);
  // Sunday has two free fights of its own. They are ended without a score, so the result must
  // still name the best one from before.
  for (let free = 0; free < 2; free++) {
    fight();
    battleOf(game).winners = [];
    game.untilOpen('UIResultPVP');
    expect(game.text('PVPResult/note')).toBe(`最高积分: ${grouped(best)}`);
    home();
  }
  fight();
  // The third fight of the day has taken 20.
  expect(player.assets.diamond).toBe(80);
  game.pass(60_000);
  game.step(1000);
  battleOf(game).winners = [];
  game.untilOpen('UIResultPVP');
  home();
  // The price is returned because the week changed during the fight. It also leaves no trace in
  // the new week: the best damage is 0 and both free fights remain.
  expect(player.assets.diamond).toBe(100);
  expect(panel()).not.toContain(theme);
  expect(panel()).toEqual(expect.arrayContaining(['个人最高伤害:0', '今日免费次数:2/2']));
  const coins = [...modules.EmailModel.emailDate.values()].flatMap(({ attach }) =>
    attach.bid_num.filter(({ bid }) => bid === 25).map(({ num }) => num),
  );
  expect(coins).toHaveLength(2);

  // The panel is open when the next week ends.
  game.pass(1000 * (endOf(server, 'week') - server.seconds) - 5000);
  // Two of the five seconds are left now, and the countdown is read before the next step crosses
  // into the new week.
  game.step(3000);
  expect(panel().join()).toContain('00:00:0');
  game.step(5000);
  // After two weeks the first dungeon is back, as the two take turns.
  expect(panel()).toContain(theme);
  // Either text is right, depending on whether the countdown is read just after the week has begun
  // or at its very start.
  expect(panel().join()).toMatch(/6天23小时|7天00小时/);

  // Without a union there is no dungeon.
  booksOf(server).unions.delete(1);
  player.send(ownUnion(player));
  game.step(500);
  // The panel must close and give way to the list of activities.
  const areLive = ['UnionDungeon', 'activityScrollView'].map((name) => game.find(name).live);
  expect(areLive).toEqual([false, true]);
});
