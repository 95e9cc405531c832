/*
 * Checks the promotion of other games on oppo, from the first request to the service to the jump
 * into another game. The client asks init during the login and getBox for the games below a
 * result, so enter sets unusual replies before it logs in. Calls to the service are filtered from
 * the network log without being removed, so their counts cover the whole test. Malformed answers
 * must cost no more than the advertisement itself. The last tests cover the drawer and the signed
 * text on their own.
 */
import { expect, test } from 'vitest';
import { signedText } from '../../src/proto/signedText';
import { Game } from '../game/Game';
import { slowDown } from '../game/withhold';

const SERVICE = 'http://localhost:8080/promo/';
const ICONS = 'https://icons.garden/';

/**
 * Taken from the signature of reply, so it also allows failures and status codes, not just texts.
 */
type Reply = Parameters<Game['network']['web']['reply']>[1];

/** On the platform whose games refer players to each other, with unusual answers if given. */
async function enter(replies: Readonly<Record<string, Reply>> = {}): Promise<Game> {
  const game = await Game.startOn({ name: 'oppo', query: { a: 1, b: 'x' } });
  // Must happen between the start and the login, since init is asked on the way in.
  for (const [operation, reply] of Object.entries(replies)) {
    game.network.web.reply(SERVICE + operation, reply);
  }
  game.comeIn();
  game.passGreeting();
  return game;
}

function openResult(game: Game): void {
  // The window is opened directly, without a battle. The three seconds leave time for the box to
  // be fetched and drawn.
  game.modules.gameConsole.open('UIResultPVP', [null]);
  game.untilOpen('UIResultPVP');
  game.step(3000);
}

/** The texts below a result, where the box's games are. */
function showResult(game: Game): string[] {
  openResult(game);
  return game.words(game.find('PVPResult/stage/XYXLoop'));
}

/**
 * Compares the whole address, so a call to another host or operation isn't counted. The log is
 * left as it is.
 */
const requests = (game: Game, operation: string) =>
  game.network.web.calls
    .filter(({ address }) => address === SERVICE + operation)
    .map(({ body }) => JSON.parse(body ?? ''));

test('a game in the box is one tap away; two quick taps count as one jump for the service', async () => {
  const game = await enter();
  expect(requests(game, 'init')).toEqual([
    expect.objectContaining({ gid: 'garden', query: '?a=1&b=x', uid: 'null', v: '1.2.0' }),
  ]);
  expect(showResult(game)).toEqual(expect.arrayContaining(['好友热玩', 'Frog Pond', 'Seed Swap']));
  const answers = game.runtime.answers;
  // Both taps reach the platform, as the two equal jumps below show, but the service hears of only
  // one.
  game.tapText('Frog Pond');
  game.tapText('Frog Pond');
  game.step(3000);
  // From here on jumps fail. The service is still told, with fail set to the text 'true'.
  answers.navigateToMiniGame = { fail: 'not installed' };
  game.tapText('Seed Swap');
  game.step(100);
  // Read after the start, because the service assigns it. The first request had none yet and sent
  // the text 'null'.
  const uid = game.store.getItem('promo_uid');
  // The path carries the place in the box as po: 0 for the first game and 1 for the second.
  const first = { pkgName: 'garden.pond', path: `?mid=pond&bid=result&uid=${uid}&po=0` };
  expect(game.runtime.requests('navigateToMiniGame')).toMatchObject([
    first,
    first,
    { pkgName: 'garden.seeds', path: `?mid=seeds&bid=result&uid=${uid}&po=1` },
  ]);
  expect(requests(game, 'navTo')).toMatchObject([
    { gid: 'garden', uid, bid: 'result', mid: 'pond' },
    { mid: 'seeds', fail: 'true' },
  ]);
});

test('the service is told which game is asking, even if its file arrives late', async () => {
  const game = await Game.startOn({ name: 'oppo' });
  // The platform's file comes three seconds late, yet the request must not go out without the
  // game's gid.
  slowDown(game, 'platform/', 3000);
  game.comeIn();
  expect(requests(game, 'init')).toMatchObject([{ gid: 'garden' }]);
});

test('nothing is advertised in other apps and browsers', async () => {
  for (const game of [await Game.enter(), await Game.startOn({ name: 'vivo' })]) {
    // One of the two games has already been entered, the other still waits at the login.
    if (!game.views().includes('UIMain')) game.comeIn();
    openResult(game);
    expect(() => game.find('PVPResult/stage/XYXLoop')).toThrow();
    expect(requests(game, 'init')).toEqual([]);
  }
});

const init = { re: 0, uid: 'u1', iconPre: ICONS, midArr: ['pond'] };
const answers = (reply: unknown) => JSON.stringify(reply);
/** Throws when converted to a string. */
const textless = { toString: null, valueOf: null };
/**
 * A valid start combined with a chosen list of groups, so that a case can only fail because of its
 * games.
 */
const box = (...items: unknown[]) => ({
  init: answers(init),
  getBox: answers({ re: 0, arr: items }),
});

// Each row gives a name, the replies that differ from normal and the games still shown. Bad
// entries are dropped one by one where the rest is usable: of five games, the four malformed ones
// vanish and Pond stays. A wrong type in re, such as '0' for 0, rejects the whole answer.
test.each<[string, Readonly<Record<string, Reply>>, string[]]>([
  ['no answer', { init: { failure: 'error' } }, []],
  ['an error', { init: { status: 500, body: 'Sorry' } }, []],
  ['no JSON', { init: '<html>', getBox: '{' }, []],
  ['null', { init: 'null' }, []],
  ['a refusal that looks like a success', { init: answers({ ...init, re: '0' }) }, []],
  [
    'other types',
    { init: answers({ ...init, midArr: 7, vArr: {}, navGap: 'x' }), getBox: '[]' },
    [],
  ],
  ["a result that isn't text", { init: answers({ re: textless }) }, []],
  [
    'objects instead of texts',
    {
      init: answers({ ...init, midArr: [textless, 'pond'], vArr: [1, textless] }),
      getBox: answers({ re: 0, arr: [[textless, 'pond@garden.pond@Pond']] }),
    },
    ['Pond'],
  ],
  [
    'code instead of addresses',
    { init: answers({ ...init, iconPre: 'javascript:alert(1)//' }) },
    [],
  ],
  ['malformed groups', box(7, null, { a: 1 }, 'pond@garden.pond@Pond'), []],
  [
    'malformed games',
    box([
      'pond@https://evil.example@Evil',
      'pond@../../other@Evil',
      '<b>@garden.x@Evil',
      null,
      'pond@garden.pond@Pond@2@hot',
    ]),
    ['Pond'],
  ],
  ['far too many games', box(Array(50_000).fill('pond@garden.pond@Pond')), Array(5).fill('Pond')],
])('the service answers with %s', async (_, replies, shown) => {
  const game = await enter(replies);
  // Headings aren't games, so they are taken out before the comparison.
  const words = showResult(game).filter((word) => !['好友热玩', '精品推荐'].includes(word));
  // Only the first five words are compared; for the 50,000 games this shows that the list appears
  // at all and the game still responds.
  expect(words.slice(0, 5)).toEqual(shown);
  // Not showing a game isn't enough: nothing may be fetched from its address either.
  expect(game.network.web.calls.filter(({ address }) => address.includes('evil'))).toEqual([]);
});

test('the service can redirect the client, but only to encrypted addresses', async () => {
  const hosts = ['http://evil.example/', 'https://new.garden/'];
  const stored: (string | null)[] = [];
  for (const promoHost of hosts) {
    const game = await enter({ init: answers({ ...init, promoHost }) });
    stored.push(game.store.getItem('promo_promoHost'));
    // A device that was misled earlier.
    game.store.setItem('promo_promoHost', promoHost);
    const next = await game.restart();
    next.comeIn();
    const asked = next.network.web.calls.map(({ address }) => address);
    // Only the https host may be asked for init after the restart.
    expect(asked.includes(`${promoHost}init`)).toBe(promoHost === hosts[1]);
  }
  expect(stored).toEqual([null, hosts[1]]);
});

test('a late answer has no effect', async () => {
  const game = await enter();
  // Slower than the three seconds in openResult, so the window is closed while the request is
  // still running. The answer then finds its window gone and must not disturb the main screen.
  game.network.web.delay = 5000;
  showResult(game);
  game.modules.uiManager.close(game.modules.UIID.UIResultPVP);
  game.step(10_000);
  expect(game.views()).toContain('UIMain');
});

test('a drawer slides to the side it opens from, and is outside while closed', async () => {
  const game = await enter();
  // Imported here rather than at the top, so that these are the modules of the game already
  // running.
  const { Node, canvas } = await import('../../engine');
  const { DrawerOpenType, XYXDrawer } = await import('../../src/features/people/xyx/XYXDrawer');
  const [node, moveNode] = [new Node(), new Node()];
  const [openStateNode, closeStateNode] = [new Node(), new Node()];
  for (const child of [moveNode, openStateNode, closeStateNode]) node.addChild(child);
  moveNode.setSize(200, 100);
  const drawer = node.addComponent(XYXDrawer);
  Object.assign(drawer, { moveNode, openStateNode, closeStateNode, offsetX: 5, offsetY: 7 });
  // Closed before it joins the scene, so it has to start outside without sliding there.
  drawer.isClose = true;
  canvas.addChild(node);
  game.step(1000);
  const place = () => [moveNode.x, moveNode.y];
  // Closed, the drawer sits its own width to the left of its open place: 5 - 200 = -195.
  expect(place()).toEqual([-195, 0]);
  drawer.isClose = false;
  // After 100 ms it is on its way; after 600 ms it rests at x = 5, and the nodes for open and
  // closed have changed over.
  game.step(100);
  expect(moveNode.x).toBeGreaterThan(-195);
  game.step(500);
  expect([place(), openStateNode.active, closeStateNode.active]).toEqual([[5, 0], true, false]);
  drawer.isClose = true;
  drawer.openType = DrawerOpenType.BOTTOM_TO_TOP;
  // Changing the direction of a closed drawer moves it at once, now by its height: 7 - 100 = -93.
  expect(place()[1]).toBe(-93);
  drawer.moveSec = 0;
  drawer.isClose = false;
  game.step(1000);
  expect(place()[1]).toBe(-93);
});

// Keys are sorted at each level and followed by their values, with nothing in between; list
// entries use their index as key. Then come the number and the salt, so { v: '1', bid: 'b' }
// becomes bid b v 1 7 salt.
test.each([
  [{ v: '1', bid: 'b' }, 'bidbv17salt'],
  [{ p: { b: 2, a: 1 }, q: true }, 'pa1b2qtrue7salt'],
  [{ list: ['x', 'y'] }, 'list0x1y7salt'],
])('%j is signed as %s', (body, text) => {
  expect(signedText(body, 7, 'salt')).toBe(text);
});
