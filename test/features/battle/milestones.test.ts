/*
 * Plays a whole game through a won battle or a gain of score and checks how new unlocks are
 * presented: which view comes first, how long a lock stays, and what can be used meanwhile. Before
 * each test `Game.enterAnew` gets the previous game and returns the one the test drives. `win` or
 * `gain` sets the scene; then the test moves the clock on in steps and reads views and nodes in
 * between, so a state shorter than one step can go unseen.
 */
import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { type Mode, searched } from '../../../server/battle/modes';
import { MessageEvent } from '../../../src/core/MessageEvent';
import { MatchType } from '../../../src/proto/codes';
import { answerResult, battleOf, enterMode, resultOf, sideOf } from '../../game/fighting';
import { Game } from '../../game/Game';

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
});

/** A victory with a new tier, a new mode and a chest, then back to the main view. */
function win(): void {
  enterMode(game, searched.get(MatchType.BATTLE_TYPE_AGAINST) as Mode);
  game.step(500);
  // The score is granted while the battle still runs, before the winners are set, so it is there
  // when the result is shown.
  gain(game.player, { score: 90, max_score: 90 });
  Object.assign(battleOf(game), { time: 60_000, winners: [sideOf(game)] });
  game.until('the result', () => resultOf(game) !== undefined);
  for (let pages = 0; pages < 2; pages++) {
    game.step(3500);
    answerResult(game);
  }
  game.untilOpen('UIMain');
}

const isLocked = () => game.find('teamNode').find('ModeLock')?.active === true;

/** The views over the main view, in order of appearance, and whether co-op was still locked. */
function watch(ms: number): string[] {
  const seen: string[] = [];
  // Looks at the top view every 50 ms and notes it only when it differs from the last one noted,
  // so A, A, B, A gives A, B, A.
  for (let passed = 0; passed < ms; passed += 50) {
    game.step(50);
    const [top = ''] = game.views().filter((view) => !/Main|Message|AnnounceMent/.test(view));
    if (top && seen.at(-1) !== top) seen.push(top);
  }
  return seen;
}

test('a new tier and a new mode are celebrated first, and the chest follows', () => {
  win();
  game.untilOpen('UIMilestone');
  game.step(300);
  expect(isLocked()).toBe(true);
  expect(watch(12_000).slice(0, 2)).toEqual(['UIMilestone', 'UIFightBoxPushView']);
  expect(isLocked()).toBe(false);
});

test('short messages wait for them', () => {
  win();
  game.untilOpen('UIMilestone');
  game.modules.EventMgr.emit(MessageEvent.MESSAGE_TIP, 'Full');
  const isShown = () => game.find('Message').find('msgItem')?.active;
  for (; game.views().includes('UIMilestone'); game.step(50)) expect(isShown()).toBe(false);
  game.step(100);
  expect([isShown(), game.text('Message')]).toEqual([true, 'Full']);
});

test('taps speed them up', () => {
  // Also after another login on the same page.
  expect(game.text('teamNode/ModeLock/name')).toBe(game.text('teamNode/shareModelLabel'));
  win();
  game.untilOpen('UIMilestone');
  // Five taps 250 ms apart and the last 800 ms make 2050 ms, by which time the view must be gone.
  // It may close between taps, hence the check before each.
  for (let taps = 0; taps < 5; taps++) {
    game.step(250);
    if (game.views().includes('UIMilestone')) game.tap('Milestone');
  }
  game.step(800);
  expect([game.views().includes('UIMilestone'), isLocked()]).toEqual([false, false]);
});

test('if its view cannot be loaded, the mode opens all the same', () => {
  // Set before the win, so that the failure is in place when the view is requested.
  game.client.assets.failures['ui/prefabs/fightMain/Milestone'] = new Error('lost');
  win();
  game.step(4000);
  expect([game.views().includes('UIMilestone'), isLocked()]).toEqual([false, false]);
});

test('the lock of a tab springs off once it can be seen, and the tab can be used before', async () => {
  const { MainModel } = await import('../../../src/features/main/main/MainModel');
  const { tapNode, UIID, uiManager } = game.modules;
  const [shop] = game.find('bottomMenus').children;
  const isShopLocked = () => shop?.find('ModLock1')?.active;
  gain(game.player, { score: 70 });
  game.passMilestone();
  // With the mail view on top the tab cannot be seen, so the lock has to outlast the gain until
  // that view closes.
  uiManager.open(UIID.UIEmail);
  gain(game.player, { score: 30 });
  game.takeGains();
  expect(isShopLocked()).toBe(true);
  uiManager.close(UIID.UIEmail);
  game.step(50);
  if (shop) tapNode(shop);
  game.step(100);
  expect([MainModel.menuID, isShopLocked()]).toEqual([1, true]);
  game.step(1500);
  expect(isShopLocked()).toBe(false);
});

test('the number on a lock is gone before the name of its tab takes that place', () => {
  const shop = game.find('bottomMenus/ui_shop');
  const [name, number] = [shop.find('desc'), shop.find('ModLock1/need')];
  const isCovered = () =>
    number && number.opacity > 100 && name?.worldBox().intersects(number.worldBox());
  let covered = 0;
  const { UIID, uiManager } = game.modules;
  uiManager.open(UIID.UIEmail);
  gain(game.player, { score: 100 });
  game.takeGains();
  uiManager.close(UIID.UIEmail);
  // The condition also counts the overlaps, at each look, until the number has left the scene.
  game.until('the open tab', () => {
    if (isCovered()) covered++;
    return !number?.live;
  });
  expect(covered).toBe(0);
});
