/*
 * Checks how gains reach the player's eyes: gold and friendship points may fly to a counter, while
 * plants, boxes and battlefields get windows that must queue behind each other, behind
 * celebrations and behind battles. The tests give items on the server or send its messages
 * directly, then step the clock and look at the client's views, counters and models. Each test has
 * its own game, and the flown list records the items that were sent flying instead of being shown.
 */
import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { searched } from '../../../server/battle/modes';
import { gardenOf } from '../../../server/garden';
import { openBox } from '../../../server/openBox';
import { give } from '../../../server/rewards';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { PushEvent } from '../../../src/features/gains/push/PushEvent';
import { MatchType } from '../../../src/proto/codes';
import { SC10324, SC12603 } from '../../../src/proto/ProtoMessages';
import { enterMode, fightOn, leaveResult, untilIn, win } from '../../game/fighting';
import { Game } from '../../game/Game';
import { slowDown } from '../../game/withhold';

const GOLD = 2;
const HEARTS = 20;
const KEY = 22;
const PLANT = 13001;
const BOX = 1012;
const [FACE, FRAME] = [1, 2];

let game: Game;
let flown: number[];
beforeEach(async () => {
  game = await Game.enter();
  flown = [];
  // Every fly event leaves its item number here, so an empty list proves that nothing flew, and a
  // single entry that it flew once.
  game.modules.EventMgr.on(PushEvent.PUSH_FLY, ({ bid }) => flown.push(bid));
});

test.each([
  ['gold on the main screen', 'flies', GOLD, false],
  ['gold behind a window', 'is shown', GOLD, true],
  ['friendship behind a window', 'flies', HEARTS, true],
  ['a plant on the main screen', 'is shown', PLANT, false],
])('%s %s', (_, way, item, covered) => {
  const { UIID, uiManager } = game.modules;
  // The settings window stands for any window that covers the main screen's counters. Gold then
  // needs a view of its own, while friendship points fly in both cases tested with a window open.
  if (covered) uiManager.open(UIID.UISetting);
  game.step(300);
  give(game.player, [[item, 3]]);
  game.step(500);
  const isShown = game.views().includes('UIPushGain');
  // Both halves are compared together, so an item that is shown and also flies fails the test, as
  // does one that does neither.
  expect([isShown, flown]).toEqual(way === 'flies' ? [false, [item]] : [true, []]);
});

test('gold counts on the main screen even if it was still flying to the wallet of a closed window', () => {
  gain(game.player, { score: 200 });
  game.passMilestone();
  game.modules.uiManager.open(game.modules.UIID.UIRiskMain);
  game.untilOpen('UIRiskMain');
  give(game.player, [[GOLD, 3]]);
  // Taking the gains starts the flight to the wallet in this window, and the next tap closes the
  // window before the gold has had time to land. The main counter must catch up with the player's
  // total all the same.
  game.takeGains();
  game.tap('Risk/bar/back');
  game.step(2000);
  expect(game.count('Main/gold/num')).toBe(game.player.assets.gold);
});

test("a box's contents belong to the player at once, including the face that comes with a new plant", () => {
  const { HeadAdornModel, PlantModel, RoleModel } = game.modules;
  const faces = HeadAdornModel.headAdornData.get(FACE)?.info_list ?? [];
  const face = faces.find(({ id }) => id === HeadAdornModel.getAdorn(PLANT)?.id);
  // The face that belongs to the plant exists in the list from the start with state 0. The same
  // object is read again below, so the update has to change it in place.
  expect([PlantModel.hasPlant(PLANT), face?.state]).toEqual([false, 0]);
  // A reward's num is the new total and not an increase: the gold ends at 7, although the player
  // had more before. The last number is there to show that an unusual item doesn't stop the
  // others.
  const held = [GOLD, PLANT, 999_999].map((bid) => ({ bid, bind: 0, num: 7 }));
  game.player.send(SC10324.of({ bid: 1001, rewards: held }));
  game.untilOpen('UIBoxGain');
  // No time passes between the opening of the window and this check, so the models must be up to
  // date before the contents are revealed.
  expect([RoleModel.asset.gold, PlantModel.getPlantNum(PLANT), face?.state, face?.is_new]).toEqual([
    7, 7, 1, 1,
  ]);
});

test('counters and the deck reveal nothing of a box before its contents have been shown', () => {
  const { PlantController, PlantModel, uiManager, UIID } = game.modules;
  // Otherwise the first plant would have the mark.
  for (const plant of gardenOf(game.player).plants.values()) plant.num = 0;
  // The plants were emptied on the server only. This request brings the client up to date, so that
  // the mark is off when the first reading is taken.
  PlantController.send10500();
  game.step(200);
  // Reads what the player sees and not the models, which already know the contents while the box
  // is open. The second slot of the deck is read because the rewards below hold cards for the
  // plant in it.
  const shown = () => [
    game.text('Main/gold/num'),
    game.find('deck/slots').children[1]?.child('ready')?.active,
  ];
  const before = shown();
  const [, plant = 0] = PlantModel.getGroups(PlantModel.groupID) ?? [];
  const rewards = [
    { bid: GOLD, bind: 0, num: 2100 },
    { bid: PlantModel.getPlant(plant)?.bid ?? 0, bind: 0, num: 400 },
  ];
  game.player.send(SC10324.of({ bid: 1001, rewards }));
  game.untilOpen('UIBoxGain');
  game.step(2000);
  // The window has been open for 2000 ms and the models hold 2100 gold, yet the counter must still
  // say 2,000 and the slot must have no mark. Both change after the close.
  expect(shown()).toEqual(before);
  uiManager.close(UIID.UIBoxGain);
  game.step(3000);
  expect(shown()).toEqual(['2,100', true]);
  expect(before).toEqual(['2,000', false]);
});

test('boxes and battlefields that arrive together are shown one after the other', () => {
  const titles: string[] = [];
  // Takes one display from its opening to its button. The tap on the box and the waits let its
  // contents appear before the words are read. Those words serve as a title, so that two displays
  // of the same thing would count once in the set.
  const see = (view: string, name: string, button: string) => {
    game.untilOpen(view);
    game.step(1500);
    if (view === 'UIBoxGain') game.tap('BoxGain');
    game.step(3500);
    titles.push(game.words(game.find(name)).join());
    game.tap(`${name}/${button}`);
    game.step(100);
  };
  // The connection breaks as they are opened, and the server repeats itself.
  game.network.sockets.latency = 100;
  openBox(game.player, 1001);
  openBox(game.player, 1005);
  // With a latency of 100 ms, a drop after 50 ms catches the messages under way. The client has to
  // get both boxes after it has connected again.
  game.step(50);
  game.network.sockets.connections.at(-1)?.drop();
  game.network.sockets.latency = 0;
  for (const _ of [1, 2]) see('UIBoxGain', 'BoxGain', 'okNode');
  expect(new Set(titles).size).toBe(2);
  // A repeated message that was taken for a new box would open a third window within this second.
  game.step(1000);
  expect(game.views()).not.toContain('UIBoxGain');

  give(game.player, [
    [102, 1],
    [103, 1],
  ]);
  for (const _ of [1, 2]) {
    see('UIObtainPlantSkin', 'ObtainPlantSkin', 'confirmBtn');
    game.untilOpen('UIRewardPanel');
    game.tap('RewardPanel/confirmBtn');
  }
  // Two boxes and two battlefields give four different titles, so neither battlefield was shown
  // twice in place of the other.
  expect(new Set(titles).size).toBe(4);
});

test('battlefields wait until a new tier has been celebrated, and until the end of a battle already being searched for', () => {
  // Collects battlefields and boxes alike, so an empty list means that neither kind has slipped
  // through.
  const displays = () => game.views().filter((view) => /ObtainPlantSkin|BoxGain/.test(view));
  const see = () => {
    game.untilOpen('UIObtainPlantSkin');
    game.tap('ObtainPlantSkin/confirmBtn');
    game.untilOpen('UIRewardPanel');
    game.tap('RewardPanel/confirmBtn');
  };
  // This score brings up the celebration first, and the battlefield given during it has to wait.
  gain(game.player, { score: 600 });
  game.untilOpen('UIMilestone');
  give(game.player, [[103, 1]]);
  game.step(1000);
  expect([game.views().includes('UIMilestone'), displays()]).toEqual([true, []]);
  game.until('the battlefield', () => displays().length > 0);
  // This tap was meant for what was there before.
  game.tap('ObtainPlantSkin/confirmBtn');
  // The display must ignore a tap in the moment of its appearance. Without that, a player tapping
  // at the celebration would dismiss the battlefield unseen.
  game.step(500);
  expect(displays()).toEqual(['UIObtainPlantSkin']);
  see();
  game.step(1000);
  game.tap('FightMain/fightNode/startBtn');
  game.untilOpen('UIFightMatchView');
  // These arrive while an opponent is being searched for, before the battle has begun. Showing
  // them now would put a window in the way of its start.
  give(game.player, [
    [102, 1],
    [106, 1],
  ]);
  game.step(500);
  expect(displays()).toEqual([]);
  untilIn(game);
  openBox(game.player, 1001);
  game.step(1000);
  expect(displays()).toEqual([]);
  win(game);
  fightOn(game, false);
  leaveResult(game);
  // Both battlefields come out after the result has been left, and the box that was opened during
  // the battle follows them.
  for (const _ of [1, 2]) see();
  game.untilOpen('UIBoxGain');
});

test('what a battle has cut short, as with a friend who accepts, is seen after it', () => {
  give(game.player, [
    [PLANT, 1],
    [PLANT + 100, 1],
  ]);
  game.untilOpen('UIPushGain');
  const mode = searched.get(MatchType.BATTLE_TYPE_AGAINST);
  // Should no mode be found, no battle would begin, and the next check would fail because the
  // window is still open.
  if (mode) enterMode(game, mode);
  expect(game.views()).not.toContain('UIPushGain');
  win(game);
  fightOn(game, false);
  leaveResult(game);
  // The gains must be there to take once more: the battle closed their window, but they did not
  // count as seen.
  game.takeGains();
});

test('a box for a video is shown, even if it was lost with the connection', () => {
  const { ADEvent, EventMgr } = game.modules;
  const { network } = game;
  const { carry } = network;
  // Only messages that start with CS are delivered. The rest vanish without an error, as if the
  // line were dead in one direction, so the server acts on the video while its answer never
  // reaches the client.
  network.carry = (deliver, _socket, message) => {
    if (message.startsWith('CS')) deliver();
  };
  game.hide();
  game.step(3000);
  EventMgr.emit(ADEvent.ON_SUCCESS, { adID: 'a', type: AdTypeEnum.DAILYCARDBOX });
  // The client asks for its state.
  game.show();
  game.step(100);
  // The line carries everything again, but the lost answer is not sent by that alone. The drop
  // forces a new connection, through which the box has to arrive.
  network.carry = carry;
  network.sockets.connections.at(-1)?.drop();
  game.untilOpen('UIBoxGain');
});

test('boxes never cover a battle that begins by itself, and are opened after it', () => {
  openBox(game.player, 1001);
  openBox(game.player, 1005);
  game.untilOpen('UIBoxGain');
  const mode = searched.get(MatchType.BATTLE_TYPE_AGAINST);
  if (mode) enterMode(game, mode);
  game.step(1000);
  expect(game.views()).not.toContain('UIBoxGain');
  win(game);
  fightOn(game, false);
  leaveResult(game);
  // Two rounds are needed although one box was already open before the battle: it was cut short,
  // so it is shown again along with the one behind it.
  for (const _ of [1, 2]) {
    game.untilOpen('UIBoxGain');
    game.step(1500);
    game.tap('BoxGain');
    game.step(3500);
    game.tap('BoxGain/okNode');
  }
});

test.each([
  ['a box', 1001, /BoxGain/, 'UIBoxGain'],
  ['a plant', PLANT, /PushGain/, 'UIPushGain'],
  ['a battlefield', 103, /ObtainPlantSkin/, 'UIObtainPlantSkin'],
])(
  '%s is shown, even if the player goes to the shop before its window is ready',
  (_, item, files, view) => {
    gain(game.player, { score: 200 });
    game.passMilestone();
    // At 600 ms, the files of the window are still loading after the step of 300 below. The tap on
    // the shop falls into this gap.
    slowDown(game, files, 600);
    if (item === 1001) openBox(game.player, item);
    else give(game.player, [[item, 1]]);
    game.step(300);
    expect(game.views()).not.toContain(view);
    game.tap('Main/diamond');
    game.step(100);
    // The shop is open and the gain not yet shown, but the counter must already agree with the
    // server's gold.
    expect(game.count('Main/gold/num')).toBe(game.player.assets.gold);
    game.untilOpen(view);
    expect(game.find('ShopMain').live).toBe(true);
    // Closing the window once has to be enough. If the way to the shop had queued the gain a
    // second time, it would come back within the next 3000 ms.
    game.modules.uiManager.close(game.modules.UIID[view as 'UIBoxGain']);
    game.step(3000);
    expect(game.views()).not.toContain(view);
  },
);

test('a new key leads to its chest, but only after it has been shown', () => {
  gain(game.player, { score: 200 });
  game.passMilestone();
  game.modules.uiManager.open(game.modules.UIID.UISetting);
  game.step(300);
  give(game.player, [[KEY, 1]]);
  game.untilOpen('UIPushGain');
  game.step(500);
  // The gain's own window is still open at this point. The hint about the chest may follow only
  // when the gain has been taken, or it would cover the key.
  expect(game.views()).not.toContain('UIBoxTip');
  game.takeGains();
  game.untilOpen('UIBoxTip');
  game.tapText('前往');
  game.step(1000);
  expect(game.find('ShopMain').live).toBe(true);
});

test('gold and a box that arrive together are shown one after the other', () => {
  const { UIID, uiManager } = game.modules;
  uiManager.open(UIID.UISetting);
  game.step(300);
  give(game.player, [
    [BOX, 1],
    [GOLD, 1],
  ]);
  const displays = { UIBoxGain: UIID.UIBoxGain, UIPushGain: UIID.UIPushGain };
  const seen: string[] = [];
  // Looks at the views every 10 ms, so that even a short overlap of both windows would be noticed.
  // A window that stays visible for a while after its close is still the last one seen, and is
  // skipped instead of being counted twice.
  for (let frame = 0; frame < 300; frame++) {
    game.step(10);
    const open = game.views().filter((view) => view in displays);
    expect(open.length).toBeLessThan(2);
    const [view] = open;
    if (!view || view === seen.at(-1)) continue;
    seen.push(view);
    game.step(1000);
    uiManager.close(displays[view as keyof typeof displays]);
  }
  // The box was given first, yet the gold comes before it.
  expect(seen).toEqual(['UIPushGain', 'UIBoxGain']);
});

test('gold that cannot be shown because its view is missing still reaches its counter', () => {
  const { UIID, uiManager } = game.modules;
  // Loading the view now fails, so the gold has no window to start its flight from. The counter
  // must still go from 2,000 to 2,003 and not wait for a view that never comes.
  game.client.assets.failures['ui/prefabs/push/PushGain'] = new Error('lost');
  uiManager.open(UIID.UISetting);
  game.step(300);
  give(game.player, [[GOLD, 3]]);
  game.step(3000);
  expect(game.text('Main/gold/num')).toBe('2,003');
});

test.each([
  ['a frame is shown again, with where it can be worn', FRAME, true],
  ['a face is not', FACE, false],
])('%s', (_, type, again) => {
  const [piece] = game.modules.HeadAdornModel.headAdornData.get(type)?.info_list ?? [];
  game.player.send(SC12603.of({ bid: piece?.id, num: 1 }));
  game.untilOpen('UIPushGain');
  game.tap('PushGain/okNode');
  game.step(300);
  expect(game.views().includes('UIRewardPanel')).toBe(again);
  if (again) game.tap('RewardPanel/confirmBtn');
  expect(game.views()).not.toContain('UIRewardPanel');
});

test('with two gains at once, the counter shows the total even if the smaller one lands last', () => {
  const { EventMgr, RoleModel } = game.modules;
  // The test decides when they land.
  EventMgr.targetOff(PushEvent.PUSH_FLY);
  // Removing the listeners keeps this gold from flying by itself, so the landings come from the
  // loop below alone.
  give(game.player, [[GOLD, 10]]);
  game.step(1000);
  const { gold } = RoleModel.asset;
  // The player has 2010 gold, so the landings report 2010 and then 2006. A counter that simply
  // took the latest number would end at 2006.
  for (const num of [gold, gold - 4]) EventMgr.emit(PushEvent.FLOWN, { bid: GOLD, num, cur: 0 });
  game.step(2000);
  expect(game.count('Main/gold/num')).toBe(gold);
});

test("a box's contents are shown exactly once, even if the new totals arrived first", () => {
  const { RoleModel, uiManager, UIID } = game.modules;
  // Sends a box, gives it time to open and closes it again, so that each call starts without a
  // window. The result tells whether the box was shown.
  const open = (num: number) => {
    game.player.send(SC10324.of({ bid: 1001, rewards: [{ bid: GOLD, bind: 0, num }] }));
    game.step(1500);
    const isOpen = game.views().includes('UIBoxGain');
    uiManager.close(UIID.UIBoxGain);
    game.step(3000);
    return isOpen;
  };
  const { gold } = RoleModel.asset;
  // The first total equals the gold the client already has, and the box is shown nevertheless. The
  // third and fourth calls repeat the first two, and are recognised even though another box came
  // in between.
  expect([open(gold), open(gold + 5), open(gold), open(gold + 5)]).toEqual([
    ...[true, true, false, false],
  ]);
});
