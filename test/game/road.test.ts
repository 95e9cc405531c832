/*
 * Follows the way from the launcher into the garden and disturbs it at each stage: files that
 * can't be loaded, refused accounts, closed, silent or slow servers, lost connections, a second
 * device. Each test makes its own game, as the stage at which the trouble begins matters. Where
 * the player has to confirm a dialog, the cause is removed first, because confirming makes the
 * game try again. A closing `game.enter()` is a check in itself: it only gets through if the whole
 * way is open again.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { event } from '../../engine';
import { Game } from './Game';
import type { Network } from './startServer';
import { withhold } from './withhold';

const dialog = (game: Game) => game.text('Notify/desc');
const confirm = (game: Game) => game.tap('Notify/confirmBtn');
const servers = ['Garden', 'Greenhouse', 'Glasshouse'];

/** Lists one server per state; 0 stands for a closed one. */
function listServers({ network }: Game, states: readonly number[]): void {
  // `[1, 0]` gives Garden as number 1, open, and Greenhouse as number 2, closed. There are names
  // for three servers. Call this before `login`, so that the client finds the list when it asks.
  const list = states.map((state, i) => {
    return { num: i + 1, name: servers[i], host: 'localhost', ports: 8080, state, tip: '' };
  });
  network.web.reply('http://localhost:8080/servers', JSON.stringify(list));
}

/** As answered by the tutorial while it leads into its first battle. */
const notOpenMain = (fromBattle: boolean) => !fromBattle;

test('a new player gets from the launcher into the game, and next time uses the stored account', async () => {
  const game = await Game.start();
  game.untilOpen('UILauncher');
  game.untilOpen('UILoginSDK');
  expect(game.views()).toContain('UINoticeText');
  expect(game.views()).not.toContain('UILauncher');
  game.enter('Rose', 'Rosemary');
  expect(game.views()).toEqual(['UIMain', 'UIMessage', 'UIAnnounceMent']);
  expect([game.player.name, game.modules.Config.SrvName]).toEqual(['Rosemary', 'Garden']);

  const again = await game.restart();
  again.untilOpen('UILoginSDK');
  expect(again.find('LoginSDK/input').getComponent(again.modules.EditBox)?.text).toBe('Rose');
  // No name is given this time, since the account already has a player.
  again.enter('Rose');
  expect(again.modules.RoleModel.name).toBe('Rosemary');
});

test.each([
  ['one is open: there is no choice', [1, 0], false],
  ['only the second is open: it is selected', [0, 1], false],
  ['several are open: the player chooses', [1, 1, 0], true],
])('of all servers %s', async (_, states, choice) => {
  let game = await Game.startUntaught();
  const isAsked = () => {
    listServers(game, states);
    game.login();
    // Accepts either view, so the wait ends whether or not the player is asked; the return value
    // then tells which it was.
    game.until('the way in', () => /SelectSrv|UILoad/.test(game.views().join()));
    return game.views().includes('UILoginSelectSrv');
  };
  expect(isAsked()).toBe(choice);
  // The second round shows that a server used before doesn't change whether the player is asked.
  game = await game.restart();
  expect(isAsked()).toBe(choice);
});

test('the main screen stays hidden until it is complete', async () => {
  const game = await Game.start();
  game.login();
  game.chooseServer();
  // The loading view has to be seen first. Otherwise the next wait, for its absence, would be over
  // before loading had begun.
  game.until('the loading view', () => game.views().includes('UILoad'));
  game.until('the main screen', () => !game.views().includes('UILoad'));
  const words = game.words(game.find('Main'));
  for (const part of ['好友', '协同模式', '0/18']) expect(words).toContain(part);
});

test.each([
  ['the fade, if the update is fast', 0, 1000],
  ['the update, if it is slow', 2500, 2500],
])('the login begins once, at the end of %s', async (_, delay, begins) => {
  const game = await Game.start();
  game.network.web.delay = delay;
  const login = vi.spyOn(game.modules.ChannelSDKClr, 'login');
  game.until('the launcher', () => game.views().includes('UILauncher'));
  // Stops 100 ms short of the expected moment. With a delay of 2500 there must be no login at
  // 2400, and exactly one by 4400, so a second login after the fade would be noticed.
  game.step(begins - 100);
  expect(login).not.toHaveBeenCalled();
  game.step(2000);
  expect(login).toHaveBeenCalledTimes(1);
});

test.each([
  ['texts', 'data/lang/'],
  ['launcher', 'ui/prefabs/launcher/'],
])("the game's %s cannot be loaded", async (_, folder) => {
  const game = await Game.start();
  const giveBack = withhold(game, folder);
  game.untilOpen('UITopNotify');
  expect(dialog(game)).toMatch(/再次尝试|try again/);
  // Comes before the confirmation, which makes the game load the same files again.
  giveBack();
  confirm(game);
  game.enter();
});

test('if not even the dialog about it can be loaded, it appears as soon as it can', async () => {
  const game = await Game.start();
  const giveBack = withhold(game, 'ui/prefabs/');
  // Ten seconds of failures leave nothing on the screen, and the game still has to keep trying for
  // the dialog.
  game.step(10_000);
  expect(game.views()).toEqual([]);
  giveBack();
  game.untilOpen('UITopNotify');
  confirm(game);
  game.enter();
});

test('the start-up check gets no answer, and the dialog about it appears as soon as it can', async () => {
  const game = await Game.start();
  game.network.web.reply('/Init/getInitData', '');
  const giveBack = withhold(game, 'ui/prefabs/common/');
  game.untilOpen('UILauncher');
  game.step(20_000);
  giveBack();
  game.untilOpen('UITopNotify');
  confirm(game);
  // Confirming this dialog restarts the client instead of repeating the request.
  expect(game.client.host.restarts).toBe(1);
});

test('a refusal is shown even if its view was missing at the start', async () => {
  const game = await Game.start();
  const giveBack = withhold(game, 'ui/prefabs/message/');
  game.untilOpen('UILoginSDK');
  game.step(500);
  giveBack();
  if (game.views().includes('UINoticeText')) game.tap('NoticeTextView/confirmBtn');
  // Starting without an account is refused, and the refusal needs the message view that couldn't
  // be loaded earlier.
  game.type('LoginSDK/input', '');
  game.tap('LoginSDK/startNode');
  game.untilOpen('UIMessage');
  expect(game.text('Message')).not.toBe('');
});

test('of several login attempts only the last one counts, and none once the player is in', async () => {
  const game = await Game.start();
  const { web } = game.network;
  game.untilOpen('UILoginSDK');
  if (game.views().includes('UINoticeText')) game.tap('NoticeTextView/confirmBtn');
  const play = (account: string, delay: number) => {
    web.delay = delay;
    game.type('LoginSDK/input', account);
    game.tap('LoginSDK/startNode');
  };
  // The answers arrive in another order than the taps: Rose's after 50 ms, then the one after 3
  // seconds, then the one after 8. Only the attempt made last may count.
  play('Rsoe', 3000);
  play('Weed', 8000);
  play('Rose', 50);
  game.chooseServer();
  web.delay = 0;
  game.untilOpen('UILoginCreateRole');
  expect(game.modules.Config.SDKUserID).toBe('Rose');
  // Outlasts both slow answers, which must not disturb a player who is already in.
  game.step(20_000);
  expect(game.views()).toEqual(['UIMain', 'UILoginCreateRole', 'UIMessage', 'UIAnnounceMent']);
});

test('repeated taps still get the player in, however slow the connection is', async () => {
  const game = await Game.start();
  game.untilOpen('UILoginSDK');
  game.step(500);
  if (game.views().includes('UINoticeText')) game.tap('NoticeTextView/confirmBtn');
  listServers(game, [1, 1]);
  game.network.web.delay = 1500;
  const isIn = () => game.views().includes('UILoginSelectSrv');
  // Taps come every 1000 ms but an answer takes 1500, so each new tap finds the last one
  // unanswered. If every tap began the login afresh, no answer would ever count.
  for (let taps = 0; taps < 4 && !isIn(); taps++) {
    game.tap('LoginSDK/startNode');
    game.step(1000);
  }
  expect(isIn()).toBe(true);
});

test('the account view cannot be loaded', async () => {
  const game = await Game.start();
  game.untilOpen('UILauncher');
  const giveBack = withhold(game, 'ui/prefabs/login/');
  game.untilOpen('UITopNotify');
  giveBack();
  confirm(game);
  game.enter();
});

test.each([
  ['data tables', 'data/eData/'],
  ["plants' cell", 'ui/prefabs/plant/PlantItem'],
  ["goods' cell", 'ui/prefabs/shop/ShopSubItem'],
  ['red point', 'ui/prefabs/common/RedPoint'],
  ['loading view', 'ui/prefabs/load/'],
])('the %s cannot be loaded after the login', async (_, folder) => {
  const game = await Game.start();
  // Two open servers make the game stop and ask, which leaves a moment between the login and the
  // loading to withhold the files.
  listServers(game, [1, 1]);
  game.login();
  const giveBack = withhold(game, folder);
  game.chooseServer();
  game.untilOpen('UITopNotify');
  expect(dialog(game)).toMatch(/再次尝试|try again/);
  giveBack();
  confirm(game);
  game.untilOpen('UILoginCreateRole');
});

test('a connection that is lost together with the network is still reported', async () => {
  const game = await Game.start();
  const { sockets } = game.network;
  game.login();
  game.chooseServer();
  game.until('the login', () => game.views().includes('UILoad'));
  // Never given back: the views that report the loss have to be in memory by now.
  withhold(game, 'ui/prefabs/');
  // Set before the drop, so that no new connection can succeed in between.
  sockets.offline = true;
  sockets.connections.at(-1)?.drop();
  game.untilOpen('UIReconnection');
  game.untilOpen('UITopNotify');
});

test('a player known to the channel needs no account view; a refused login can be retried', async () => {
  const { log, warn, debug } = console;
  // Puts the console's methods back even if an expectation fails, so that nothing done to them
  // here reaches other tests.
  onTestFinished(() => void Object.assign(console, { log, warn, debug }));
  const game = await Game.start();
  const { ChannelSDKClr, Config } = game.modules;
  const signIn = () => {
    const data = { suc: true, sdkUserID: 'Rose' };
    ChannelSDKClr.onReceiveSDKJson({ action: 'Sdk_ON_AUTH_RESULT', data });
  };
  game.step(50);
  Config.HasSDK = true;
  game.untilOpen('UILoginTouch');
  expect(game.text('Launcher/tip')).toBe('正在登录账号…');
  // Refuses one login only; the second attempt reaches the real method.
  vi.spyOn(game.server.accounts, 'login').mockReturnValueOnce(null);
  signIn();
  game.untilOpen('UITopNotify');
  expect(game.views()).toContain('UILauncher');
  confirm(game);
  game.untilOpen('UILoginTouch');
  signIn();
  game.untilOpen('UIMain');
  expect(game.views()).not.toContain('UILauncher');
});

test('a refused account', async () => {
  const game = await Game.start();
  game.login('Weed');
  expect(game.text('Message')).toMatch(/账号已被封禁|locked/);
  game.untilOpen('UITopNotify');
  confirm(game);
  game.enter('Rose');
});

test('a closed server', async () => {
  const game = await Game.start();
  // With two servers open the player gets to choose, and so can pick the closed one.
  listServers(game, [1, 1, 0]);
  game.login();
  game.chooseServer('Glasshouse');
  game.untilOpen('UITopNotify');
  expect(dialog(game)).toMatch(/维护|Maintenance/);
  confirm(game);
  game.step(100);
  expect(game.client.host.restarts).toBe(1);
});

test.each<[string, (network: Network) => void]>([
  ['is down', ({ sockets }) => Object.assign(sockets, { offline: true })],
  ['never accepts the connection', ({ sockets }) => Object.assign(sockets, { latency: 1e9 })],
  ['does not answer the login', (network) => Object.assign(network, { carry() {} })],
])('a game server that %s', async (_, harm) => {
  const game = await Game.start();
  const { carry } = game.network;
  listServers(game, [1, 1]);
  game.login();
  // The login has already been answered, so the trouble hits only the game server.
  harm(game.network);
  game.chooseServer();
  game.until('a dialog', () => game.views().includes('UITopNotify'));
  expect(dialog(game)).toMatch(/检查您的网络|check your network/);
  // Undoes all three kinds of trouble, whichever was applied.
  Object.assign(game.network, { carry });
  Object.assign(game.network.sockets, { offline: false, latency: 0 });
  game.step(200);
  confirm(game);
  game.enter();
});

test('a dialog about the first connection closes when a later one lets the player in', async () => {
  const game = await Game.start();
  listServers(game, [1, 1]);
  game.login();
  game.network.sockets.flapping = 2;
  game.chooseServer();
  // Nothing here confirms a dialog, so one that is open has to close by itself.
  game.untilOpen('UILoginCreateRole');
  expect(game.views()).not.toContain('UITopNotify');
  expect(game.modules.Config.SrvName).toBe('Garden');
});

test('a connection lost while the game loads does not restart the loading', async () => {
  const game = await Game.start();
  const { uiManager, UIID } = game.modules;
  const loading = () => uiManager.getUI(UIID.UILoad);
  game.login();
  game.chooseServer();
  game.untilOpen('UILoad');
  const first = loading();
  game.network.sockets.connections.at(-1)?.drop();
  game.until('the main view', () => {
    // Runs at each check while waiting. The comparison is by identity, so a second loading view
    // fails the test even if it is gone again at the end.
    expect([first, null]).toContain(loading());
    return game.views().includes('UILoginCreateRole');
  });
});

test('a slow game server still lets the player in', async () => {
  const game = await Game.start();
  listServers(game, [1, 1]);
  game.login();
  game.network.sockets.latency = 5500;
  game.chooseServer();
  // The answers are so slow that a dialog opens before each of these views. Nobody confirms it;
  // the late answer has to close it.
  for (const view of ['UILoad', 'UIMain']) {
    game.untilOpen('UITopNotify');
    game.untilOpen(view);
    expect(game.views()).not.toContain('UITopNotify');
  }
});

test('a game server that stops answering after the login', async () => {
  const game = await Game.start();
  const { carry } = game.network;
  game.login();
  game.chooseServer();
  game.until('the login', () => game.views().includes('UILoad'));
  // The connection stays open but carries nothing, so the client can't notice a closed line and
  // has to notice the silence.
  game.network.carry = () => {};
  game.untilOpen('UITopNotify');
  expect(game.views()).toContain('UILoad');
  game.network.carry = carry;
  confirm(game);
  game.enter();
});

test('an account used on a second device leaves the first one', async () => {
  const first = await Game.enter('Rose');
  const second = await first.beside();
  second.enter('Rose');
  first.untilOpen('UITopNotify');
  expect(dialog(first)).toMatch(/重复登录|somewhere else/);
  // Time enough for the first device to reconnect by itself, which would throw out the second one.
  first.step(10_000);
  second.step(1000);
  expect(second.player.connection).toBeTruthy();
  confirm(first);
  first.enter('Violet', 'Violet');
  expect([first.player.name, second.player.name]).toEqual(['Violet', 'Rosemary']);
});

// `notOpenMain` answers true on the direct way in and false after a battle. A battle that closes
// without having had a map counts as over, so the main view opens; once its map has been set up,
// the same closing event leaves the view shut.
test.each<[string, object, string[], boolean]>([
  ['and its battle ends at once', { notOpenMain }, ['battle_web_socket_closed'], true],
  [
    'and its battle continues',
    { notOpenMain },
    ['battle_map_init', 'battle_web_socket_closed'],
    false,
  ],
])('a tutorial keeps the main view closed %s', async (_, tutorial, events, opens) => {
  const game = await Game.start();
  const { EventMgr, GuideManager, assetsMgr } = game.modules;
  // Replaced before the login, so that it is in place when the way in asks for it.
  Object.assign(GuideManager.getInstance().wayIn, tutorial);
  assetsMgr.readyInFight = true;
  game.login();
  game.chooseServer();
  game.step(5000);
  expect(game.views()).not.toContain('UIMain');
  for (const name of events) EventMgr.emit(event(name));
  game.step(500);
  expect(game.views().includes('UIMain')).toBe(opens);
});
