/*
 * Takes away the connection, the network or some files at awkward moments of a running game, and
 * checks that the player gets back to a complete game, mostly without meeting a dialog. Nearly all
 * tests share the game that is entered anew before each of them, and the others start one of their
 * own. A typical test drops the newest connection, lets manual time pass, and waits until the main
 * view is there and the server has a connection for the player again.
 */
import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../server/assets';
import { sendMail } from '../../server/features/main/email';
import { openBox } from '../../server/openBox';
import { leaveResult, untilIn } from './fighting';
import { Game } from './Game';
import { withhold } from './withhold';

let game: Game;

beforeEach(async () => {
  // The first call gets undefined, each later one the game of the test before.
  game = await Game.enterAnew(game);
});

const drop = () => game.network.sockets.connections.at(-1)?.drop();
/** Nothing covers the main view, and the server receives the player's requests. */
const isSound = () =>
  game.views().join().startsWith('UIMain,UIMessage') && !!game.player.connection;

/** The player returns to the game, without any dialog. */
function comeBack(): void {
  game.show();
  // Views are collected at every check during the wait, because a dialog that opens and closes
  // again before the line is back would escape a single look at the end.
  const seen = new Set<string>();
  game.until('the line', () => {
    for (const view of game.views()) seen.add(view);
    return isSound();
  });
  expect([...seen]).not.toContain('UITopNotify');
}

test.each([300, 8000, 120_000])(
  'a connection lost %i ms before the player returns is restored',
  (ms) => {
    // Hiding comes first, so the loss and the whole wait fall into the player's absence.
    game.hide();
    drop();
    game.step(ms);
    comeBack();
  },
);

test('whenever the player leaves while the connection is being restored, it is back later', () => {
  const { sockets } = game.network;
  sockets.latency = 100;
  // Twelve departures, from 0 to 550 ms after the loss. With a latency of 100 ms they fall into
  // different stages of the reconnection.
  for (let ms = 0; ms < 600; ms += 50) {
    drop();
    game.step(ms);
    game.hide();
    game.step(10_000);
    comeBack();
  }
  sockets.latency = 0;
});

test('if the server closes the first new connection at once, no dialog remains over the game', () => {
  game.network.sockets.flapping = 1;
  drop();
  game.step(50);
  comeBack();
  // Ten more seconds give a late dialog or another loss the time to show up.
  game.step(10_000);
  expect(isSound()).toBe(true);
});

test('without a network, all attempts wait for the player', () => {
  const { sockets } = game.network;
  game.hide();
  // The network has to be gone before the drop, or the client could reconnect at once.
  sockets.offline = true;
  drop();
  // A minute passes while the game is hidden. Attempts used up in that time would end in the
  // dialog that comeBack forbids.
  game.step(60_000);
  sockets.offline = false;
  comeBack();
});

test('the dialog about a lost connection closes when the connection is restored behind it', () => {
  const { sockets } = game.network;
  // The answer to the login comes after the limit.
  sockets.latency = 2600;
  drop();
  // The dialog must have opened before the wait for the line starts. No tap confirms it, so only
  // the restored connection can remove it.
  game.untilOpen('UITopNotify');
  game.until('the line', isSound);
  sockets.latency = 0;
  game.step(3000);
});

test('when the network returns, so does the connection, even after all attempts have been made', () => {
  const { EngineEvent, engineEvents } = game.modules;
  const { sockets } = game.network;
  sockets.offline = true;
  drop();
  game.untilOpen('UITopNotify');
  game.step(10_000);
  // The network must work before the event is emitted, since a listener may try to connect
  // immediately.
  sockets.offline = false;
  engineEvents.emit(EngineEvent.ONLINE);
  game.until('the line', isSound);
});

test('whatever arrived while the connection was down is there afterwards', () => {
  const { EmailModel } = game.modules;
  drop();
  // Sent while there is no line, so the client can learn of it only through the next connection.
  sendMail(game.player, { subject: 'Rain', content: '' });
  game.until('the line', isSound);
  game.step(100);
  expect([...EmailModel.emailDate.values()].map(({ subject }) => subject)).toContain('Rain');
});

test('a video whose claim was lost with a dead connection still brings its reward, once', () => {
  const { AdController } = game.modules;
  const { network, player } = game;
  const { carry } = network;
  player.assets.co_times = 0;
  network.carry = (deliver, _socket, message) => {
    // Only the claim disappears. All other messages pass, so the line seems alive to the client.
    if (message !== 'CS10606') deliver();
  };
  AdController.watchVideo(1);
  game.step(12_000);
  network.carry = carry;
  // After the first loss the claim has to get through and raise the count from 0 to 1. After the
  // second it must stay at 1, which shows that the claim isn't paid again.
  for (let times = 0; times < 2; times++) {
    drop();
    game.until('the line', isSound);
    game.step(1000);
    expect(player.assets.co_times).toBe(1);
  }
});

test("a box's contents are shown once, even if the connection breaks as it opens", () => {
  const { RoleModel, UIID, uiManager } = game.modules;
  const { sockets } = game.network;
  // With a latency of 100 ms, the box hasn't reached the client after 50 ms but is open after 500
  // ms. The unseen box must appear after the reconnection, and the seen one must not come back.
  for (const isSeen of [false, true]) {
    sockets.latency = 100;
    openBox(game.player, 1005);
    game.step(isSeen ? 500 : 50);
    expect(uiManager.isOpen(UIID.UIBoxGain)).toBe(isSeen);
    uiManager.close(UIID.UIBoxGain);
    // In the unseen case the client still has the amount from before the box, so the server's
    // later amount minus this one is what the box contained.
    const { gold } = RoleModel.asset;
    drop();
    sockets.latency = 0;
    // This waits for the server's side only, because an unseen box will cover the main view and
    // isSound might not come true.
    game.until('the line', () => !!game.player.connection);
    game.step(1000);
    expect(uiManager.isOpen(UIID.UIBoxGain)).toBe(!isSeen);
    if (isSeen) continue;
    game.tap('BoxGain');
    game.step(3000);
    const gained = game.player.assets.gold - gold;
    expect(game.words(game.find('BoxGain/assetGains'))).toEqual([`${gained}`]);
    uiManager.close(UIID.UIBoxGain);
  }
});

test('the clock is right again after the device has slept', () => {
  const { ServerTime } = game.modules;
  game.hide();
  // The device's own time stands still.
  game.pass(60_000);
  game.show();
  game.step(100);
  // A precision of -1 allows a difference of less than 5 seconds, far below the 60 that the device
  // slept through.
  expect(ServerTime.nowInt).toBeCloseTo(game.server.seconds, -1);
});

test('a player who leaves during startup returns without meeting a dialog', () => {
  // Ten starts, with the player leaving 0 to 900 ms after choosing the server.
  for (let ms = 0; ms < 1000; ms += 100) {
    game.beginAnew();
    game.network.sockets.latency = 100;
    game.untilOpen('UITopNotify');
    game.tap('Notify/confirmBtn');
    game.login();
    game.chooseServer();
    game.step(ms);
    game.hide();
    game.step(30_000);
    game.show();
    // Collecting begins only here, because the dialog confirmed above is an expected part of the
    // start.
    const seen = new Set<string>();
    game.until('the main view', () => {
      for (const view of game.views()) seen.add(view);
      return seen.has('UILoginCreateRole');
    });
    game.step(15_000);
    expect([...seen, ...game.views()]).not.toContain('UITopNotify');
  }
});

test('a view whose files never arrive does not block other views', async () => {
  const game = await Game.enter();
  const { UIID, uiManager } = game.modules;
  // The infinite delay means that opening this view never finishes, while the reconnection view
  // and the dialog must still appear.
  game.client.assets.delays['ui/prefabs/email/EmailView'] = Number.POSITIVE_INFINITY;
  uiManager.open(UIID.UIEmail);
  game.step(100);
  game.network.sockets.offline = true;
  game.network.sockets.connections.at(-1)?.drop();
  game.until('the reconnection', () => game.views().includes('UIReconnection'));
  game.untilOpen('UITopNotify');
});

test('a list that once lost its rows is complete when opened again', () => {
  const { UIID, uiManager } = game.modules;
  sendMail(game.player, { subject: 'Rain', content: '' });
  const giveBack = withhold(game, 'ui/prefabs/email/EmailItem');
  uiManager.open(UIID.UIEmail);
  game.step(1000);
  expect(game.text('Canvas/Message')).toContain('网络不稳定');
  giveBack();
  // The second opening has to load the missing rows again and must not reuse the incomplete list.
  uiManager.open(UIID.UIEmail);
  game.untilOpen('UIEmail');
  expect(game.words(game.find('EmailView'))).toContain('Rain');
  uiManager.close(UIID.UIEmail);
});

test('a page whose files are missing for a while becomes complete, and a closed mode stays closed', async () => {
  const game = await Game.start();
  game.untilOpen('UILoginSDK');
  const lost = [
    ...['main/MainItem', 'fightBox/', 'fightMain/ModeLock', 'fightMain/IntegraldNode'],
    ...['plant/PlantExpItem', 'plant/PlantSkinItem', 'friend/FriendSelf', 'chat/ChatMainItem'],
  ];
  const giveBack = lost.map((part) => withhold(game, `ui/prefabs/${part}`));
  game.arrive();
  game.passGreeting();
  game.tap('FightMain/teamNode');
  // Even without the files of its lock, the mode must refuse the tap: a message appears, and a
  // second later there is still no match view.
  expect(game.text('Canvas/Message')).toContain('协同');
  game.step(1000);
  expect(game.views()).not.toContain('UIFightMatchView');
  gain(game.player, { score: 500 });
  game.step(1000);
  // Opens the friends page while its parts are still withheld, so it too has to be completed
  // afterwards.
  game.tapText('好友');
  for (const give of giveBack) give();
  game.step(6000);
  const page = game.find('FightMain');
  for (const part of ['ModeLock', 'IntegraldNode', 'FightBox']) {
    expect(page.find(part), part).toBeTruthy();
  }
  for (const part of ['PlantItem', 'FriendSelf', 'ChatMainItem']) {
    expect(game.find('Main').find(part), part).toBeTruthy();
  }
});

test('players who were called away from a battle for some minutes find its result', () => {
  game.tap('FightMain/fightNode/startBtn');
  untilIn(game);
  game.hide();
  // A battle has a connection of its own, so dropping only the newest would leave the other one
  // alive.
  for (const line of game.network.sockets.connections) line.drop();
  game.step(300_000);
  game.show();
  game.untilOpen('UIResultPVP');
  leaveResult(game);
});
