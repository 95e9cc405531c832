/*
 * Plays the game from login to payment on each simulated mini-game platform, then looks closer at
 * videos and rewards. A test starts a Game, taps or calls its modules, steps the simulated clock
 * and compares what the fake runtime was asked with what the player sees. Reading runtime.requests
 * empties the list for that operation, so each read covers only what happened since the one
 * before, and several reads exist just to discard old entries. Answers placed in runtime.answers
 * stay in force until they are deleted.
 */
import { expect, test, vi } from 'vitest';
import { event } from '../../engine';
import { gain } from '../../server/assets';
import { PushEvent } from '../../src/features/gains/push/PushEvent';
import type { XYXPlatform } from '../../src/platform/miniGame/XYXPlatform';
import { Game } from '../game/Game';
import { type MiniGameName, miniGames } from '../game/miniGame';
import { withhold } from '../game/withhold';

const ORDER = 'http://localhost:8080/order';
const HOME = ['UIMain', 'UIMessage', 'UIAnnounceMent'];
const VIDEO = 'starts/fightNode/adBtn';

/** Nothing has to be typed: the platform knows its player. */
function comeIn(game: Game): void {
  // Login comes first, then the greeting; the check of the open views makes sure that no other
  // window covers the buttons that the tests tap next.
  game.comeIn();
  game.passGreeting();
  expect(game.views()).toEqual(HOME);
  // For the videos that load in advance.
  game.step(6000);
}

/** Taps the button for a video, which is closed after its end or before. */
function watch(game: Game, isEnded: boolean, button = VIDEO): void {
  const { runtime } = game;
  // Drops older requests, so that the wait below can only be ended by the video of this tap. That
  // wait also consumes the new request, so callers don't find it afterwards.
  runtime.requests('showVideo');
  game.tap(button);
  game.until('the video', () => runtime.requests('showVideo').length > 0);
  game.step(100);
  // The newest video object is the one on screen. The second after the close gives the game time
  // to hand out the reward before the caller looks.
  runtime.videos.at(-1)?.close(isEnded);
  game.step(1000);
}

/** The messages shown to the player since the last call. */
function tips({ modules: { EventMgr } }: Game): () => unknown[] {
  const read: unknown[] = [];
  EventMgr.on(event<[text: string]>('MESSAGE_TIP'), (text) => read.push(text));
  // Returns what has been collected and empties the array in one step, so a message is never
  // reported twice.
  return () => read.splice(0);
}

/** The operation through which a platform takes money, with its arguments; one has none. */
const payments: Readonly<Partial<Record<MiniGameName, [operation: string, request: object]>>> = {
  qq: ['requestMidasPayment', { prepayId: 'order-1', starCurrency: 60 }],
  bytedance: ['requestGamePayment', { customId: 'order-1', env: 0, buyQuantity: 1 }],
  huawei: ['hwPay', { orderInfo: expect.stringContaining('"customId":"order-1"') }],
  mi: ['pay', { orderInfo: expect.objectContaining({ customId: 'order-1' }) }],
  meizu: ['pay', { cpNumber: 'order-1', subject: 'Keys', payPrice: 6 }],
  oppo: ['pay', { customId: 'order-1' }],
  vivo: ['pay', { orderInfo: expect.stringContaining('"customId":"order-1"') }],
};

/**
 * Buys something: with two quick taps, once with the player changing their mind, and once where
 * nothing can be ordered.
 */
function buy(game: Game, operation: string, request: object, thanks: string[]): void {
  const { modules, network, runtime } = game;
  const read = tips(game);
  const pay = () => modules.ChannelSDKClr.pay('keys', 'Keys', 'A bunch of keys', 6);
  // The same order number stands under several names, because the platforms in the table above
  // pass it on from different fields. One reply thus serves them all.
  const data = { prepayId: 'order-1', amt: 60, customId: 'order-1', cpOrderNumber: 'order-1' };
  network.web.reply(ORDER, JSON.stringify({ success: 1, data }));
  // The answer has to be slower than the second tap. Both calls of pay happen at time 0 and the
  // answer comes at 800 ms, so the second tap meets an order still on its way and must not lead to
  // a second payment.
  network.web.delay = 800;
  pay();
  pay();
  game.step(2000);
  expect(runtime.requests(operation)).toEqual([expect.objectContaining(request)]);
  expect(read()).toEqual(thanks);

  // A payment the player closes reaches the platform once but shows no message, neither thanks nor
  // an error.
  runtime.answers[operation] = { fail: 'the player has closed it' };
  pay();
  game.step(2000);
  expect([runtime.requests(operation).length, read()]).toEqual([1, []]);

  // A refusal, a text that can't be parsed and a JSON null all have to end the same way: one
  // message each, three in total, and no request for money.
  for (const refusal of ['{"success":0}', 'no JSON', 'null']) {
    network.web.reply(ORDER, refusal);
    pay();
    game.step(1000);
  }
  expect([runtime.requests(operation), read()]).toEqual([[], Array(3).fill('获取订单失败')]);
}

// The steps build on each other: a failed login, a second one that works, two videos, a purchase
// and a minute in the background, all within one session.
test.each(miniGames)('%s: login, videos, payment, the background', async (name) => {
  const game = await Game.startOn({
    name,
    prepare(runtime) {
      // Huawei's runtime is the one set up without promises, so its calls have to work through
      // callbacks alone.
      runtime.promises = name !== 'huawei';
      runtime.delay = 800;
      const { answers } = runtime;
      // Login fails under both names, since the platforms don't share one login operation. The
      // failure must leave the player on the login screen with a message and a way to try again.
      answers.login = answers.gameLoginWithReal = { fail: 'not now', code: 7001 };
    },
  });
  game.untilOpen('UILoginTouch');
  game.tap('NoticeTextView/confirmBtn');
  game.step(5000);
  expect(game.text('Launcher/tip')).toBe('登录出现异常，请您重新尝试');
  // Without these entries the runtime goes back to its normal answers, so the next tap on the
  // login screen gets in.
  delete game.runtime.answers.login;
  delete game.runtime.answers.gameLoginWithReal;
  game.tap('LoginTouch');
  comeIn(game);
  expect(game.player.account).toBe('Rose');
  const { Config } = game.modules;
  expect(Config).toMatchObject({ IsXYX: true, HasSDK: true, IsWX: name === 'wechat' });

  // Closed too early, the video earns nothing and its button stays for another try.
  watch(game, false);
  // This platform doesn't report how a video was closed.
  expect(game.find(VIDEO).live).toBe(name !== 'meizu');
  // On meizu the first video already counted as watched and its button is gone, so there would be
  // nothing left to tap.
  if (name !== 'meizu') watch(game, true);
  expect(game.find(VIDEO).live).toBe(false);
  // One object has served both viewings; creating another for each video would make this 2.
  expect(game.runtime.videos).toHaveLength(1);

  // A platform without an entry in the table skips the purchase.
  const [operation, request] = payments[name] ?? [];
  if (operation && request) buy(game, operation, request, name === 'meizu' ? [] : ['支付成功']);

  game.hide();
  game.step(60_000);
  game.show();
  game.step(1000);
  expect(game.views()).toEqual(HOME);
});

test('the menu is on screen; a single video serves all places; if none is available, the player is told', async () => {
  const game = await Game.startOn({ name: 'wechat' });
  comeIn(game);
  game.tap('Main/XYXTopMenu');
  game.untilOpen('UIApplyBtnList');
  game.step(500);
  // The menu's window has to lie fully between the left edge of the canvas and its right edge,
  // whatever the screen's width.
  const { x, right } = game.find('ApplyBtnNode/win').worldBox();
  expect([x >= 0, right <= game.find('Canvas').width]).toEqual([true, true]);
  game.modules.uiManager.close(game.modules.UIID.UIApplyBtnList);
  const { modules, runtime } = game;
  const read = tips(game);
  watch(game, false);
  // Makes sure that the count below holds nothing but the request from place 1.
  runtime.requests('showVideo');
  modules.AdController.watchVideo(1);
  game.step(100);
  expect(runtime.requests('showVideo')).toHaveLength(1);
  // Set while a video is still open. Closing it makes the game load the next one, and that load is
  // the one that fails.
  runtime.answers.loadVideo = { fail: 'nobody advertises' };
  runtime.videos[0]?.close(true);
  game.step(100);
  // Both places share the one video, so both must report that none is available.
  for (const place of [0, 1]) {
    modules.AdController.watchVideo(place);
    game.step(100);
    expect(read()).toEqual(['暂无广告']);
  }
  delete runtime.answers.loadVideo;
  modules.AdController.watchVideo(0);
  game.step(100);
  // After the failed load the same object is used again: one more request to show it, and still
  // one video in total.
  expect([runtime.requests('showVideo').length, runtime.videos.length]).toEqual([1, 1]);

  const platform = modules.platformMgr as XYXPlatform;
  // Destroying the video forces a new object, which raises the number of videos to 2. The two
  // calls that follow still show it only once.
  platform.destroyVideo();
  platform.showRewardedVideo('wx-video-1');
  modules.AdController.watchVideo(0);
  game.step(100);
  expect([runtime.requests('showVideo').length, runtime.videos.length]).toEqual([1, 2]);

  runtime.answers.showVideo = { fail: 'the screen is off' };
  // The second video has to be closed first, or the next request would meet one that is still
  // open.
  runtime.videos[1]?.close(false);
  game.step(100);
  modules.AdController.watchVideo(0);
  game.step(100);
  expect(read()).toEqual(['暂无广告']);
});

test('a reward earned by a video bursts out where the player tapped for it, without a window', async () => {
  const game = await Game.startOn({ name: 'wechat' });
  comeIn(game);
  gain(game.player, { score: 60 });
  game.step(2500);
  const { EventMgr, uiManager, UIID } = game.modules;
  const heights: number[] = [];
  EventMgr.on(PushEvent.CLAIMED, (_gains, { y }) => heights.push(y));
  const earn = (button: string) => {
    // The place is measured before the tap, because a button may vanish once its reward is earned.
    const { y, height } = game.find(button).worldBox();
    heights.length = 0;
    watch(game, true, button);
    expect([heights.length, game.views().includes('UIPushGain')]).toEqual([1, false]);
    // The burst should start at the middle of the button. With -1 digits the comparison allows a
    // difference of less than 5 units.
    expect(heights[0]).toBeCloseTo(y + height / 2, -1);
  };
  game.tap('FightMain/DailyWelfareEntry');
  game.untilOpen('UIDaily');
  game.step(500);
  earn('DailyWelfare/freeCoinBtn');
  uiManager.close(UIID.UIDaily);
  game.tap('IntegraldNode/trophy');
  game.untilOpen('UIIntegral');
  game.step(1000);
  game.tapText('领取');
  game.step(1000);
  game.tapText('领取');
  game.untilOpen('UIPushGain');
  game.step(500);
  earn('PushGain/adNode');
});

test('a platform that never reports on a video can still show others later', async () => {
  const game = await Game.startOn({ name: 'wechat' });
  comeIn(game);
  const { modules, runtime } = game;
  const read = tips(game);
  const shown = () => runtime.requests('showVideo').length;
  const ask = () => {
    modules.AdController.watchVideo(0);
    game.step(1000);
  };
  // Discards the requests made so far, so that the counts below start from zero.
  shown();
  // The platform neither shows the video nor reports a failure. Within seven seconds two taps give
  // one request and one message.
  runtime.answers.showVideo = 'never';
  ask();
  game.step(5000);
  ask();
  expect([shown(), read()]).toEqual([1, ['暂无广告']]);
  delete runtime.answers.showVideo;
  // Ten seconds after the first tap the silent request no longer blocks, and the video can be
  // shown again.
  game.step(3000);
  ask();
  expect(shown()).toBe(1);
  // The end of the video isn't reported.
  game.step(125_000);
  ask();
  expect(shown()).toBe(1);
  // A video left open at its end for long counts as watched.
  const earned = vi.fn();
  // Listening starts only now, so the count belongs to the close below and not to the earlier
  // videos.
  modules.EventMgr.on(modules.ADEvent.ON_SUCCESS, earned);
  runtime.answers.loadVideo = 'never';
  game.step(125_000);
  runtime.videos.at(-1)?.close(true);
  expect(earned).toHaveBeenCalledOnce();
});

test("if the platform's file can't be read, the login waits for it", async () => {
  const game = await Game.startOn({ name: 'mi' });
  // Keeps back the files under platform/ until giveBack is called. Ten seconds without them must
  // not bring up UILoad, and the login has to work once they arrive.
  const giveBack = withhold(game, 'platform/');
  game.untilOpen('UILoginTouch');
  game.step(10_000);
  expect(game.views()).not.toContain('UILoad');
  giveBack();
  game.comeIn();
});
