/*
 * Plays the arena of the events page by finger, from paying a ticket through choosing five plants
 * to the battles and the end of the run. The tests act on the client and compare it with runOf(),
 * the server's own record. Long stretches go through playOn(), which is given a condition to reach
 * and ways to act until it holds, and untilAtPanel() brings the player back to a common starting
 * point. Battles get their winners and duration set directly, so outcomes don't depend on play.
 */
import { isDeepStrictEqual } from 'node:util';
import { beforeEach, expect, test, vi } from 'vitest';
import { plantNumber } from '../../../assets/data/plants';
import { gain } from '../../../server/assets';
import { Code } from '../../../server/Code';
import { runOf } from '../../../server/features/events/arena';
import { SC12202 } from '../../../src/proto/ProtoMessages';
import { battleOf, fightWithSecondTaps, leaveResult, sideOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';
import { cuts } from '../../game/lineCut';
import { playOn } from '../../game/playOn';
import { random } from '../../game/random';
import { slowDown, withhold } from '../../game/withhold';

let game: Game;

beforeEach(async () => {
  // Replaced before the game is entered, so that the draws made on entering come from the same
  // generator too. It is created anew for each test.
  vi.spyOn(Math, 'random').mockImplementation(random(1));
  game = await Game.enter();
  gain(game.player, { score: 700, arena_tickets: 1 });
  game.passMilestone();
});

const run = () => game.modules.ActivityModel.arena;

const isSeen = (path: string) => {
  try {
    return game.find(path).live;
  } catch {
    // It hasn't been created yet.
    return false;
  }
};

/** Picks plants on the events' page by finger, until the line-up is complete. */
function choose(game: Game): void {
  const spots = [
    'selectNode/offers/ArenaItem/itemNode',
    'ArenaNode/playBtn',
    'ActivitysItem/activityNode',
  ];
  // Only the first spot in view is tapped, and the order matters: offers come before the panel's
  // button, and that before the entry on the list. If a lost connection sent the player back, the
  // later spots lead in again.
  const spot = spots.find(isSeen);
  if (spot) game.tap(spot);
}

/** Returns to the arena's panel from anywhere, answering whatever comes up. */
function untilAtPanel(): void {
  // Windows other than the main page, messages and announcements must be gone. The panel still
  // exists with opacity 0 during a search, hence the check for 255.
  const isThere = () => {
    if (game.views().some((view) => !/^UI(Main|Message|Announce)/.test(view))) return false;
    return isSeen('Arena/closeBtn') && game.find('Arena').opacity === 255;
  };
  playOn(game, 'the arena', isThere);
  game.step(500);
}

function pay(): void {
  game.tap('ActivitysItem/activityNode');
  game.untilOpen('UINotify');
  game.tap('Notify/confirmBtn');
  game.step(1000);
}

/** Pays for a run and chooses its plants. */
function begin(): void {
  game.tapText('活动');
  game.step(1000);
  pay();
  playOn(game, 'the line-up', () => runOf(game.player).isReady, { UIMain: choose });
  untilAtPanel();
}

/** Fights the next battle, with the given outcome. */
function fight(isWon: boolean, time = 60_000, look = () => {}): void {
  game.tap('ArenaNode/playBtn');
  untilIn(game);
  game.step(500);
  const battle = battleOf(game);
  expect(sideOf(game).cards.map(({ bid }) => bid)).toEqual(run()?.plant_bids);
  battle.time = time;
  // Keeps the sides for which being the player's own side equals isWon. A victory gives the
  // player's side alone, and a defeat gives everyone else.
  battle.winners = battle.sides.filter((side) => (side === sideOf(game)) === isWon);
  game.untilOpen('UIResultPVP');
  look();
  leaveResult(game);
  untilAtPanel();
}

const wins = () => game.text('ArenaNode/winNumLab');
const button = () => game.text('ArenaNode/playBtn');

test('by finger: a ticket, five different plants, nine wins, their rewards, and the end', () => {
  begin();
  expect(game.player.assets.arena_tickets).toBe(0);
  // A refusal without plants doesn't remove any.
  game.player.send(SC12202.of({ code: Code.BAD_REQUEST }));
  game.step(300);
  expect(new Set(run()?.plant_bids.map(plantNumber)).size).toBe(5);
  fight(true);
  game.tap('Arena/closeBtn');
  game.step(1000);
  expect(game.text('ActivitysItem/red')).toBe('1');
  game.tap('ActivitysItem/activityNode');
  untilAtPanel();
  const { gold } = game.player.assets;
  game.tap('barBg/ArenaAwardItem');
  untilAtPanel();
  expect(game.player.assets.gold).toBe(gold + 100);
  expect(isSeen('barBg/ArenaAwardItem/mask')).toBe(true);
  for (let won = 2; won <= 9; won++) {
    fight(true);
    expect(wins()).toBe(String(won));
  }
  const { diamond } = game.player.assets;
  // The other rewards come with the end of the run.
  expect(button()).toBe('结束');
  game.tap('ArenaNode/playBtn');
  game.untilOpen('UINotify');
  expect(game.text('Notify/desc')).toContain('奖励');
  game.tap('Notify/confirmBtn');
  playOn(game, 'the list', () => isSeen('ActivitysItem/fee'));
  expect(game.player.assets.diamond).toBe(diamond + 15);
});

test('by finger: three losses end a run, and without a ticket there is no other', () => {
  begin();
  for (let losses = 1; losses <= 3; losses++) {
    expect(button()).toBe('开始');
    fight(false);
  }
  expect([wins(), button()]).toEqual(['0', '结束']);
  game.tap('ArenaNode/playBtn');
  game.until('the list', () => isSeen('ActivitysItem/fee'));
  // The player isn't asked for a ticket, but led to where there are some: today's goods, and then
  // the daily tasks.
  for (const isBought of [false, true]) {
    game.tap('ActivitysItem/activityNode');
    game.untilOpen('UINotify');
    expect(game.text('Notify/desc')).toBe('竞技场门票不足');
    game.tap('Notify/confirmBtn');
    game.step(1500);
    expect(game.views().includes('UITask')).toBe(isBought);
    if (isBought) continue;
    gain(game.player, { gold: 300 });
    game.tapText('竞技场门票');
    game.step(1000);
    game.tap('Notify/confirmBtn');
    game.step(1000);
    expect(game.player.assets.arena_tickets).toBe(1);
    // The bought ticket is taken away again, so that the second round is refused like the first.
    // The goods have been bought by then, and this time the way leads to the daily tasks.
    gain(game.player, { arena_tickets: -1 });
    game.tapText('活动');
    game.step(1000);
  }
});

test('wherever the connection breaks, one ticket pays for one run, and nothing of it is lost', async () => {
  game.tapText('活动');
  game.step(1000);
  const { network, player } = game;
  const { carry } = network;
  for (let last = 1; last <= 18; last++) {
    Object.assign(runOf(player), { isOpen: false, plants: [] });
    // Brings the tickets to exactly 1, whatever the last round left: with 0 it adds 1, and with 3
    // it takes 2 away.
    gain(player, { arena_tickets: 1 - player.assets.arena_tickets });
    game.modules.ActivityController.send12200();
    game.step(500);
    let count = 0;
    // Counts the lines from here on and loses just the one numbered last, so the 18 rounds aim at
    // 18 different places. The lines after it pass as usual.
    network.carry = (deliver, line) => {
      if (++count === last) cuts['lost by the client with'](deliver, line);
      else deliver();
    };
    const run = runOf(player);
    playOn(game, 'the line-up', () => run.isReady, { UIMain: choose });
    network.carry = carry;
    expect([last, player.assets.arena_tickets, new Set(run.plants).size]).toEqual([last, 0, 5]);
    // The server having five plants isn't enough: the client must hold the same ones in the same
    // order, even if the lost line was the one that told it.
    const isSame = () =>
      isDeepStrictEqual(game.modules.ActivityModel.arena?.plant_bids, run.plants);
    playOn(game, 'the same line-up', isSame, { UIMain: choose });
    game.step(3000);
    game.tap('Arena/closeBtn');
  }
  const { plants } = runOf(player);
  runOf(player).wins = 2;
  await game.restartServer(1000);
  game.step(5000);
  expect(runOf(game.player)).toMatchObject({ isOpen: true, plants });
  // The waiting rewards show without entering.
  expect(game.text('ActivitysItem/red')).toBe('2');
});

test('a second tap does not pick a plant that has yet to be seen', () => {
  game.tapText('活动');
  game.step(1000);
  pay();
  const card = 'selectNode/offers/ArenaItem/itemNode';
  playOn(game, 'the offers', () => isSeen(card), { UIMain: choose });
  game.step(1000);
  game.network.sockets.latency = 50;
  // The taps fall at 0, 120, 470 and 770 ms, and together they pick one plant. After 2000 ms more
  // the next offers have been up long enough, and a single tap picks the second.
  for (const pause of [120, 350, 300, 2000]) {
    game.tap(card);
    game.step(pause);
  }
  expect(runOf(game.player).plants).toHaveLength(1);
  game.tap(card);
  game.step(200);
  expect(runOf(game.player).plants).toHaveLength(2);
});

test('a victory too soon to count for the run says so, and the next one counts', () => {
  begin();
  const notes: string[] = [];
  // In milliseconds: 20 seconds lie under the limit of 30 named in the note, and 60 lie over it.
  // The first victory leaves a note and no win, the second no note and one win.
  for (const time of [20_000, 60_000]) {
    untilAtPanel();
    fight(true, time, () => notes.push(game.text('PVPResult/note')));
  }
  expect([notes, wins()]).toEqual([['30秒内的胜利不计入战绩', ''], '1']);
});

test('a victory shows on the panel even if the player jumps from the result to another page', () => {
  begin();
  // fight() would leave the result by its usual way. Here the battle is played out by hand, so
  // that the player can go from window to window instead.
  game.tap('ArenaNode/playBtn');
  untilIn(game);
  game.step(500);
  const battle = battleOf(game);
  battle.time = 60_000;
  battle.winners = [sideOf(game)];
  game.untilOpen('UIResultPVP');
  game.step(4000);
  const way = [
    ['PVPResult/btns/hurtBtn', 'UIHurtCalcView'],
    ['HurtCalcItem/rootNode/PlantItem', 'UIPlantTip'],
    ['PlantTip/findBtn', 'UIPlantSource'],
    ['PlantSourceItem/jumpBtn', 'UIMain'],
  ] as const;
  for (const [door, view] of way) {
    game.tap(door);
    game.untilOpen(view);
  }
  game.step(1500);
  game.tapText('活动');
  untilAtPanel();
  expect(wins()).toBe('1');
});

test('cancelling a search returns to the panel; without its overlay, none begins', () => {
  begin();
  const overlay = 'ui/prefabs/fightMain/FightMatchNode';
  const giveBack = withhold(game, overlay);
  game.tap('ArenaNode/playBtn');
  game.step(1000);
  giveBack();
  untilAtPanel();
  // With the overlay 4 seconds late, the panel is closed while it loads. After 5 seconds the menus
  // must still be there, so the overlay that arrives begins no search.
  slowDown(game, overlay, 4000);
  game.tap('ArenaNode/playBtn');
  game.tap('Arena/closeBtn');
  game.step(5000);
  expect(isSeen('bottom/bottomMenus')).toBe(true);
  game.tap('ActivitysItem/activityNode');
  untilAtPanel();
  game.tap('ArenaNode/playBtn');
  game.step(1400);
  expect([game.find('Arena').opacity, isSeen('bottom/bottomMenus')]).toEqual([0, false]);
  game.tap('FightMatchNode/cancelButton');
  untilAtPanel();
  expect(isSeen('bottom/bottomMenus')).toBe(true);
  // Nor does a list that comes later lead into it again.
  game.tap('Arena/closeBtn');
  game.step(500);
  game.modules.ActivityController.send12200();
  game.step(1000);
  expect(isSeen('Arena/ArenaNode')).toBe(false);
});

test('another tap while the ticket is being paid does not ask for a second one', () => {
  game.tapText('活动');
  game.step(1000);
  // Long enough that the payment is still under way when the entry is tapped again.
  game.network.sockets.latency = 800;
  game.tap('ActivitysItem/activityNode');
  game.untilOpen('UINotify');
  game.tap('Notify/confirmBtn');
  game.step(1000);
  game.tap('ActivitysItem/activityNode');
  game.step(5000);
  expect(game.views()).not.toContain('UINotify');
  expect(game.player.assets.arena_tickets).toBe(0);
});

test('second taps neither cancel a search nor start the next battle', () => {
  begin();
  game.network.sockets.latency = 50;
  fightWithSecondTaps(game, 'ArenaNode/playBtn', untilAtPanel);
  expect(run()).toMatchObject({ show_loss: 0 });
});

test('if its files could not be loaded with the page, the arena opens as soon as they can', async () => {
  // The game of beforeEach is already past its loading, so this test starts another and withholds
  // the arena's files before choosing a server.
  game = await Game.start();
  game.login();
  const giveBack = withhold(game, 'ui/prefabs/arena/');
  game.chooseServer();
  game.comeIn();
  game.passGreeting();
  gain(game.player, { score: 700, arena_tickets: 1 });
  game.passMilestone();
  game.tapText('活动');
  game.step(1000);
  giveBack();
  game.step(6000);
  pay();
  game.until('the panel', () => isSeen('ArenaNode/playBtn'));
});
