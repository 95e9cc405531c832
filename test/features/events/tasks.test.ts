/*
 * Checks tasks, missions and the first days' targets, mostly without playing: deeds are reported
 * on the server with did, requests are sent through the client's controllers, and the client's
 * models are read afterwards. The short steps in between let messages travel both ways, so a model
 * must not be read straight after a request. Many tests repeat a request or send it too early, and
 * then compare the gold to see that it was paid once. The later tests tap in the windows
 * themselves, some with a slow connection. Each test has a game of its own, made before it starts.
 */
import { beforeEach, expect, test } from 'vitest';
import { LevelEData } from '../../../assets/data/LevelEData';
import { plantId, plants } from '../../../assets/data/plants';
import { BATTLE_TASKS, TASK_GOLD } from '../../../assets/data/tasks';
import type { Node } from '../../../engine';
import { gain } from '../../../server/assets';
import { did } from '../../../server/deeds';
import { gardenOf, setDeck } from '../../../server/garden';
import { endOf } from '../../../server/periods';
import { give } from '../../../server/rewards';
import { MessageEvent } from '../../../src/core/MessageEvent';
import { AdType } from '../../../src/features/gains/ad/AdEnum';
import { PushEvent } from '../../../src/features/gains/push/PushEvent';
import { MatchType } from '../../../src/proto/codes';
import { Game } from '../../game/Game';

const HOUR_MS = 3_600_000;

let game: Game;
beforeEach(async () => {
  game = await Game.enter();
  gain(game.player, { score: 500 });
  game.step(100);
});

/**
 * A finished battle as the server's deeds describe it. Tests spread it and replace single fields,
 * such as the type.
 */
const battle = (won = true) => ({
  kind: 'battle' as const,
  type: MatchType.BATTLE_TYPE_AGAINST,
  won,
  rounds: 5,
  bosses: 2,
  score: 0,
  others: [],
});

/**
 * No battle is played here: the deeds go straight to the server, and one step at the end brings
 * the client up to date.
 */
function fight(times: number): void {
  for (let i = 0; i < times; i++) did(game.player, battle());
  game.step(100);
}

test('daily tasks are counted wherever they are done, and claimed once', () => {
  const { TaskModel, TaskController } = game.modules;
  TaskController.send13000();
  game.step(100);
  expect(TaskModel.getTaskRedNum()).toBe(0);
  // Together with the tutorial's victory below, this makes three battles and three wins.
  fight(2);
  // The tutorial's victories count, too, and so does any chest.
  did(game.player, { ...battle(), type: MatchType.BATTLE_TYPE_TUTORIAL_A1 });
  give(game.player, [[1011, 1]]);
  game.step(100);
  // One battle, three battles, three wins, a chest.
  expect(TaskModel.getTaskRedNum()).toBe(4);
  const { gold } = game.player.assets;
  // Task 1 is asked for twice. The second request must pay nothing: the three tasks together bring
  // 30 points and twice TASK_GOLD.
  for (const id of [1, 2, 3, 1]) {
    TaskController.send13001(id);
    game.step(100);
  }
  expect(game.player.assets.gold - gold).toBe(2 * TASK_GOLD);
  expect([TaskModel.data?.score, TaskModel.byScoreRewardID(30)]).toEqual([30, 1]);
  // With 30 points the first box is reached and the second is not, so the way along the boxes is
  // one and a half.
  expect(TaskModel.wayAlongBoxes(30)).toBe(1.5);
  // Box 1 pays its 100 gold once although it is asked for twice, and box 2 stays closed because 30
  // points do not reach it.
  for (const box of [1, 2, 1]) {
    TaskController.send13002(box);
    game.step(100);
  }
  expect([TaskModel.isGetReward(1), TaskModel.isGetReward(2)]).toEqual([true, false]);
  expect(game.player.assets.gold - gold).toBe(2 * TASK_GOLD + 100);

  // The new day shows by itself.
  game.pass(24 * HOUR_MS);
  game.step(100);
  // The points are gone, and task 1 is running again (-1).
  expect([TaskModel.data?.score, TaskModel.getTask(1)?.status]).toEqual([0, -1]);
});

test('boxes that can be opened have a badge on the main screen', () => {
  const { TaskController, TaskModel } = game.modules;
  const badge = game.find('FightMain/FightTopNode/taskBox/RedPoint');
  const shown = () => (badge.active ? game.words(badge) : []);
  fight(3);
  // Requests go out for all tasks, finished or not; the server has to tell them apart.
  for (const id of TaskModel.tasks.keys()) TaskController.send13001(id);
  game.step(100);
  // No task is left to claim, so the 2 on the badge can only stand for boxes. Each box opened
  // below lowers it by one, and at zero the badge is hidden.
  expect([TaskModel.getTaskRedNum(), ...shown()]).toEqual([0, '2']);
  TaskController.send13002(1);
  game.step(100);
  expect(shown()).toEqual(['1']);
  TaskController.send13002(2);
  game.step(100);
  expect(shown()).toEqual([]);
});

test('every second battle completes a main task, one after the other', () => {
  const { TaskModel, TaskController } = game.modules;
  TaskController.send16200();
  game.step(100);
  fight(4);
  const current = () => {
    const { task_id, process, status } = TaskModel.getCurMainTask() ?? {};
    return [task_id, process, status];
  };
  // Task 1 has its two battles and can be claimed, which is status 1. The other two battles
  // already count towards task 2.
  expect(current()).toEqual([1, 2, 1]);
  const { gold } = game.player.assets;
  // Task 2 is asked for before its turn. Had that been paid as well, the gold would have grown by
  // more than 100 and the current task would be the third.
  TaskController.send16201(2);
  TaskController.send16201(1);
  game.step(100);
  expect([game.player.assets.gold - gold, ...current()]).toEqual([100, 2, 2, 1]);

  // Later ones require tiers. Even a battle that was over at once may have brought the last
  // trophies.
  fight(2 * BATTLE_TASKS);
  // Claims one task after the other until the current one is not finished. The ids must rise by
  // one, as a task out of turn is refused.
  for (let id = 2; current()[2] === 1; id++) {
    TaskController.send16201(id);
    game.step(100);
  }
  const [id = 0, tier = 0] = current();
  expect(id).toBeGreaterThan(BATTLE_TASKS);
  const next = LevelEData.LevelDuanEData?.[tier + 1]?.condition ?? 0;
  // Exactly the missing trophies are added: with 400 in hand and a condition of 500, for example,
  // that would be 100.
  gain(game.player, { score: next - game.player.assets.score });
  // The trophies alone were given behind the tasks' back; a deed has to follow for the task to
  // take notice.
  did(game.player, { ...battle(), isWorthless: true });
  game.step(100);
  expect(current()).toEqual([id, tier + 1, 1]);
});

test('plants set out, return by themselves, and bring more with a video', () => {
  const { AdventureModel, AdventureController } = game.modules;
  AdventureController.send12500();
  game.step(100);
  expect(AdventureModel.getTaskRedNum()).toBe(3);
  const id = AdventureModel.missionList[0]?.task_id ?? 0;
  const mission = () => AdventureModel.getData(id);
  const [plant = 0] = mission()?.pos_list[0]?.plant ?? [];
  const stranger = [...gardenOf(game.player).plants.keys()].at(-1) ?? 0;
  // One above the last plant in the garden's map stands for a plant the player does not own. The
  // mission must stay in state 1, not sent out.
  AdventureController.send12501(id, [stranger + 1]);
  game.step(100);
  expect(mission()?.task_state).toBe(1);
  AdventureController.send12501(id, [plant]);
  game.step(100);
  // State 2 means under way, and the plant counts as used until the mission has been claimed.
  expect([mission()?.task_state, AdventureModel.checkUsed(plant)]).toEqual([2, true]);

  game.pass(4 * HOUR_MS);
  game.step(1000);
  // State 3 means that the plants are back and the reward is waiting.
  expect(mission()?.task_state).toBe(3);
  const { gold } = game.player.assets;
  // The ways to claim are sent out of order and repeated. Whatever the order, the reward of 220
  // and the bonus of 110 may be paid once each, 330 in all.
  for (const way of [2, 1, 2, 3, 1]) {
    AdventureController.send12502(id, way);
    game.step(100);
  }
  const [reward = 0, bonus = 0] = [220, 110];
  expect(game.player.assets.gold - gold).toBe(reward + bonus);
  expect([mission()?.task_state, AdventureModel.checkUsed(plant)]).toEqual([5, false]);

  const name = mission()?.name_id;
  AdventureController.send12503(id);
  game.step(100);
  // A replaced mission starts again at state 1, and one replacement leaves two more.
  expect([mission()?.task_state, AdventureModel.refreshTimes]).toEqual([1, 2]);
  expect(mission()?.name_id).not.toBe(name);
  // Three more requests meet the two replacements left, so the third changes nothing and the name
  // stays.
  const renewed = [2, 3, 4].map(() => {
    const before = mission()?.name_id;
    AdventureController.send12503(id);
    game.step(100);
    return mission()?.name_id !== before;
  });
  expect(renewed).toEqual([true, true, false]);
});

test('diamonds instead of a video add to the mission just claimed', () => {
  const { AdventureModel, AdventureController, AdController } = game.modules;
  const deck = plants.map((_, i) => ({ bid: plantId(i + 1, 1), evolved: 0 }));
  setDeck(game.player, deck);
  game.pass(24 * HOUR_MS);
  game.step(500);
  const missions = () => AdventureModel.missionList.slice(0, 2);
  for (const { task_id, pos_list } of missions()) {
    const chosen: number[] = [];
    // A mission may have several places, and a plant can fill just one of them, so plants already
    // chosen are passed over.
    for (const { plant } of pos_list) {
      chosen.push(AdventureModel.filterUse(plant).find((each) => !chosen.includes(each)) ?? 0);
    }
    AdventureController.send12501(task_id, chosen);
    // The model must learn which plants have left before filterUse is asked for the second
    // mission.
    game.step(500);
  }
  game.pass(12 * HOUR_MS);
  game.step(1000);
  // Claimed in reverse, the first mission is the latest claim though it stands first in the list.
  // The bonus must therefore go to it (state 5), and the other one stays merely claimed (state 4).
  for (const { task_id } of missions().reverse()) AdventureController.send12502(task_id, 1);
  game.step(500);
  gain(game.player, { diamond: 40 });
  AdController.send10689(AdType.AdventureExt);
  game.step(500);
  expect(missions().map(({ task_state }) => task_state)).toEqual([5, 4]);
});

test("the first days' targets are claimed one by one, then the day itself", () => {
  const { GrowthFundModel, GrowthFundClr } = game.modules;
  // Set by hand to a value below the trophy target, so that nothing can be claimed at first.
  game.player.assets.max_score = 100;
  GrowthFundClr.send11500();
  game.step(100);
  expect(GrowthFundModel.getRP()).toBe(0);
  // The player's trophies count, even from a battle that had hardly begun.
  game.player.assets.max_score = 550;
  did(game.player, { ...battle(), isWorthless: true });
  game.step(100);
  expect(GrowthFundModel.getRP()).toBe(1);
  // These deeds complete the day's remaining targets; the one for trophies was reached above.
  fight(5);
  for (let i = 0; i < 5; i++) did(game.player, { kind: 'plantLevel', plant: 10102, level: 2 });
  for (let i = 0; i < 2; i++) did(game.player, { kind: 'chest', chest: 1 });
  game.step(100);
  expect(GrowthFundModel.getRP()).toBe(5);
  const { gold } = game.player.assets;
  // Target ids are the day times 100 plus the target's number, so 201 is the first of day 2.
  // Target 101 comes twice and must not be paid again.
  for (const id of [101, 102, 103, 104, 101, 201]) {
    GrowthFundClr.send11501(id);
    game.step(100);
  }
  GrowthFundClr.send11502(1);
  // Day 2 is not finished and day 0 does not exist. The progress of 1 below shows that day 1 alone
  // was counted.
  GrowthFundClr.send11502(2);
  GrowthFundClr.send11502(0);
  game.step(100);
  expect(game.player.assets.gold - gold).toBe(500);
  expect([GrowthFundModel.getRP(), GrowthFundModel.getBigRewardInfo()?.cur_proc]).toEqual([0, 1]);
  game.pass(24 * HOUR_MS);
  // The score drops after a higher one was reached. Day 2 must stay open all the same.
  gain(game.player, { score: -400 });
  game.step(100);
  expect([GrowthFundModel.day, GrowthFundModel.dayIsOpen(2)], 'after defeats').toEqual([2, true]);

  const { EventMgr, uiManager, UIID } = game.modules;
  uiManager.open(UIID.UIGrowthFund);
  game.untilOpen('UIGrowthFund');
  game.step(1000);
  const refusals: string[] = [];
  // The listener is added after the window has opened, so it collects just the messages that the
  // tap on the reward causes.
  EventMgr.on(MessageEvent.MESSAGE_KEY, (key) => refusals.push(key));
  game.tap('bigRewardLyout/RewardItem');
  game.untilOpen('UIPlantTip');
  expect(refusals, 'a look at the great reward').toEqual([]);
});

test("goals that wait for trophies leave the window with the previous day's", () => {
  const { GrowthFundClr, uiManager, UIID } = game.modules;
  // 550 trophies open five days.
  fight(25);
  // Together with the battles and chests, enough plant levels for the targets of five days.
  for (let i = 0; i < 17; i++) did(game.player, { kind: 'plantLevel', plant: 10102, level: 2 });
  for (let i = 0; i < 10; i++) did(game.player, { kind: 'chest', chest: 1 });
  for (let i = 0; i < 2; i++)
    did(game.player, { ...battle(), type: MatchType.BATTLE_TYPE_COORDINATION });
  game.pass(6 * 24 * HOUR_MS);
  game.step(10_000);
  for (let day = 1; day <= 5; day++) {
    for (let target = 1; target <= 4; target++) {
      // Day 3, target 4 gives 304, for example.
      GrowthFundClr.send11501(100 * day + target);
      game.step(100);
    }
    GrowthFundClr.send11502(day);
    game.step(100);
  }
  uiManager.open(UIID.UIGrowthFund);
  game.untilOpen('UIGrowthFund');
  expect(game.words(uiManager.getUI(UIID.UIGrowthFund)?.node ?? game.find('Main'))).toContain(
    '4/4',
  );
});

test('the second tap of a double tap on a claim does not lead to the next task', () => {
  game.passMilestone();
  fight(1);
  game.tap('Main/FightTopNode/taskBox');
  game.untilOpen('UITask');
  game.network.sockets.latency = 50;
  const button = game.find('AdventureView/views/daily/TaskItem/takeBtn');
  const { gold } = game.player.assets;
  game.modules.tapNode(button);
  // With a latency of 50 ms, the answer to the first tap can arrive before the second one at 120
  // ms. By then the same button may already belong to the next task and lead away from the window.
  game.step(120);
  game.modules.tapNode(button);
  game.step(1500);
  expect(game.text('AdventureView/views/daily/TaskItem/takeBtn')).toBe('前往');
  expect(game.views()).toContain('UITask');
  expect(game.player.assets.gold).toBe(gold + TASK_GOLD);
});

test('on a slow connection, two claims pay their gold from where each was tapped', () => {
  game.passMilestone();
  fight(3);
  game.tap('Main/FightTopNode/taskBox');
  game.untilOpen('UITask');
  const flights: [gold: number, y: number][] = [];
  // The amount is what the asset gained, its new count minus the old one; y is the height from
  // which the gold sets out.
  game.modules.EventMgr.on(PushEvent.CLAIMED, ([gain], { y }) => {
    flights.push([(gain?.num ?? 0) - (gain?.cur ?? 0), y]);
  });
  game.network.sockets.latency = 400;
  const { gold } = game.player.assets;
  const rows = game.find('AdventureView/views/daily/scrollView/content').children;
  // The taps are 100 ms apart and the latency is 400 ms, so the second claim is sent before the
  // first is answered.
  for (const row of rows.slice(0, 2)) {
    game.modules.tapNode(row);
    game.step(100);
  }
  game.step(3500);
  expect(flights.map(([amount]) => amount)).toEqual([TASK_GOLD, TASK_GOLD]);
  // Higher rows have a larger y. A gap of more than 50 shows that the second payment did not start
  // from the first row.
  expect((flights[0]?.[1] ?? 0) - (flights[1]?.[1] ?? 0)).toBeGreaterThan(50);
  expect(game.count('Main/gold/num')).toBe(gold + 2 * TASK_GOLD);
});

/** Opens the choice of the first mission's first plant, and finds parts of that mission. */
function choosePlant(): (name: string) => Node {
  game.passMilestone();
  game.tap('Main/FightTopNode/taskBox');
  game.untilOpen('UITask');
  game.tap('AdventureView/panles/explore');
  game.step(300);
  const list = game.find('AdventureView/views/explore/itemScroll');
  const missions = list.children.filter(({ live }) => live);
  expect(missions.length).toBe(3);
  // Searches inside the first live mission, because the other missions have parts of the same
  // names.
  const part = (name: string) => missions[0]?.find(name) as Node;
  const place = part('plantP').parent?.children.find(({ live }) => live);
  game.modules.tapNode(place as Node);
  game.untilOpen('UIAdventureSelect');
  return part;
}

test('a new day closes the choice of a plant for a mission of the old one', () => {
  choosePlant();
  // Two seconds remain, so the step of ten seconds carries the open window across midnight.
  game.pass(1000 * (endOf(game.server, 'day') - game.server.seconds) - 2000);
  game.step(10_000);
  expect(game.views()).not.toContain('UIAdventureSelect');
});

test("a day's missions have different names, even after one was replaced", () => {
  const { AdventureController, AdventureModel } = game.modules;
  for (let day = 1; day <= 5; day++) {
    game.pass(24 * HOUR_MS);
    game.step(1000);
    // A set drops duplicates, so its size is 3 only if no two of the three missions share a name.
    const names = () => new Set(AdventureModel.missionList.map(({ name_id }) => name_id)).size;
    expect(names()).toBe(3);
    AdventureController.send12503(AdventureModel.missionList[0]?.task_id ?? 0);
    game.step(100);
    expect(names()).toBe(3);
  }
});

test('by finger: a plant is chosen and sent out, returns with its reward, and a video adds half', () => {
  const part = choosePlant();
  game.tap('AdventurePlantView/PlantItem');
  game.step(500);
  expect(game.views()).not.toContain('UIAdventureSelect');

  // Reads the label anew at each call, as the one button serves all stages of the mission.
  const button = () => game.words(part('mainBtn'))[0];
  const tap = () => {
    game.modules.tapNode(part('mainBtn'));
    game.step(1500);
  };
  expect(button()).toBe('出发');
  tap();
  expect(button()).toBe('探险中');
  game.pass(4 * HOUR_MS);
  // The silence ends the connection.
  game.step(10_000);
  expect(button()).toBe('领取奖励');
  const { gold } = game.player.assets;
  tap();
  game.takeGains();
  // The plain reward of 220 has been paid, and the button now offers the larger one.
  expect([button(), game.player.assets.gold]).toEqual(['1.5倍奖励', gold + 220]);
  const { AdventureController, Config } = game.modules;
  // The missions are requested again after each change of the setting, to have the button drawn
  // anew. Without videos it must show the mission as claimed; the offer returns with them, which
  // the next tap needs.
  const offered = [false, true].map((hasVideos) => {
    Config.IsAD = hasVideos;
    AdventureController.send12500();
    game.step(300);
    return button();
  });
  expect(offered).toEqual(['已领取', '1.5倍奖励']);
  tap();
  game.takeGains();
  // Half of 220 is 110, so the video raises the total from 220 to 330.
  expect([button(), game.player.assets.gold]).toEqual(['已领取', gold + 330]);
});
