/*
 * Each test plays real battles through the client's buttons and views, and compares what they show
 * with the battle that the server holds. All tests share `game`, which is entered anew before each
 * of them. `begin` takes the player from the main view into a running battle, and `giveUp` loses
 * it and returns to the main view, so the two can be repeated in one test. In between, tests drop
 * connections, delay them, lose messages or hide the game. Whatever they change on the network is
 * set back before the last steps that need a working line.
 */
import { isDeepStrictEqual } from 'node:util';
import { beforeEach, expect, test, vi } from 'vitest';
import { careerOf } from '../../server/battle/career';
import { adventure, searched } from '../../server/battle/modes';
import { fightsOf } from '../../server/features/battle/fightRecord';
import { MatchType } from '../../src/proto/codes';
import { battleKinds } from '../../src/rules/battleKinds';
import { seenBooks, trueBooks } from './books';
import {
  act,
  battleOf,
  enterMode,
  fightOn,
  leaveResult,
  seatOf,
  sideOf,
  untilIn,
} from './fighting';
import { Game } from './Game';
import { cuts } from './lineCut';
import { playOn } from './playOn';
import { random } from './random';

/**
 * Undefined before the first test; after that, `enterAnew` gets the game of the previous test.
 */
let game: Game;

beforeEach(async () => {
  // Replaced before the game is entered, so that numbers drawn on entering come from the same
  // generator. Vitest calls the function returned below after the test, which restores
  // `Math.random`.
  const chance = vi.spyOn(Math, 'random').mockImplementation(random(1));
  game = await Game.enterAnew(game);
  Object.assign(game.player.assets, { score: 500, max_score: 500 });
  return () => chance.mockRestore();
});

/** The client has everything that the server has booked for the player. */
function expectSameBooks(): void {
  // A connection that was just lost has to be restored first.
  game.until('what the server has booked', () =>
    isDeepStrictEqual(seenBooks(game), trueBooks(game)),
  );
}

/**
 * Only the start of the list is compared, so further views on top are accepted, unlike in
 * `isHome`.
 */
const isAtMain = () => game.views().join().startsWith('UIMain,UIMessage');

/**
 * Starts a battle with the button of the main view, then plays for 8 × 600 = 4800 ms, so that
 * tests interrupt a battle with plants on the map.
 */
function begin(): void {
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  for (let acts = 0; acts < 8; acts++) {
    // The server can have seated the player before the client has built its map, and `act` needs
    // the map.
    if (game.modules.assetsMgr.getMapNode()) act(game);
    game.step(600);
  }
}

/**
 * Works only for battles that end in `UIResultPVP`; tests of other kinds surrender by themselves.
 * The loss must be counted exactly once, even if the surrender was repeated after a broken
 * connection.
 */
function giveUp(): void {
  const { loss } = game.player.assets;
  game.modules.assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIResultPVP');
  expect(game.player.assets.loss).toBe(loss + 1);
  leaveResult(game);
}

const { BATTLE_TYPE_AGAINST, BATTLE_TYPE_COORDINATION, BATTLE_TYPE_CHAIN } = MatchType;

test.each([
  ['versus', searched.get(BATTLE_TYPE_AGAINST), 'UIResultPVP'],
  ['co-op', searched.get(BATTLE_TYPE_COORDINATION), 'UIResultPVE'],
  ['an adventure level', adventure(1), 'UIRiskResult'],
  ['a union dungeon', searched.get(BATTLE_TYPE_CHAIN), 'UIResultPVP'],
])('%s can be fought to its end, and is lost by doing nothing', (_, mode, result) => {
  if (!mode) throw new Error('No such mode');
  // The first round plays and may end either way. The second does nothing, and so has to end with
  // no lives and without the player among the winners.
  for (const fights of [true, false]) {
    enterMode(game, mode);
    // Battle and side are kept from here, because they are examined after the end, and `battleOf`
    // throws once the player has no seat.
    const battle = battleOf(game);
    const side = sideOf(game);
    expect(fightOn(game, fights)).toBe(result);
    expect(battle.isOver).toBe(true);
    if (!fights) expect([side.lives, battle.winners?.includes(side)]).toEqual([0, false]);
    leaveResult(game);
  }
});

test('after the tutorial, there is nothing to skip in one of its battles', () => {
  const mode = searched.get(MatchType.BATTLE_TYPE_TUTORIAL_A1);
  if (mode) enterMode(game, mode);
  game.step(2000);
  expect(game.find('Canvas').child('GuideSkipBtn')).toBeNull();
  game.modules.assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIResultPVP');
  leaveResult(game);
});

test('a new kind of battle with co-op rules is played as co-op', () => {
  const type = 75 as MatchType;
  const mode = searched.get(BATTLE_TYPE_COORDINATION);
  if (!mode) throw new Error('No such mode');
  // The table imported here and the one among the client's modules both need the new type, or only
  // one end would know its rules.
  for (const kinds of [battleKinds, game.modules.battleKinds]) {
    Object.assign(kinds, { [type]: kinds[BATTLE_TYPE_COORDINATION] });
  }
  // A copy with another type, so that the co-op mode in `searched` stays as it is for other tests.
  enterMode(game, { ...mode, type });
  game.step(2000);
  for (let i = 0; i < 2; i++) game.tap('controls/callButton');
  game.step(30_000);
  // Read just before the surrender, so that the increase checked below comes from the end of the
  // battle.
  const { card } = game.player.assets;
  const { assetsMgr } = game.modules;
  expect([assetsMgr.checkIsTeam(), battleOf(game).isTogether]).toEqual([true, true]);
  assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIResultPVE');
  expect(game.player.assets.card).toBeGreaterThan(card);
  // The record has to carry 75, not the co-op type whose rules were borrowed.
  expect(fightsOf(game.player).records[0]).toMatchObject({ type });
  leaveResult(game);
});

test('when both have the same deck, it is shown first, but not again after a lost connection', () => {
  const mode = searched.get(MatchType.BATTLE_TYPE_MIRROR_IMAGE);
  if (!mode) throw new Error('No such mode');
  enterMode(game, mode);
  game.step(2000);
  const layer = game.find('mirrorNode');
  // A function, because the copies are counted once while the layer is shown and again after it
  // has closed.
  const copies = () => layer.children.filter(({ name }) => name === 'copyRole');
  expect([layer.live, copies().length]).toEqual([true, 5]);
  // Nobody can play yet.
  game.tap('controls/callButton');
  expect(sideOf(game).calls).toBe(0);
  game.step(2500);
  expect([layer.live, copies().length]).toEqual([false, 0]);
  // The connection opened last is the battle's; the game's own is the one before it, at -2.
  game.network.sockets.connections.at(-1)?.drop();
  untilIn(game);
  game.step(500);
  expect(layer.live).toBe(false);
  game.modules.assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIResultPVP');
  leaveResult(game);
});

test('giving up just as the connection breaks leaves the battle once it is restored', () => {
  begin();
  // Dropped before the surrender, which therefore happens while the line is down. The second
  // `begin` shows that nothing left over from it ends the next battle.
  game.network.sockets.connections.at(-1)?.drop();
  giveUp();
  begin();
  expect(battleOf(game).isOver).toBe(false);
  giveUp();
});

test('information about bosses stays open under a finger, and closes with the battle', () => {
  const mode = searched.get(BATTLE_TYPE_COORDINATION);
  if (mode) enterMode(game, mode);
  const { assetsMgr, uiManager, UIID } = game.modules;
  // Taps a part inside the view and expects the view to remain, since a touch on the information
  // must not close it.
  const read = (view: 'UIBossRepressView' | 'UIBossInfo', part: string) => {
    game.untilOpen(view);
    game.step(1000);
    game.tap(part);
    game.step(500);
    expect(game.views()).toContain(view);
  };
  uiManager.open(UIID.UIBossRepressView);
  read('UIBossRepressView', 'BossRepressView/window/playerLabel');
  uiManager.open(UIID.UIBossInfo, 2101);
  read('UIBossInfo', 'BossInfoView/window/bossIcon');
  assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIResultPVE');
  // Both views have "Boss" in their names, so one search of the joined list covers them.
  expect(game.views().join()).not.toContain('Boss');
  leaveResult(game);
});

test('a search lost with its connection is resumed', () => {
  const { network } = game;
  const { carry } = network;
  for (const last of [1, 2, 3]) {
    let count = 0;
    // Exactly one message per round is cut. With `last` = 2, the first is delivered, the second is
    // lost with its connection, and the third and later ones are delivered again.
    network.carry = (deliver, line) => {
      if (++count === last) cuts['lost by the client with'](deliver, line);
      else deliver();
    };
    begin();
    giveUp();
  }
  network.carry = carry;
});

test("a search continues if the battle's connection breaks just before an opponent is found", () => {
  game.tap('FightMain/fightNode/startBtn');
  game.step(4800);
  game.network.sockets.connections.at(-1)?.drop();
  untilIn(game);
  giveUp();
});

test.each([5, 6.4])(
  'a battle is resumed even if connections take %d seconds to open',
  (seconds) => {
    begin();
    const { sockets } = game.network;
    // Opening and latency add up to the given time: for 6.4 seconds, 5600 + 800 = 6400 ms. The 13
    // seconds below leave room for two such attempts in a row, 12.8 seconds.
    Object.assign(sockets, { latency: 800, opening: 1000 * seconds - 800 });
    for (const line of sockets.connections) line.drop();
    // No attempt ends one that is under way, neither of the same connection nor of the other.
    game.step(13_000);
    expect([seatOf(game)?.isHere, game.views().includes('UIReconnection')]).toEqual([true, false]);
    Object.assign(sockets, { latency: 0, opening: 0 });
    giveUp();
  },
);

test('after a change of network, no attempt from before it delays the return to a battle', () => {
  begin();
  const { EngineEvent, engineEvents } = game.modules;
  const { sockets } = game.network;
  // An attempt can't succeed while opening takes 1e9 ms. The four seconds let attempts begin under
  // this condition, and the return after `ONLINE` must then take no more than one second.
  sockets.opening = 1e9;
  for (const line of sockets.connections) line.drop();
  game.step(4000);
  sockets.opening = 0;
  engineEvents.emit(EngineEvent.ONLINE);
  game.step(1000);
  expect(seatOf(game)?.isHere).toBe(true);
  giveUp();
});

test("each card's damage is still known after losing the connection twice in a row", () => {
  begin();
  const totals = () =>
    Object.fromEntries(
      seatOf(game)?.room?.reports.damage.map(({ realm, bid, val }) => [
        `${realm} ${bid}`,
        Number(val),
      ]) ?? [],
    );
  // Without any damage, the comparison at the end would have nothing to prove.
  game.until('some damage', () => Object.values(totals()).some((val) => val > 0));
  const before = totals();
  // Within this loop, `cuts` is the counter and hides the imported table of the same name.
  for (let cuts = 0; cuts < 2; cuts++) {
    game.network.sockets.connections.at(-1)?.drop();
    // Without this pause, `untilIn` could be satisfied by the seat as it was before the drop.
    game.step(100);
    untilIn(game);
    game.step(500);
  }
  const after = totals();
  // The battle goes on meanwhile, so totals may grow but not shrink. A card that was forgotten
  // gives undefined, which fails too.
  for (const [card, damage] of Object.entries(before)) {
    expect(after[card]).toBeGreaterThanOrEqual(damage);
  }
  giveUp();
});

test("the battle continues without the game's connection", () => {
  begin();
  const battle = battleOf(game);
  const { time } = battle;
  // The second to last connection is the game's; the battle's own stays open, so its time has to
  // advance by more than 1500 of the 2000 ms stepped below.
  game.network.sockets.connections.at(-2)?.drop();
  game.until('the line', () => !!game.player.connection);
  game.step(2000);
  expect(battle.time).toBeGreaterThan(time + 1500);
  expectSameBooks();
  giveUp();
});

test("the dialog about a battle's connection closes if only that one was down, and is back", () => {
  begin();
  const { sockets } = game.network;
  // Set before the drop, so that the battle's connection can't return before the dialog has
  // opened. The game's connection is left alone.
  sockets.offline = true;
  sockets.connections.at(-1)?.drop();
  game.untilOpen('UITopNotify');
  game.step(10_000);
  sockets.offline = false;
  untilIn(game);
  game.step(500);
  expect(game.views()).not.toContain('UITopNotify');
  expectSameBooks();
  // Waits on after the return, to notice anything still pending that would throw the player out
  // later.
  game.step(12_000);
  expect(seatOf(game)?.isHere).toBe(true);
  giveUp();
});

test.each([5000, 12_000, 40_000])('after %i ms without a network the battle continues', (ms) => {
  begin();
  const { sockets } = game.network;
  sockets.offline = true;
  for (const line of sockets.connections) line.drop();
  game.step(ms);
  sockets.offline = false;
  game.until('the battle', () => seatOf(game)?.isHere === true);
  expectSameBooks();
  game.step(12_000);
  expect(game.views()).not.toContain('UITopNotify');
  giveUp();
});

test.each([3000, 8000, 30_000, 90_000])(
  'after looking away for %i ms, the player finds the battle or its end',
  (ms) => {
    begin();
    const battle = battleOf(game);
    const { loss } = game.player.assets;
    game.hide();
    game.step(ms);
    game.show();
    game.step(1500);
    expect(game.views()).not.toContain('UITopNotify');
    // What counts as being back depends on the battle: the main view if it ended in the meantime,
    // otherwise the seat in it.
    const isBack = () => (battle.isOver ? isAtMain() : seatOf(game)?.isHere === true);
    playOn(game, 'the battle', isBack, { UIResultPVP: leaveResult });
    // Of the four durations, only 90,000 ms is long enough for the battle to end without the
    // player.
    expect(battle.isOver).toBe(ms > 60_000);
    if (battle.isOver) {
      expect(game.player.assets.loss).toBe(loss + 1);
      game.step(3000);
    } else {
      game.step(500);
      expectSameBooks();
      giveUp();
    }
  },
);

test('after looking away briefly, the clocks on the map are right', () => {
  const versus = searched.get(BATTLE_TYPE_AGAINST);
  const level = adventure(1);
  for (const mode of versus ? [versus, level] : []) {
    enterMode(game, mode);
    game.step(3000);
    // An error made on each return adds up: a clock that stood still while hidden would be 3 × 4.5
    // = 13.5 seconds off, far beyond the one second allowed.
    for (let looks = 0; looks < 3; looks++) {
      game.hide();
      game.step(4500);
      game.show();
      game.step(1000);
    }
    const { assetsMgr } = game.modules;
    const battle = battleOf(game);
    const now = game.server.time.now();
    const map = assetsMgr.getMapNode();
    // With a limit, the clock is a moment in seconds, not a duration: with a limit of 180,000 ms
    // and 30,000 played, it is 150 seconds after now. Without one, the client's countdown is
    // compared with what the server would announce.
    const [shown = 0, real = 0] = mode.limit
      ? [assetsMgr.riskTimeout, (now + mode.limit - battle.time) / 1000]
      : [map?._bossBornSec, battle.roundMessage(false, now).countdown];
    expect(Math.abs(shown - real)).toBeLessThanOrEqual(1);
    map?.doSurrend();
    game.untilOpen(mode.limit ? 'UIRiskResult' : 'UIResultPVP');
    leaveResult(game);
  }
});

test('cancelling a search just as an opponent is found leads into the battle, or back', () => {
  for (let ms = 900; ms < 1700; ms += 100) {
    game.network.sockets.latency = 100;
    game.tap('FightMain/fightNode/startBtn');
    game.until('the search', () => seatOf(game) !== undefined);
    game.step(ms);
    // The opponent may have been found already, and then there is no button left to tap.
    if (game.find('FightMatchNode/cancelButton').live) game.tap('FightMatchNode/cancelButton');
    game.step(4000);
    const isIn = seatOf(game) !== undefined;
    // Either outcome is right, but both ends must agree: a map exactly if the server has a seat,
    // and the main view exactly if not.
    expect([!!game.modules.assetsMgr.getMapNode(), game.views().includes('UIMain')]).toEqual([
      isIn,
      !isIn,
    ]);
    if (isIn) giveUp();
  }
  game.network.sockets.latency = 0;
});

test('a lost level can be fought again, whatever is lost with the connection', () => {
  const { modules, network } = game;
  const { carry } = network;
  const loseLevel = () => {
    untilIn(game);
    game.modules.assetsMgr.getMapNode()?.doSurrend();
    game.untilOpen('UIRiskResult');
    game.step(3000);
  };
  modules.RiskController.chanlenge(1);
  loseLevel();
  // The message that the result was read, the challenge, and the steps into the next battle.
  for (const last of [1, 2, 3, 4, 5, 6]) {
    let count = 0;
    network.carry = (deliver, line) => {
      if (++count === last) cuts['lost by the client with'](deliver, line);
      else deliver();
    };
    // The button is tapped only while it is live, as the result may still be appearing or already
    // closing.
    const tryAgain = () => {
      if (game.find('RiskResult/lossBtn1').live) game.tap('RiskResult/lossBtn1');
    };
    playOn(game, 'the battle', () => seatOf(game)?.isHere === true, { UIRiskResult: tryAgain });
    // Put back before the level is lost again, so that the cut only concerns the way from the
    // result into the next battle.
    network.carry = carry;
    loseLevel();
  }
  leaveResult(game);
});

test('a pause survives a lost connection', () => {
  enterMode(game, adventure(1));
  game.step(1000);
  game.tap('MapRisk/riskPause');
  const battle = battleOf(game);
  const { time } = battle;
  const left = game.text('MapRisk/delTimeLabel');
  game.network.sockets.connections.at(-1)?.drop();
  game.until('the line', () => seatOf(game)?.isHere === true);
  game.step(2000);
  // Two seconds after the return, neither the server's time nor the clock on the map has moved, so
  // restoring the line didn't end the pause.
  expect([battle.time, game.text('MapRisk/delTimeLabel')]).toEqual([time, left]);
  game.tap('Notify/confirmBtn');
  game.step(2000);
  expect(battle.time).toBeGreaterThan(time + 1500);
  game.modules.assetsMgr.getMapNode()?.doSurrend();
  game.untilOpen('UIRiskResult');
  leaveResult(game);
});

test('the chest of a won battle arrives, even if the message that the result was read gets lost', () => {
  begin();
  const battle = battleOf(game);
  // A battle that has hardly begun earns no chest.
  battle.time = 60_000;
  battle.giveUp(battle.sides.find((side) => side !== sideOf(game)) ?? sideOf(game));
  game.untilOpen('UIResultPVP');
  const { network } = game;
  const { carry } = network;
  // Nothing is delivered from here on, yet the client still has to find its way from the result to
  // the main view.
  network.carry = () => {};
  leaveResult(game);
  // The server still owes the chest, because it hasn't heard that the result was read. New
  // connections then have to settle the debt.
  expect(careerOf(game.player).owedChest).toBeGreaterThan(0);
  network.carry = carry;
  for (const line of network.sockets.connections) line.drop();
  game.step(5000);
  expect(careerOf(game.player).owedChest).toBe(0);
});

test('a battle ended by the server going down counts for nobody', async () => {
  begin();
  // Copied as numbers before the restart, to compare with the player's assets afterwards.
  const { loss, score } = game.player.assets;
  await game.restartServer(1000);
  game.untilOpen('UIMain');
  expect(game.text('Canvas/Message')).toContain('战斗');
  game.step(15_000);
  expect(isAtMain()).toBe(true);
  const { assets } = game.player;
  expect([assets.loss, assets.score, game.modules.assetsMgr.getMapNode()]).toEqual([
    loss,
    score,
    null,
  ]);
  // A further battle can be fought and its loss counts again, so nothing of the interrupted one
  // remains.
  begin();
  giveUp();
});
