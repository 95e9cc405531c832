/*
 * Plays a client against the game server through the daily login rewards: the tests tap nodes, let
 * time pass with step, and compare the player's gold and the open windows with what they expect.
 * One game is shared through a module variable. It is entered anew before each test, and a restart
 * replaces it, so gold is read through a function and not kept from an older game.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { give } from '../../../server/rewards';
import { Game } from '../../game/Game';

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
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
  // The plain claim gives 500 and the video later adds the same again, so the day ends at before +
  // 1000.
  expect(gold()).toBe(before + 500);

  // The offer stays when something else is gained meanwhile.
  game.untilOpen('UIPushGain');
  give(game.player, [[13001, 3]]);
  game.step(500);
  expect(game.find('PushGain/adNode').live).toBe(true);
  // Without an SDK, a video counts as watched at once.
  game.tap('PushGain/adNode');
  game.step(500);
  expect([gold(), game.views().includes('UIPushGain')]).toEqual([before + 1000, false]);
  // From here on the claim is repeated by button and by direct request. The gold must not move, so
  // the refusal can't rest on the buttons alone.
  take();
  const watched = vi.fn();
  game.modules.EventMgr.on(game.modules.ADEvent.ON_SUCCESS, watched);
  game.tap('LoginWelfare/doubleGetNode');
  expect(watched).not.toHaveBeenCalled();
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
  // A day is 0 before it opens, 1 when it can be claimed and 2 once claimed. The first day is
  // still at 1 because it was never taken.
  const states = () =>
    game.modules.LoginWelfareModel.loginWelfareList.slice(0, 3).map((day) => day.is_reward);
  expect(states()).toEqual([1, 1, 0]);
  // The missed day comes first.
  game.tap('LoginWelfare/takeNode');
  game.takeGains();
  expect(states()).toEqual([2, 1, 0]);
  game.tap('LoginWelfare/closeNode');
  // The second day is still at 1, yet fresh data must not bring back a window that the player has
  // closed.
  game.modules.LoginWelfareCtrl.onSend12400();
  game.step(500);
  expect(game.views()).not.toContain('UILoginWelfareWin');
});

test('a window that opens by itself comes after anything that the player opens meanwhile', async () => {
  const { assets } = game.player;
  assets.max_score = assets.score = 300;
  const restarted = await game.restart();
  // The delay leaves time to tap while the window is on its way. The later step of 1000 ms
  // outlasts these 500 ms, so by then it is the open list that holds the window back, not loading.
  restarted.client.assets.delays['ui/prefabs/loginWelfare/LoginWelfare'] = 500;
  restarted.login();
  restarted.chooseServer();
  restarted.untilOpen('UIMain');
  const { UIID, uiManager } = restarted.modules;
  restarted.until('the window', () => uiManager.isComing(UIID.UILoginWelfareWin));
  // Going to the shop closes all windows, including those on their way.
  restarted.tap('Main/gold');
  restarted.tap('Main/topMenu');
  restarted.untilOpen('UIApplyBtnList');
  restarted.step(1000);
  expect(restarted.views()).not.toContain('UILoginWelfareWin');
  uiManager.close(UIID.UIApplyBtnList);
  restarted.untilOpen('UILoginWelfareWin');
});

test('a day claimed at the doubled rate offers nothing more', () => {
  const before = gold();
  game.tap('Main/FightMain/17');
  game.untilOpen('UILoginWelfareWin');
  game.step(300);
  game.tap('LoginWelfare/doubleGetNode');
  game.step(500);
  expect([gold(), game.views().includes('UIPushGain')]).toEqual([before + 1000, false]);
});

test('an offer ends with the gains it came with, and when the player leaves', () => {
  const { AdModel, LoginWelfareCtrl, LoginWelfareModel } = game.modules;
  // Friendship points fly to their counter, so no view makes the offer.
  for (let day = 2; day <= 5; day++) {
    game.pass(DAY_MS);
    LoginWelfareCtrl.onSend12400();
    game.step(100);
  }
  LoginWelfareModel.choeseDay = 5;
  LoginWelfareCtrl.onSend12401(5, 1);
  game.step(300);
  const offered = () => {
    give(game.player, [[13001, 3]]);
    game.untilOpen('UIPushGain');
    return game.find('PushGain/adNode').live;
  };
  // The plant comes after the day's reward, and must not inherit its offer.
  expect(offered()).toBe(false);
  game.takeGains();

  // Setting the type by hand makes the next gain carry an offer. After another login, the same
  // gain has none, so the offer did not outlive the change of player.
  AdModel.extraADType = 8;
  expect(offered()).toBe(true);
  game.beginAnew();
  game.untilOpen('UITopNotify');
  game.tap('Notify/confirmBtn');
  game.enter('Lily', 'Lily');
  expect(offered()).toBe(false);
});
