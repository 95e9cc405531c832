/*
 * Plays the daily tasks through the real screens until none is left, then opens the boxes and lets
 * midnight pass with the window open. The test loops over nextTask: a finished task is claimed in
 * place, while for a running one the button is followed and the matching entry of deeds is played.
 * After a deed, openTasks finds the way back from wherever it ended, closing windows by means of
 * ways. The helpers share the variable game, which the test must set before it calls them.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../../engine';
import { gain } from '../../../server/assets';
import { act, battleOf, isHome, leaveResult, resultOf, sideOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';
import { type Acts, playOn } from '../../game/playOn';
import { random } from '../../game/random';

const [RUNNING, READY] = [-1, 0];
/** A battle that ends sooner counts for no task. */
const COUNTS_MS = 30_500;
const MOST_ACTS = 60;
const BOXES = 5;
const MINUTE = 60_000;

let game: Game;

/**
 * Without a live child this taps nothing, and the caller's wait for a window is what then fails.
 */
function tapFirst(path: string): void {
  const first = game.find(path).children.find(({ live }) => live);
  if (first) game.modules.tapNode(first);
}

/** Plays until the battle counts. Then the opponent gives up or, in co-op, both players do. */
function fight(button: string): void {
  game.tap(button);
  untilIn(game);
  const battle = battleOf(game);
  while (battle.time < COUNTS_MS) {
    act(game);
    game.step(900);
  }
  // Giving up ends the battle without playing it out. If there is no side but the player's, as in
  // co-op, that side gives up.
  battle.giveUp(battle.sides.find((side) => side !== sideOf(game)) ?? sideOf(game));
  game.until('the result', () => resultOf(game) !== undefined);
  leaveResult(game);
}

const versus = () => fight('FightMain/fightNode/startBtn');

/** Does what each task requires, after its button has led there. */
const deeds: Readonly<Record<number, () => void>> = {
  ...{ 1: versus, 2: versus, 3: versus, 4: versus },
  5: () => fight('FightMain/teamNode/startBtn'),
  6() {
    tapFirst('FightMain/boxLayout');
    game.untilOpen('UIBoxGain');
  },
  7() {
    tapFirst('PlantMain/battleDeck/items');
    game.untilOpen('UIPlantTip');
    game.step(600);
    game.tap('PlantTip/upgradeBtn');
    game.untilOpen('UIPlantUpgrade');
  },
  // Being there is enough.
  8() {},
};

const close = (path: string) => (game: Game) => game.tap(path);
/**
 * What to tap for each window that may lie between a deed and the garden. A deed may leave its
 * window open, because playOn closes it with these.
 */
const ways: Acts = {
  UITask: close('AdventureView/closeNode'),
  // The button is used once it is live; until then, taps go to the box itself.
  UIBoxGain(game) {
    game.tap(game.find('BoxGain/okNode').live ? 'BoxGain/okNode' : 'BoxGain/box');
  },
  UIPlantUpgrade: close('PlantUpgrade/dim'),
  UILevUp: close('LevUpView/win'),
  UIPlantTip: close('PlantTip/closeNode'),
  UIRevengeGift: close('RevengeGift/closeNode'),
};

/** From anywhere. */
function openTasks(): void {
  playOn(game, 'the garden', () => isHome(game), ways);
  game.tap('Main/ui_fight');
  game.step(1000);
  game.tap('Main/FightTopNode/taskBox');
  game.untilOpen('UITask');
  game.step(500);
}

/** The task in the window's first row; claimed ones come last. */
function nextTask() {
  const tasks = game.modules.TaskModel.data?.tasks ?? [];
  // Finished tasks come before running ones, as in the window, because the test taps the first row
  // and must know which task that is. When neither kind is left, the result is undefined, which
  // ends the test's loop.
  return (
    tasks.find(({ status }) => status === READY) ?? tasks.find(({ status }) => status === RUNNING)
  );
}

/** A single tap, without anything covering the tasks. */
function claim(thing: Node): void {
  const views = game.views();
  game.modules.tapNode(thing);
  // The views are compared 30 times, 50 ms apart, so that even a window that opens only briefly is
  // noticed.
  for (let ms = 0; ms < 1500; ms += 50) {
    game.step(50);
    expect(game.views()).toEqual(views);
  }
}

function openBoxes(): void {
  const places = game.find('AdventureView/views/daily/itemContent').children;
  const boxes = places.filter(({ live, name }) => live && name === 'reward');
  // Without this check, boxes that are not shown would simply be skipped by the loop.
  expect(boxes.length).toBe(BOXES);
  for (const box of boxes) claim(box);
}

test('a day of tasks is completed by playing; its boxes are opened; midnight brings the next', async () => {
  // A seeded generator makes the battles and rewards that draw on Math.random repeatable.
  vi.spyOn(Math, 'random').mockImplementation(random(1));
  game = await Game.enter();
  gain(game.player, { score: 500 });
  game.passMilestone();
  openTasks();
  for (let acts = 0; nextTask(); acts++) {
    const { id = 0, status } = nextTask() ?? {};
    // A task that never gets finished would keep the loop going for good; this fails it after 60
    // rounds.
    expect(acts).toBeLessThan(MOST_ACTS);
    if (status === READY) {
      claim(game.find('AdventureView/views/daily/TaskItem'));
      continue;
    }
    game.tap('AdventureView/views/daily/TaskItem/takeBtn');
    game.step(1500);
    const deed = deeds[id];
    if (!deed) throw new Error(`There is no deed for task ${id}`);
    deed();
    openTasks();
  }
  expect(game.text('AdventureView/dailyTitle')).toBe('120');

  const { gold, diamond, sliver_key } = game.player.assets;
  openBoxes();
  expect(game.player.assets).toMatchObject({
    gold: gold + 500,
    diamond: diamond + 30,
    sliver_key: sliver_key + 1,
  });
  expect(game.modules.TaskModel.data?.score_list).toEqual([1, 2, 3, 4, 5]);

  game.pass(1000 * (game.server.midnight - game.server.seconds) - MINUTE);
  // The silence ends the connection.
  game.step(MINUTE + 5000);
  // The step began a minute before midnight and lasted 65 seconds, so about 23:59:55 of the new
  // day is left. The window has stayed open throughout.
  expect(game.views()).toContain('UITask');
  expect(game.text('AdventureView/dailyTitle')).toBe('0');
  expect(game.text('AdventureView/timeLabel')).toMatch(/23:59:\d\d$/);
  expect(game.text('AdventureView/views/daily/TaskItem/takeBtn')).toBe('前往');
  expect(game.modules.TaskModel.data?.score_list).toEqual([]);
});
