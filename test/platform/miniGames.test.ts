import { expect, test } from 'vitest';
import { event } from '../../engine';
import { Game } from '../game/Game';
import { type MiniGame, type MiniGameName, miniGames } from '../game/miniGame';

const ORDER = 'http://localhost:8080/order';
const HOME = ['UIMain', 'UIMessage', 'UIAnnounceMent'];
const VIDEO = 'starts/fightNode/adBtn';

/** Nobody types anything: the platform knows its player. */
async function enterOn(miniGame: MiniGame): Promise<Game> {
  const game = await Game.startOn(miniGame);
  game.comeIn();
  game.passGreeting();
  expect(game.views()).toEqual(HOME);
  // The videos that load in advance.
  game.step(6000);
  return game;
}

/** Taps the button for a video, which is closed after its end or before. */
function watch(game: Game, isEnded: boolean): void {
  const { runtime } = game;
  runtime.requests('showVideo');
  game.tap(VIDEO);
  game.until('the video', () => runtime.requests('showVideo').length > 0);
  game.step(100);
  runtime.videos.at(-1)?.close(isEnded);
  game.step(1000);
}

/** The texts that the player has read since the last look. */
function tips({ modules: { EventMgr } }: Game): () => unknown[] {
  const read: unknown[] = [];
  EventMgr.on(event<[text: string]>('MESSAGE_TIP'), (text) => read.push(text));
  return () => read.splice(0);
}

const pay = ({ modules: { ChannelSDKClr } }: Game) =>
  ChannelSDKClr.pay('keys', 'Keys', 'A bunch of keys', 6);

test.each(miniGames)('%s: login, videos, the background', async (name) => {
  const game = await enterOn({
    name,
    prepare(runtime) {
      runtime.promises = name !== 'huawei';
    },
  });
  const { Config } = game.modules;
  expect(game.player.account).toBe('Rose');
  expect(Config).toMatchObject({ IsXYX: true, HasSDK: true, IsWX: name === 'wechat' });

  watch(game, false);
  // This platform doesn't tell how a video was closed.
  expect(game.find(VIDEO).live).toBe(name !== 'meizu');
  if (name !== 'meizu') watch(game, true);
  expect(game.find(VIDEO).live).toBe(false);
  expect(game.runtime.videos).toHaveLength(1);

  game.hide();
  game.step(60_000);
  game.show();
  game.step(1000);
  expect(game.views()).toEqual(HOME);
});

test.each(miniGames)('%s: a login that is refused can be tried again', async (name) => {
  const game = await Game.startOn({
    name,
    prepare({ answers }) {
      answers.login = answers.gameLoginWithReal = { fail: 'not now', code: 7001 };
    },
  });
  game.untilOpen('UILoginTouch');
  game.tap('NoticeTextView/confirmBtn');
  game.step(5000);
  expect(game.text('Launcher/tip')).toBe('登录出现异常，请您重新尝试');
  delete game.runtime.answers.login;
  delete game.runtime.answers.gameLoginWithReal;
  game.tap('LoginTouch');
  game.untilOpen('UIMain');
});

test.each<[MiniGameName, string, object]>([
  ['qq', 'requestMidasPayment', { prepayId: 'order-1', starCurrency: 60 }],
  ['bytedance', 'requestGamePayment', { customId: 'order-1', env: 0, buyQuantity: 1 }],
  ['huawei', 'hwPay', { orderInfo: expect.stringContaining('"customId":"order-1"') }],
  ['mi', 'pay', { orderInfo: expect.objectContaining({ customId: 'order-1' }) }],
  ['meizu', 'pay', { cpNumber: 'order-1', subject: 'Keys', payPrice: 6 }],
  ['oppo', 'pay', { customId: 'order-1' }],
  ['vivo', 'pay', { orderInfo: expect.stringContaining('"customId":"order-1"') }],
])('%s takes the money for an order, once for two taps', async (name, operation, request) => {
  const game = await enterOn({ name });
  const { runtime } = game;
  const read = tips(game);
  const data = { prepayId: 'order-1', amt: 60, customId: 'order-1', cpOrderNumber: 'order-1' };
  const { web } = game.network;
  web.reply(ORDER, JSON.stringify({ success: 1, data }));
  web.delay = 800;
  pay(game);
  pay(game);
  game.step(1000);
  expect(runtime.requests(operation)).toEqual([expect.objectContaining(request)]);
  expect(read()).toEqual(name === 'meizu' ? [] : ['支付成功']);

  runtime.answers[operation] = { fail: 'the player has closed it' };
  pay(game);
  game.step(1000);
  expect([runtime.requests(operation).length, read()]).toEqual([1, []]);

  for (const refusal of ['{"success":0}', 'no JSON', 'null']) {
    web.reply(ORDER, refusal);
    pay(game);
    game.step(1000);
  }
  expect([runtime.requests(operation), read()]).toEqual([[], Array(3).fill('获取订单失败')]);
});

test('one video serves all places; where none comes, the player reads so', async () => {
  const game = await enterOn({ name: 'wechat' });
  const { modules, runtime } = game;
  const read = tips(game);
  watch(game, false);
  runtime.requests('showVideo');
  modules.AdController.watchVideo(1);
  game.step(100);
  expect(runtime.requests('showVideo')).toHaveLength(1);
  runtime.answers.loadVideo = { fail: 'nobody advertises' };
  runtime.videos[0]?.close(true);
  game.step(100);
  for (const place of [0, 1]) {
    modules.AdController.watchVideo(place);
    game.step(100);
    expect(read()).toEqual(['暂无广告']);
  }
  delete runtime.answers.loadVideo;
  modules.AdController.watchVideo(0);
  game.step(100);
  expect([runtime.requests('showVideo').length, runtime.videos.length]).toEqual([1, 1]);

  runtime.answers.showVideo = { fail: 'the screen is off' };
  runtime.videos[0]?.close(false);
  game.step(100);
  modules.AdController.watchVideo(0);
  game.step(100);
  expect(read()).toEqual(['暂无广告']);
});
