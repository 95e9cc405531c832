/*
 * Plays the daily login reward on a fresh client per test: claiming it, doubling it by a video,
 * and what awaits the player a day later. Progress is read from the player's gold on the server
 * and from the list of days in the client's model.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { give } from '../../server/rewards';
import { Game } from '../game/Game';

let game: Game;
beforeEach(async () => {
  game = await Game.enter();
});

const DAY_MS = 86_400_000;
const gold = () => game.player.assets.gold;

test("today's reward is claimed once, and doubled once by a video", () => {
  const before = gold();
  game.tap('Main/FightMain/17');
  game.untilOpen('UILoginWelfareWin');
  game.step(300);
  const take = () => {
    game.tap('LoginWelfare/takeNode');
    game.step(300);
  };
  take();
  expect(gold()).toBe(before + 500);

  // The offer stays when something else is gained meanwhile.
  game.untilOpen('UIPushGain');
  // Another gain arrives while the offer is open and must not replace it.
  give(game.player, [[13001, 3]]);
  game.step(500);
  expect(game.find('PushGain/adNode').live).toBe(true);
  // Without an SDK a video counts as watched at once.
  game.tap('PushGain/adNode');
  game.step(500);
  expect(gold()).toBe(before + 1000);
  game.takeGains();
  // A second claim brings nothing: the gold is still checked against 500 for the reward plus 500
  // for the doubling.
  take();
  const watched = vi.fn();
  game.modules.EventMgr.on(game.modules.ADEvent.ON_SUCCESS, watched);
  game.tap('LoginWelfare/doubleGetNode');
  expect(watched).not.toHaveBeenCalled();
  // These requests bypass the buttons, so it is the server that has to refuse them.
  game.modules.LoginWelfareCtrl.onSend12401(1, 2);
  game.modules.LoginWelfareCtrl.onSend12401(2, 1);
  game.step(300);
  expect([gold(), game.views().includes('UIPushGain')]).toEqual([before + 1000, false]);
});

test('the next day opens the next reward, and the window opens by itself', async () => {
  game.pass(DAY_MS);
  game = await game.restart();
  game.arrive();
  game.untilOpen('UILoginWelfareWin');
  game.step(300);
  const states = () =>
    game.modules.LoginWelfareModel.loginWelfareList.slice(0, 3).map((day) => day.is_reward);
  // A 1 marks a reward that can be claimed, a 2 one that has been claimed, and a 0 a day still to
  // come.
  expect(states()).toEqual([1, 1, 0]);
  // The day that was missed comes first.
  game.tap('LoginWelfare/takeNode');
  game.takeGains();
  expect(states()).toEqual([2, 1, 0]);
  game.tap('LoginWelfare/closeNode');
  // Asking for the list again must not bring back the window the player has just closed, although
  // the second day is still unclaimed.
  game.modules.LoginWelfareCtrl.onSend12400();
  game.step(500);
  expect(game.views()).not.toContain('UILoginWelfareWin');
});
