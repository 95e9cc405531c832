import { isDeepStrictEqual } from 'node:util';
import { beforeEach, expect, test, vi } from 'vitest';
import { plantNumber } from '../../../assets/data/plants';
import { gain } from '../../../server/assets';
import { runOf } from '../../../server/features/events/arena';
import { battleOf, leaveResult, sideOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';
import { cuts } from '../../game/lineCut';
import { playOn } from '../../game/playOn';
import { random } from '../../game/random';

const ARENA = 3;

let game: Game;

beforeEach(async () => {
  vi.spyOn(Math, 'random').mockImplementation(random(1));
  game = await Game.enter();
  gain(game.player, { score: 700, arena_tickets: 1 });
  game.passMilestone();
});

const run = () => game.modules.ActivityModel.arena;

/** Fights a battle that ends as is wished. */
function fight(isWon: boolean): void {
  const { assetsMgr, ActivityModel } = game.modules;
  ActivityModel.nowActivityId = ARENA;
  assetsMgr.doBattle(ARENA);
  untilIn(game);
  game.step(500);
  const battle = battleOf(game);
  const other = battle.sides.find((side) => side !== sideOf(game));
  expect(sideOf(game).cards.map(({ bid }) => bid)).toEqual(run()?.plant_bids);
  battle.giveUp(isWon || !other ? (other ?? sideOf(game)) : sideOf(game));
  game.untilOpen('UIResultPVP');
  leaveResult(game);
}

function begin(): void {
  const { ActivityController } = game.modules;
  ActivityController.send12204(ARENA);
  game.step(200);
  ActivityController.send12201(ARENA);
  game.step(200);
  while ((run()?.plant_bids.length ?? 5) < 5) {
    const [first = 0, second = 0] = run()?.plants_shows ?? [];
    ActivityController.send12202(first);
    ActivityController.send12202(second);
    game.step(200);
  }
}

test('a run in the arena is won with five different plants, and pays for each win once', () => {
  const { ActivityController, ActivityModel } = game.modules;
  begin();
  expect(game.player.assets.arena_tickets).toBe(0);
  expect(new Set(run()?.plant_bids.map(plantNumber)).size).toBe(5);
  for (const wins of [1, 2, 9]) {
    runOf(game.player).wins = wins - 1;
    fight(true);
    ActivityController.send12201(ARENA);
    game.step(200);
    expect(run()?.show_win).toBe(wins);
  }
  const { gold } = game.player.assets;
  for (let taps = 0; taps < 2; taps++) {
    ActivityController.send12203(1);
    game.step(200);
  }
  expect(game.player.assets.gold).toBe(gold + 100);
  const { diamond } = game.player.assets;
  ActivityController.send12204(ARENA, 2);
  game.step(500);
  expect(ActivityModel.arenaEntry).toMatchObject({ status: 0 });
  expect(game.player.assets.diamond).toBe(diamond + 15);
});

test('three losses end a run; without a ticket there is no other', () => {
  const { ActivityController, ActivityModel } = game.modules;
  begin();
  for (let losses = 1; losses <= 3; losses++) {
    ActivityController.send12204(ARENA, 2);
    game.step(200);
    fight(false);
    expect(ActivityModel.arenaEntry?.status).toBe(2);
  }
  ActivityController.send12204(ARENA, 2);
  game.step(200);
  ActivityController.send12204(ARENA);
  game.step(200);
  expect(ActivityModel.arenaEntry).toMatchObject({ status: 0, show_loss: 3 });
});

/** What a finger does on the events' page, until the line-up stands. */
function choose(game: Game): void {
  const spots = [
    'selectNode/offers/ArenaItem/itemNode',
    'ArenaNode/playBtn',
    'ActivitysItem/activityNode',
  ];
  const isThere = (spot: string) => {
    try {
      return game.find(spot).live;
    } catch {
      // It isn't made yet.
      return false;
    }
  };
  const spot = spots.find(isThere);
  if (spot) game.tap(spot);
}

test('wherever the line is cut, one ticket brings one run, and nothing of it is lost', async () => {
  game.tapText('活动');
  game.step(1000);
  const { network, player } = game;
  const { carry } = network;
  for (let last = 1; last <= 16; last++) {
    Object.assign(runOf(player), { isOpen: false, plants: [] });
    player.assets.arena_tickets = 1;
    game.modules.ActivityController.send12200();
    game.step(500);
    let count = 0;
    network.carry = (deliver, line) => {
      if (++count === last) cuts['lost by the client with'](deliver, line);
      else deliver();
    };
    const run = runOf(player);
    playOn(game, 'the line-up', () => run.isReady, { UIMain: choose });
    network.carry = carry;
    expect([last, player.assets.arena_tickets, new Set(run.plants).size]).toEqual([last, 0, 5]);
    const isSame = () =>
      isDeepStrictEqual(game.modules.ActivityModel.arena?.plant_bids, run.plants);
    playOn(game, 'the same line-up', isSame, { UIMain: choose });
    game.step(3000);
    game.tap('Arena/closeBtn');
  }
  const { plants } = runOf(player);
  await game.restartServer(1000);
  game.step(5000);
  expect(runOf(game.player)).toMatchObject({ isOpen: true, plants });
});

test('the panel leads into a battle and is there again after it, or after a search that was given up', () => {
  begin();
  game.tapText('活动');
  game.step(1000);
  const wins = () => game.text('ArenaNode/winNumLab');
  const isSeen = () =>
    game.find('Arena').opacity === 255 &&
    game.find('Arena').live &&
    game.find('bottom/bottomMenus').live;
  game.until('the panel', isSeen);
  game.tap('ArenaNode/playBtn');
  game.step(1000);
  expect(isSeen()).toBe(false);
  game.tap('FightMatchNode/cancelButton');
  game.until('the panel', isSeen);
  game.step(1000);
  game.tap('ArenaNode/playBtn');
  untilIn(game);
  game.step(500);
  battleOf(game).winners = [sideOf(game)];
  game.untilOpen('UIResultPVP');
  leaveResult(game);
  game.until('the first win', () => wins() === '1');
  expect(isSeen()).toBe(true);
  const { gold } = game.player.assets;
  const isPaid = () => game.player.assets.gold === gold + 100;
  // A gift for his trophies comes first.
  playOn(game, 'the reward', isPaid, { UIMain: () => game.tap('barBg/ArenaAwardItem') });
  game.step(1000);
  expect(isPaid()).toBe(true);
  expect(game.find('barBg/ArenaAwardItem/mask').live).toBe(true);
});
