/*
 * Plays on the fight page: its layout, the search for opponents, the chest slots, bonus videos and
 * the views that open by themselves. Each test starts with a new player. Tests read the page as a
 * player sees it, and look at the server's player for what has really been paid or won. Hours pass
 * with the page hidden, while answers can be delayed or lost through the simulated network. Most
 * chest tests call closeChests first, because the chests of a new player open too quickly to
 * watch.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Node } from '../../../engine';
import { gain } from '../../../server/assets';
import { careerOf } from '../../../server/battle/career';
import { type Mode, searched } from '../../../server/battle/modes';
import type { ChestRow } from '../../../server/features/battle/ChestRow';
import { winChest } from '../../../server/features/battle/fightBox';
import { keepers } from '../../../server/kept';
import type { Player } from '../../../server/Player';
import { addCard } from '../../../server/privileges';
import { ChestState as State } from '../../../src/dataEnum/ChestEnum';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { CS10900, SC10607, SC11350, SC16400 } from '../../../src/proto/ProtoMessages';
import {
  battleOf,
  enterMode,
  isHome,
  leaveResult,
  resultOf,
  seatOf,
  sideOf,
  untilIn,
} from '../../game/fighting';
import { Game } from '../../game/Game';
import { loseAnswer } from '../../game/lineCut';

const HOUR = 3600 * 1000;

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  const { fitScreen } = await import('../../../engine');
  // The screen size belongs to the engine and would otherwise carry over into the next test.
  return () => fitScreen(720, 1280);
});

const slots = () => game.find('FightMain/boxLayout').children;
const states = () => game.modules.FightBoxModel.boxData.map(({ chest_state }) => chest_state);
const diamonds = () => game.player.assets.diamond;

function tapSlot(place: number): void {
  // Places count from 1 as in the names of the tests, while the list of slots counts from 0.
  game.modules.tapNode(slots()[place - 1] as Node);
  game.step(300);
}

/** As if the page were in the background: without frames, so that hours pass quickly. */
function away(ms: number): void {
  game.client.time.hidden = true;
  game.step(ms);
  game.client.time.hidden = false;
  // Visible again, the page gets some frames to show what has changed in the meantime.
  game.step(300);
}

/** Opens the box that has fallen in, and returns its contents. */
function unpack(): string[] {
  game.untilOpen('UIBoxGain');
  // The box can be tapped once it has landed, and its contents take a while to appear. They are
  // read before the button closes the view.
  game.step(1000);
  game.tap('BoxGain/box');
  game.step(3500);
  const held = game.words(game.find('BoxGain/content'));
  game.tap('BoxGain/okNode');
  game.step(300);
  expect(game.views()).not.toContain('UIBoxGain');
  return held;
}

/** Checks the fight page, from the lower edge up. */
function expectOrder(): void {
  const screen = game.find('Canvas').worldBox();
  const battle = ['boxLayout', 'starts', 'deck'].map((name) => `FightMain/${name}`);
  const trophy = ['bar', 'tier', 'trophy'].map((name) => `IntegraldNode/${name}`);
  const paths = ['Main/bottom', ...battle, ...trophy, 'Main/player'];
  // The upper edge of the part checked last. Each part has to begin above it, with 0.1 allowed for
  // rounding.
  let { y: free } = screen;
  for (const path of paths) {
    const box = game.find(path).worldBox();
    expect(box.y, path).toBeGreaterThanOrEqual(free - 0.1);
    expect(box.x, path).toBeGreaterThanOrEqual(screen.x - 0.1);
    expect(box.right, path).toBeLessThanOrEqual(screen.right + 0.1);
    free = box.top;
  }
  // The tabs must fill the screen's width without gaps: each begins where the one before ended,
  // and the last ends at the right edge.
  let { x: left } = screen;
  for (const tab of game.find('Main/bottomMenus').children) {
    const box = tab.worldBox();
    expect(box.x, tab.name).toBeCloseTo(left, 0);
    left = box.right;
  }
  expect(left).toBeCloseTo(screen.right, 0);
  // The mark of the selected tab has to be centred on the fight tab, whatever their widths are.
  const [mark, tab] = ['selectMark', 'ui_fight'].map((name) =>
    game.find(`Main/${name}`).worldBox(),
  );
  expect(mark && mark.x + mark.width / 2).toBeCloseTo(tab ? tab.x + tab.width / 2 : 0, 0);
}

const sizes = [
  [320, 568],
  [390, 844],
  [768, 1024],
] as const;

test.each(sizes)('on a %i x %i screen, nothing overlaps', async (width, height) => {
  const { fitScreen } = await import('../../../engine');
  fitScreen(width, height);
  game.step(300);
  expectOrder();
});

test('resizing the window during a battle leaves the page in order', async () => {
  const { fitScreen } = await import('../../../engine');
  // Going through the sizes and back again both enlarges and shrinks the window, and the screen is
  // resized while the fight page is covered by a battle.
  for (const [width, height] of [...sizes, ...sizes.toReversed()]) {
    enterMode(game, searched.get(MatchType.BATTLE_TYPE_AGAINST) as Mode);
    game.step(500);
    fitScreen(width, height);
    // Naming the winners, here none, ends the battle at once instead of playing it out.
    battleOf(game).winners = [];
    game.until('the result', () => resultOf(game) !== undefined);
    leaveResult(game);
    expectOrder();
  }
});

test('of everything waiting on the page, one thing shines and then passes its turn on', () => {
  const isLit = (path: string) => game.find('FightMain').find(path)?.active === true;
  const chest = () => slots().some((slot) => slot.child('rays')?.active);
  // The order is the chest, the rewards for trophies and the daily entry, and at most one of them
  // may be lit at a time.
  const lit = () => [chest(), isLit('general/effect'), isLit('DailyWelfareEntry/light')];
  // Opens a view and closes it again, which counts as having seen what it offers.
  const look = (entry: string, view: 'UIIntegral' | 'UIDaily') => {
    game.tap(entry);
    game.untilOpen(view);
    game.modules.uiManager.close(game.modules.UIID[view]);
    game.step(1000);
  };
  // A new player has a chest ready in the first slot, and it comes before everything else.
  expect(lit()).toEqual([true, false, false]);
  tapSlot(1);
  unpack();
  game.step(1000);
  expect(lit()).toEqual([false, true, false]);
  // The login rewards have also been seen and left.
  look('IntegraldNode', 'UIIntegral');
  expect(lit()).toEqual([false, false, true]);
  // Without a free slot, the next victory would bring no chest.
  while (winChest(game.player, 1)) game.step(3000);
  expect(lit()).toEqual([true, false, false]);
  // Once a chest is unlocking, the full slots ask nothing more of the player, and the light moves
  // on to the daily entry.
  choose(2, 'first');
  game.step(1500);
  expect(lit()).toEqual([false, false, true]);
  look('DailyWelfareEntry', 'UIDaily');
  expect(lit()).toEqual([false, false, false]);
});

test('searching for an opponent', () => {
  expect(game.words(game.find('FightMain/deck'))).toEqual(Array(5).fill('1级'));
  game.tap('FightMain/fightNode/startBtn');
  // The second tap must not start another search or get in the way of the first.
  game.tap('FightMain/fightNode/startBtn');
  game.untilOpen('UIFightMatchView');
  game.step(500);
  expect(game.find('FightMain/fightUI').opacity).toBe(0);
  expect(game.find('Main/bottom').active).toBe(false);
  expect(game.text('FightMatchNode/tipContentLabel')).not.toBe('');

  game.tap('FightMatchNode/cancelButton');
  game.step(1000);
  expect(game.views()).not.toContain('UIFightMatchView');
  expect(game.find('FightMain/fightUI').opacity).toBe(255);
  expect(game.find('Main/bottom').active).toBe(true);
});

test.each([
  ['at once', 0],
  ['ten seconds later', 10_000],
])(
  'cancelling a search just as the connection breaks leaves the player without a battle; it is back %s',
  (_, outage) => {
    const { network } = game;
    const { carry, sockets } = network;
    game.tap('FightMain/fightNode/startBtn');
    game.untilOpen('UIFightMatchView');
    game.step(1000);
    network.carry = (deliver, line, message) => {
      // CS10251 is the cancellation. Everything else passes, so the connection breaks exactly when
      // the server should have received it.
      if (message !== 'CS10251') return deliver();
      // The normal line is restored first, so that this message is the only one lost. Going
      // offline before the drop keeps the client from reconnecting until the outage is over.
      network.carry = carry;
      sockets.offline = true;
      line.drop();
    };
    game.tap('FightMatchNode/cancelButton');
    game.step(outage);
    sockets.offline = false;
    game.step(10_000);
    // Without a repeated cancellation, the server could still find an opponent and seat a player
    // who has left the search.
    expect(seatOf(game)).toBeUndefined();
    expect(game.views()).toContain('UIMain');
    // The next search is a new one.
    game.tap('FightMain/fightNode/startBtn');
    untilIn(game);
  },
);

test('a closed mode says so and starts no search', () => {
  game.tap('FightMain/teamNode/startBtn');
  game.step(500);
  expect(game.views()).not.toContain('UIFightMatchView');
  expect(game.text('Canvas/Message')).not.toBe('');
});

/** Opens a slot's dialog and takes one of its offers. */
function choose(place: number, offer: 'first' | 'pay'): void {
  tapSlot(place);
  game.untilOpen('UIFightBoxTipView');
  game.tap(`FightBoxTip/${offer}/btn`);
  game.step(300);
}

test('without co-op entries, the button offers more of them', () => {
  // The co-op button has to be unlocked first; module n is bit n - 1.
  const bits = (1 << (Mod.MAIN_FIGHT - 1)) | (1 << (Mod.TEAM - 1));
  game.player.send(SC11350.of({ mod_bits: [bits] }));
  // Uses up all five entries, since the button offers more only when none are left.
  gain(game.player, { co_times: -5 });
  const refill = game.find('FightMain/teamNode/teamCDNode');
  // Tells the client that the next entry comes in so many seconds, waits 2.5 seconds and returns
  // the countdown. One second is over by then and leaves no text, while 600 seconds show as
  // 00:09:5x.
  const comesIn = (seconds: number) => {
    game.player.send(SC10607.of({ timestamp: String(game.server.seconds + seconds) }));
    game.step(2500);
    return game.words(refill).join();
  };
  expect(comesIn(1)).toBe('');
  game.tap('FightMain/teamNode/adBtn');
  game.step(500);
  // A video brings one entry, which is taken away again to get back to the countdown.
  expect(game.player.assets.co_times).toBe(1);
  gain(game.player, { co_times: -1 });
  expect(comesIn(600)).toContain('00:09:5');
  game.tap('FightMain/teamNode/teamCDNode');
  game.untilOpen('UINotify');
  game.tap('Notify/confirmBtn');
  game.step(500);
  expect(refill.active).toBe(false);
  // Paying fills up three entries for 20 of the 200 diamonds.
  expect(game.words(game.find('FightMain/teamNode/startBtn'))).toContain('(3/5)');
  expect(diamonds()).toBe(180);
});

/**
 * Reaches into the server's own chest row, so that the tests can set up slots which normal play
 * would take days to reach.
 */
const shelfOf = keepers.get('chests') as unknown as (player: Player) => { row: ChestRow };

/** Makes locked chests take as long as those of a player with some days of fighting. */
function closeChests(): void {
  const { row } = shelfOf(game.player);
  for (const kind of [2, 3]) {
    row.clear(kind);
    row.add(kind);
  }
  // The row was changed behind the client's back, so the new list has to be sent to it.
  game.player.send(SC16400.of({ vip: 0, chest_list: row.records }));
  game.step(100);
}

test('the first chests open soon, later ones take their time', () => {
  const { row } = shelfOf(game.player);
  expect(row.records.map(({ time }) => time)).toEqual([0, 30, 300, 0]);
  // Frees the fourth slot, wins a chest into it and counts that chest in the career by hand. The
  // first four such chests take 300 seconds, later ones 1800.
  const won = Array.from({ length: 6 }, () => {
    row.clear(4);
    winChest(game.player, 1);
    careerOf(game.player).chests++;
    return row.records[3]?.time;
  });
  expect(won).toEqual([300, 300, 300, 300, 1800, 1800]);
});

test('a chest unlocks in its time while the others wait, and gives its contents', () => {
  closeChests();
  expect(states()).toEqual([State.READY, State.LOCKED, State.LOCKED, State.EMPTY]);
  const { gold } = game.player.assets;
  const cards = () =>
    [...game.modules.PlantModel.plants2.values()].reduce((sum, { num }) => sum + num, 0);
  const before = cards();
  // With some latency the first tap is still being answered when the second one comes, as in a
  // real double tap.
  game.network.sockets.latency = 50;
  game.modules.tapNode(slots()[0] as Node);
  game.step(120);
  // The second tap of a double tap doesn't ask what an empty slot is for.
  tapSlot(1);
  game.network.sockets.latency = 0;
  expect(game.words(game.find('Canvas')).join()).not.toContain('对战胜利可获');
  expect(states()[0]).toBe(State.EMPTY);
  expect(game.player.assets.gold).toBeGreaterThan(gold);
  expect(game.modules.RoleModel.asset.gold).toBe(game.player.assets.gold);
  expect(cards()).toBeGreaterThan(before);
  // The amount shown in the box has to be the gold that the server has added.
  expect(unpack()).toContain(String(game.player.assets.gold - gold));

  choose(2, 'first');
  // While one chest unlocks, the other locked one changes to waiting.
  expect(states()).toEqual([State.EMPTY, State.UNLOCKING, State.WAITING, State.EMPTY]);
  // The chest takes three hours, so after two of them and a second the countdown is just below one
  // hour.
  away(2 * HOUR);
  game.step(1000);
  expect(game.words(slots()[1] as Node).join()).toContain('00:59:5');
  away(HOUR);
  expect(states()).toEqual([State.EMPTY, State.READY, State.LOCKED, State.EMPTY]);
  expect((slots()[1] as Node).child('title')?.active).toBe(false);
  tapSlot(2);
  expect(states()[1]).toBe(State.EMPTY);
  unpack();
});

test('while the server is down, a chest goes on unlocking; the player reconnects automatically', async () => {
  closeChests();
  choose(2, 'first');
  // The server is away for two of the three hours. The chest counts from its stored start, so that
  // time is not lost.
  await game.restartServer(2 * HOUR);
  game.step(5000);
  expect(isHome(game)).toBe(true);
  expect(game.player.name).toBe('Rosemary');
  expect(states()[1]).toBe(State.UNLOCKING);
  expect(game.words(slots()[1] as Node).join()).toContain('00:59:5');
  await game.restartServer(HOUR);
  game.step(5000);
  expect(states()[1]).toBe(State.READY);
});

test('diamonds open a chest at once, for the price of the time left', () => {
  closeChests();
  choose(2, 'first');
  away(HOUR + 1000);
  // One second less than two hours are left.
  const price = 40;
  // Brings the player to 39 diamonds, one less than the price.
  gain(game.player, { diamond: price - 1 - diamonds() });
  game.step(100);
  choose(2, 'pay');
  // The refused payment neither opens the chest nor takes anything.
  expect([states()[1], diamonds()]).toEqual([State.UNLOCKING, price - 1]);
  game.tap('FightBoxTip/closeNode');
  gain(game.player, { diamond: 1 });
  game.step(300);
  choose(2, 'pay');
  expect([states()[1], diamonds()]).toEqual([State.EMPTY, 0]);
});

test('a chest that becomes ready behind its dialog can be opened from there for free', () => {
  closeChests();
  // Tells which of the two offers are visible: the free or video one, and the one for diamonds.
  const offers = () => ['first', 'pay'].map((name) => game.find(`FightBoxTip/${name}`).live);
  choose(2, 'first');
  const before = diamonds();
  tapSlot(2);
  game.untilOpen('UIFightBoxTipView');
  expect(offers()).toEqual([true, true]);
  // The chest finishes while its dialog is open. The dialog must follow, or the player could still
  // pay for something that is free.
  away(3 * HOUR);
  expect(offers()).toEqual([true, false]);
  expect(game.words(game.find('FightBoxTip/first'))).toContain('立即领取');
  game.tap('FightBoxTip/first/btn');
  game.step(300);
  expect([states()[1], diamonds()]).toEqual([State.EMPTY, before]);
});

test('two videos save an hour; after them a tap offers to pay for the rest', () => {
  closeChests();
  // The first round starts the chest and the other two watch a video each. Every video saves half
  // an hour, which leaves two of the three hours.
  for (let offer = 0; offer < 3; offer++) choose(2, 'first');
  // Depending on the exact moment, the countdown is just above or just below two hours.
  expect(game.words(slots()[1] as Node).join()).toMatch(/01:59:5|02:00:0/);
  tapSlot(2);
  game.untilOpen('UINotify');
  expect(game.views()).not.toContain('UIFightBoxTipView');
  game.tap('Notify/confirmBtn');
  game.step(300);
  // The two hours that are left cost 40 of the 200 diamonds.
  expect([states()[1], diamonds()]).toEqual([State.EMPTY, 200 - 40]);
  unpack();
  // The next chest in this slot has its own videos.
  winChest(game.player, 2);
  game.step(3000);
  // Starting it and watching one video are enough for this shorter chest.
  for (let offer = 0; offer < 2; offer++) choose(2, 'first');
  expect(states()[1]).toBe(State.READY);
});

test('with the month card, the next chest starts automatically', () => {
  closeChests();
  addCard(game.player, 'month');
  game.step(100);
  choose(2, 'first');
  // With the card, choosing a second chest during an unlocking puts it in the queue.
  choose(3, 'first');
  winChest(game.player, 1);
  game.step(3000);
  // One chest is unlocking and one is queued, so the queue is full and the new chest in the fourth
  // slot is blocked.
  expect(states()).toEqual([State.READY, State.UNLOCKING, State.QUEUED, State.BLOCKED]);
  away(4 * HOUR);
  // The second chest has finished, the queued one has started without a tap, and its place in the
  // queue is open to the fourth.
  expect(states()).toEqual([State.READY, State.READY, State.UNLOCKING, State.WAITING]);
  game.step(1000);
  expect(game.words(slots()[2] as Node).join()).toContain('06:59:5');

  // Also when the previous one is opened early.
  tapSlot(1);
  unpack();
  choose(4, 'first');
  // Paying for the chest that is unlocking lets the queued fourth one start immediately.
  choose(3, 'pay');
  expect(states().slice(2)).toEqual([State.EMPTY, State.UNLOCKING]);
});

test('a won chest shows in its slot even if a jump to the shop cuts its flight short', () => {
  const { UIID, uiManager } = game.modules;
  const before = game.words(slots()[3] as Node);
  winChest(game.player, 4);
  game.untilOpen('UIFightBoxPushView');
  // Closing the view ends the flight before the chest lands, so the slot must be filled by other
  // means than the landing.
  uiManager.close(UIID.UIFightBoxPushView);
  game.step(1000);
  expect(game.words(slots()[3] as Node)).not.toEqual(before);
});

test('a won chest shows in its slot after it has flown there', () => {
  const before = game.words(slots()[3] as Node);
  winChest(game.player, 4);
  game.untilOpen('UIFightBoxPushView');
  // The slot keeps its old look during the flight; a chest shown there already would appear twice.
  expect(game.words(slots()[3] as Node)).toEqual(before);
  game.step(2500);
  expect(game.words(slots()[3] as Node)).not.toEqual(before);
  expect(game.views()).not.toContain('UIFightBoxPushView');
});

test('over another page, a won chest waits until the player sees its slot', () => {
  game.tap('bottomMenus/ui_plant');
  game.step(500);
  winChest(game.player, 4);
  // Three seconds are longer than the flight takes, so a view that opened here would have been
  // seen or would have filled the slot unnoticed.
  game.step(3000);
  expect(game.views()).not.toContain('UIFightBoxPushView');
  game.tap('bottomMenus/ui_fight');
  game.untilOpen('UIFightBoxPushView');
});

test('views that open by themselves wait until the player sees the main view, and for each other', async () => {
  // A day later the login rewards are due again, so their view wants to open as well.
  game.pass(24 * HOUR);
  // The player left the game at the result.
  careerOf(game.player).owedChest = 4;
  game = await game.restart();
  game.login();
  game.chooseServer();
  // Leaves out the main view, messages and announcements, which may be open without being in the
  // way.
  const over = () => game.views().filter((view) => !/Main|Message|AnnounceMent/.test(view));
  game.untilOpen('UILoginWelfareWin');
  expect(over()).toEqual(['UILoginWelfareWin']);
  game.step(500);
  game.tap('LoginWelfare/closeNode');
  game.untilOpen('UIFightBoxPushView');
  expect(over()).toEqual(['UIFightBoxPushView']);
  // It doesn't appear over the search for a battle either.
  game.pass(24 * HOUR);
  game = await game.restart();
  game.login();
  game.chooseServer();
  // Slow answers give the player time to start a search before the view for the rewards is ready
  // to open.
  game.network.sockets.latency = 1000;
  game.untilOpen('UIMain');
  game.until('the end of the loading', () => !game.views().includes('UILoad'));
  game.step(1100);
  game.tap('FightMain/fightNode/startBtn');
  game.untilOpen('UIFightMatchView');
  // Long enough for the slow answers to arrive. The rewards have to wait behind the search, and
  // they show once it is cancelled.
  game.step(4000);
  expect(over()).toEqual(['UIFightMatchView']);
  game.tap('FightMatchNode/cancelButton');
  game.untilOpen('UILoginWelfareWin');
});

test('a video gives the next battle a bonus, and the next video comes later', async () => {
  const shown = () =>
    ['glow/fightBtnEffect', 'adBtn'].map((name) => game.find(`FightMain/fightNode/${name}`).active);
  expect(shown()).toEqual([false, true]);
  game.tap('FightMain/fightNode/adBtn');
  game.step(5000);
  // The bonus glows and the offer of a video disappears. Both must survive a restart, so they come
  // from the server.
  expect(shown()).toEqual([true, false]);
  game = await game.restart();
  game.enter();
  expect(shown()).toEqual([true, false]);
  away(4 * HOUR);
  game.step(1000);
  expect(shown()[1]).toBe(true);
});

test('the next video also comes later if the answer to the last one is lost', () => {
  loseAnswer(game.network);
  game.tap('FightMain/fightNode/adBtn');
  game.step(1000);
  // The claim has reached the server although its answer was lost, so the button has to be hidden
  // as after a normal video.
  expect(game.find('FightMain/fightNode/adBtn').active).toBe(false);
  // The claim is repeated, but the player has done nothing wrong.
  expect(game.words(game.find('Canvas'))).not.toContain('广告冷却中');
});

test('without videos, diamonds pay for the bonus', () => {
  const { ADEvent, EventMgr } = game.modules;
  const [video, price] = ['ad', 'asset'].map((way) =>
    game.find(`FightMain/fightNode/adBtn/${way}`),
  );
  // Reports a failed loading of a video, after which the button shows its price instead.
  EventMgr.emit(ADEvent.ON_LOAD_FAILDED, { type: 0, adID: 'any' });
  expect([video?.active, price?.active]).toEqual([false, true]);
  game.tap('FightMain/fightNode/adBtn');
  game.untilOpen('UINotify');
  game.tap('Notify/confirmBtn');
  game.step(500);
  // The bonus costs 10 of the 200 diamonds.
  expect(diamonds()).toBe(190);
  expect(game.find('FightMain/fightNode/glow/fightBtnEffect').active).toBe(true);
  // The failure counts for one bonus only; afterwards the button shows the video again.
  expect([video?.active, price?.active]).toEqual([true, false]);
});

test('past opponents can be looked up in the records', () => {
  const [versus] = searched.values();
  if (versus) enterMode(game, versus);
  // Giving up ends the battle quickly and leaves an entry in the records.
  battleOf(game).giveUp(sideOf(game));
  leaveResult(game);
  // The records are requested directly, and their view opens with the answer.
  game.modules.protoLib.send(new CS10900());
  game.untilOpen('UIFightRecord');
  game.step(1000);
  game.tap('fightRecordView/playerName');
  game.untilOpen('UIPersonalInfo');
});
