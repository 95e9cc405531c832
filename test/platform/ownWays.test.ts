/*
 * Checks what single platforms do differently: friends and permissions on WeChat, reports to a
 * channel service on qq, playing time on huawei, stored downloads on oppo and vivo, and banners on
 * oppo. Tests mostly begin with enter, which logs in and passes the greeting, so requests made
 * during the login are already waiting when a test takes over. They then change the runtime's
 * answers or emit its events, step the clock and read the requests, messages or files that result.
 * Reading requests removes them, so the order of the reads matters.
 */
import { expect, test } from 'vitest';
import type { FakeMiniGame } from '../../engine/testing';
import { gain } from '../../server/assets';
import type { OppoPlatform } from '../../src/platform/miniGame/OppoPlatform';
import { Game } from '../game/Game';
import type { MiniGame } from '../game/miniGame';
import { isInBattle, learn } from '../game/pupil';

/** The peculiarities of each platform. */

async function enter(miniGame: MiniGame): Promise<Game> {
  const game = await Game.startOn(miniGame);
  game.comeIn();
  game.passGreeting();
  return game;
}

/**
 * Stands in the table of ages for a runtime that needs no special answers.
 */
const nothing = (_: FakeMiniGame) => {};

test("friends: the game sends cards, asks for a permission, and shows what it can't read itself", async () => {
  const game = await enter({ name: 'wechat' });
  const { runtime, modules } = game;
  const { platformMgr, EventMgr, PlatformEvent, PlatformScope, openData } = modules;
  expect(runtime.requests('showShareMenu')).toHaveLength(1);
  // The platform asks for a card only when the player shares, so the game registers a function.
  // The test calls it as the platform would.
  const [menu] = runtime.requests('onShareAppMessage');
  const cardOf = menu?.provider as () => object;
  expect(cardOf()).toEqual({
    title: '快来和我一起守护花园吧！',
    imageUrl: expect.stringContaining('share'),
  });
  expect(runtime.messages).toEqual([{ openID: game.player.id }]);
  expect(openData.canvas()).toBe(runtime.openData.canvas);

  // The platform draws the player's friends itself.
  runtime.messages.length = 0;
  gain(game.player, { score: 500 });
  // The new tier is celebrated first.
  game.untilOpen('UIMilestone');
  game.until('the page', () => !game.views().includes('UIMilestone'));
  for (const tab of ['好友', '协同排行']) {
    game.tapText(tab);
    game.untilOpen('UIScopeNotify');
    game.step(1000);
    // The platform's own button has to cover the one the game draws, or a tap would miss it. Left
    // edge and width are therefore compared with the drawn button.
    const { x: left, width } = game.find('Notify/confirmBtn').worldBox();
    const [button] = runtime.requests('createUserInfoButton');
    expect(button).toMatchObject({ style: { left, width } });
    // Declining must close the question and still let the second tab ask again.
    game.tap('Notify/cancelBtn');
    game.step(1000);
    expect(game.views()).not.toContain('UIScopeNotify');
  }
  // The text format is sent once, followed by one request for each tab, although the permission
  // was declined both times.
  expect(runtime.messages).toEqual([{ round_fmt: '最高回合：%s' }, { type: 1 }, { type: 2 }]);

  const scopes: unknown[] = [];
  EventMgr.on(PlatformEvent.SCOPE, (scope) => scopes.push(scope));
  // Returns the number of taps reported, whether the permission is now held, and how many
  // announcements there have been so far. Refusing gives [1, false, 0]: the tap is reported, but
  // nothing is announced.
  const ask = (isAllowed: boolean) => {
    let taps = 0;
    const style = { left: 10, top: 20, width: 100, height: 40 };
    platformMgr.createUserInfoButton({ type: 'text', text: '', style }, () => taps++);
    runtime.buttons.at(-1)?.tap(isAllowed);
    game.step(100);
    return [taps, platformMgr.hasScope(PlatformScope.USER_INFO), scopes.length];
  };
  expect([ask(false), ask(true)]).toEqual([
    [1, false, 0],
    [1, true, 1],
  ]);
  // The first three messages were checked above. Granting the permission adds one more, which
  // repeats the request for the last tab so that it is drawn again.
  expect(runtime.messages.slice(3)).toEqual([{ type: 2 }]);
});

test("on WeChat, the story's last picture waits for a tap, and doesn't ask for a name", async () => {
  // The second client, Violet, joins beside a game whose player hasn't been taught yet, so she
  // goes through the opening story.
  const game = await (await Game.startUntaught()).beside({ name: 'wechat', player: 'Violet' });
  game.until('the button', () => !!game.find('Canvas').find('confim'));
  // Five seconds without a tap show that the picture doesn't move on by itself.
  game.step(5000);
  // Read before the tap and checked at the end. Later on the words might be gone from the screen,
  // and the check would prove nothing.
  const asked = game.modules.gameConsole.reads('你叫什么名字');
  game.tap('GuideDramaView/confim');
  game.untilOpen('UIGuideTalk');
  // Plays on to the first battle, which shows that leaving out the name doesn't block the rest of
  // the introduction.
  learn(game, 'the first battle', isInBattle(game));
  expect(asked).toBe(false);
});

test('when a new version is available, the player is told, and the game restarts with it', async () => {
  const { runtime, step } = await enter({ name: 'wechat' }).then((game) => {
    return { runtime: game.runtime, step: () => game.step(100) };
  });
  // A failed update is only announced: the message has no cancel button, and nothing is applied.
  runtime.updates.emit('UpdateFailed');
  step();
  expect(runtime.requests('showModal')).toMatchObject([{ title: '更新失败', showCancel: false }]);
  expect(runtime.requests('applyUpdate')).toEqual([]);
  runtime.updates.emit('UpdateReady');
  step();
  // The earlier message was removed by its own read, so this list holds only the new one.
  expect(runtime.requests('showModal')).toMatchObject([{ title: '更新提示' }]);
  expect(runtime.requests('applyUpdate')).toHaveLength(1);
});

test('one platform is told about the player, levels and payments', async () => {
  const game = await enter({ name: 'qq' });
  const { web } = game.network;
  const reports = () => {
    // Takes all calls out of the log, so each report is seen once, and keeps those to the channel
    // service.
    const found = web.calls.splice(0).filter(({ address }) => address.includes('/channel/'));
    // Keeps the part after the version and decodes it, so that the expected texts below can be
    // written in plain form.
    return found.map(({ address }) => decodeURIComponent(address.split('1.0.0/')[1] ?? ''));
  };
  const { id } = game.player;
  const who = `gid=1001&ctype=garden&s_uid=s-${id}&c_uid=${id}`;
  expect(reports()).toEqual([
    `login.php?gid=1001&c_uid=${id}&scene=1001`,
    expect.stringContaining(`role.php?${who}&roleData={"roleId":"${id}"`),
  ]);
  // The order's bill_no comes back as orderId=b7 in the report, and the price of 6 as 600.
  web.reply('http://localhost:8080/order', '{"success":1,"data":{"bill_no":"b7"}}');
  game.modules.ChannelSDKClr.pay('keys', 'Keys', '', 6);
  game.step(100);
  expect(reports()).toEqual([
    `index.php?gid=1001&c_uid=${id}&orderStatus=TRADE_SUCCESS&orderId=b7&price=600}`,
  ]);
});

test('orders from the local server are paid on the platform, and delivered', async () => {
  const game = await enter({ name: 'meizu' });
  const { network, player, runtime, modules } = game;
  // The local server then leaves the order unpaid, so the platform has to be asked for the money.
  Object.assign(network.server.trial, { unpaid: true });
  player.assets.max_score = 700;
  const pays: unknown[] = [];
  // Replaces the runtime's own pay, so the whole order can be compared, including its description.
  // An extra field would fail the test.
  runtime.runtime.pay = (order: unknown) => pays.push(order);
  modules.ChannelSDKClr.pay('evolution1', 'Keys', 'A bunch', 12);
  game.step(1000);
  const cpNumber = expect.stringContaining(`${player.id}-`);
  expect(pays).toEqual([{ cpNumber, subject: 'Keys', desc: 'A bunch', payPrice: 12 }]);
  // At least one box has keys now, so the goods arrived and weren't just paid for.
  expect(Math.max(...modules.FossilModel.fossilBoxKey.values())).toBeGreaterThan(0);
});

test.each([
  ['a player who is logged in', { code: 'token-of-Rose', anonymousCode: 'token-of-Weed' }, true],
  ["a player who isn't", { anonymousCode: 'token-of-Rose' }, true],
  ['no player', {}, false],
])('a platform that reports %s', async (_, success, comesIn) => {
  const prepare = ({ answers }: FakeMiniGame) => {
    // Success alone isn't enough. An anonymous code can replace a missing code, but with neither
    // of them the player stays outside, even after eight seconds.
    answers.login = { success };
  };
  const game = await Game.startOn({ name: 'bytedance', prepare });
  game.step(8000);
  expect(game.views().includes('UIMain')).toBe(comesIn);
  // The path of a finished recording is kept in all three cases, whether or not the player got in.
  game.runtime.recorder.emit('Stop', { videoPath: '/film' });
  expect(game.modules.platformMgr).toMatchObject({ _recrodVideoPath: '/film' });
});

test.each<[string, (runtime: FakeMiniGame) => void, string[], number]>([
  ['a grown-up', nothing, ['GAMEBEGIN'], 1],
  [
    'a child',
    ({ answers }) => {
      answers.getPlayerExtraInfo = { success: { isAdult: false } };
    },
    ['GAMEBEGIN', 'GAMEEND event-1', 'GAMEBEGIN'],
    5,
  ],
  [
    'a player of unknown age',
    ({ answers }) => {
      answers.getPlayerExtraInfo = { fail: 'no', code: 7002 };
    },
    ['GAMEBEGIN', 'GAMEEND event-1', 'GAMEBEGIN'],
    1,
  ],
])('how long %s plays is reported while it matters', async (_, prepare, events, polls) => {
  const game = await enter({ name: 'huawei', prepare });
  // As after a login that had to be retried.
  game.modules.platformMgr.login();
  game.step(100);
  const told = () =>
    game.runtime.requests('submitPlayerEvent').map(({ eventType, eventId }) => {
      return eventType === 'GAMEEND' ? `${eventType} ${eventId}` : eventType;
    });
  expect(told()).toEqual(['GAMEBEGIN', 'GAMEBEGIN']);
  // Discards the questions about age asked so far; the sum at the end counts them as 1.
  game.runtime.requests('getPlayerExtraInfo');
  game.hide();
  game.step(1000);
  game.show();
  game.step(1000);
  // The events were already read once, so the beginning is put back in front by hand. A grown-up
  // adds nothing by leaving and returning, while the other two end event-1 and begin anew.
  expect(['GAMEBEGIN', ...told()]).toEqual(events);
  game.pass(0);
  // One hour, in which a child is checked every 15 minutes: 1 + 4 = 5. For a grown-up and for a
  // player of unknown age it stays at 1 + 0.
  game.client.time.step(4 * 15 * 60_000);
  expect(1 + game.runtime.requests('getPlayerExtraInfo').length).toBe(polls);
});

test.each([
  ['oppo', '/user/oppo-xyx.json'],
  ['vivo', 'internal://files/vivo-xyx.json'],
] as const)('%s discards old downloads when the service says so', async (name, path) => {
  let cleared = 0;
  const cache = { clearFile: () => {}, clearOldFiles: () => cleared++ };
  // Has to exist before the game starts, because the login inside enter already uses it: with no
  // record yet, it clears once and writes the current flag.
  Object.assign(globalThis, { downloadCache: cache });
  const game = await enter({ name });
  const { files } = game.runtime;
  const { ChannelSDKClr, platformMgr } = game.modules;
  const current = '{"cache_flag":1}';
  expect([cleared, files.get(path)]).toEqual([1, current]);

  const logins: string[] = [];
  // Replaced only after the first login, so that login isn't among those counted at the end.
  ChannelSDKClr.loginAccount = () => logins.push(name);
  const login = (record: string) => {
    files.set(path, record);
    platformMgr.login();
    game.step(100);
    return [cleared, files.get(path)];
  };
  expect(login(current)).toEqual([1, current]);
  // Higher and lower flags, null and broken JSON all count as outdated. With i from 0 to 3 the
  // total rises from 2 to 5, and each time the current record is written back.
  for (const [i, old] of ['{"cache_flag":7}', '{"cache_flag":0}', 'null', '{'].entries()) {
    expect(login(old)).toEqual([i + 2, current]);
  }
  // A failing cleanup must not keep the player out. The six logins are one with the current
  // record, four with old ones, and this one.
  cache.clearOldFiles = () => {
    throw new Error('The disk is full');
  };
  login('');
  expect(logins).toHaveLength(6);
  // The global object outlives the test, so the entry is removed before the next one runs.
  Reflect.deleteProperty(globalThis, 'downloadCache');
});

test('a banner that fails six times has been recreated five times', async () => {
  const game = await enter({ name: 'oppo' });
  const { runtime } = game;
  const { banners } = game.modules.platformMgr as OppoPlatform;
  runtime.answers.loadBanner = { fail: 'no banner' };
  banners.showBannerAd('b', { left: 0 });
  game.step(1000);
  // The first banner and five replacements make six; after the sixth failure the game gives up.
  expect(runtime.banners).toHaveLength(6);

  delete runtime.answers.loadBanner;
  // Creating a banner only loads it. It appears when showBannerAd is called, and then at once,
  // without another step of the clock.
  banners.createBannerAd('c', undefined, true);
  game.step(100);
  expect(runtime.requests('showBanner')).toEqual([]);
  banners.showBannerAd('c');
  expect(runtime.requests('showBanner')).toHaveLength(1);
});
