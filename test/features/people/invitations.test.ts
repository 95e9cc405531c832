/*
 * Starts the client as a mini game on the WeChat platform and checks what depends on it:
 * invitations through shared cards, the collection reward and the ranking of platform friends. The
 * query given at the start carries the inviter's number, and a restarted game keeps its stored
 * values. The tests claim rewards twice to show that the second attempt brings nothing.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { sendRecord } from '../../../server/profile';
import { Game } from '../../game/Game';
import type { MiniGame } from '../../game/miniGame';

async function enter(start: Promise<Game>, name: string): Promise<Game> {
  const game = await start;
  game.comeIn(name);
  game.passGreeting();
  game.step(500);
  // The platform answers with a promise.
  await new Promise((resolve) => setImmediate(resolve));
  game.step(500);
  return game;
}

const on = (player: string, query?: object): MiniGame => ({ name: 'wechat', player, query });

test("a friend who comes through a player's card earns a reward, once", async () => {
  const rose = await enter(Game.startOn(on('Rose')), 'Rosemary');
  rose.tapText('邀请');
  rose.untilOpen('UIInviteFriend');
  rose.tapText('邀请好友');
  const [card] = rose.runtime.requests('shareAppMessage');
  expect(card).toMatchObject({ title: expect.any(String), query: `inviteID=${rose.player.id}` });

  // Violet starts with exactly the query that Rosemary's card carries, so the test covers both
  // writing and reading it.
  const query = Object.fromEntries(new URLSearchParams(String(card?.query)));
  await enter(rose.beside(on('Violet', query)), 'Violet');
  // Players who have played before earn nobody anything.
  await enter(rose.beside(on('Violet', query)), 'Violet');
  rose.step(100);
  expect(rose.words(rose.find('InviteFriend'))).toEqual(expect.arrayContaining(['1/1', '1/3']));

  const { diamond } = rose.player.assets;
  // With this delay the second tap comes before the answer to the first, so the server may get two
  // claims and must pay 20 just once.
  rose.network.sockets.latency = 800;
  rose.tapText('领取');
  rose.tapText('领取');
  rose.step(3000);
  expect(rose.player.assets.diamond).toBe(diamond + 20);
  expect(rose.views()).not.toContain('UIPushGain');
  expect(rose.words(rose.find('InviteFriend'))).not.toContain('领取');
});

// The last column says whether the client reports the inviter to the server at all. A plain number
// such as 77 is sent and earns nothing there; 30 nines exceed the 20 digits of the largest 64-bit
// number and are held back.
test.each([
  ['the player themselves', '10000001', true],
  ['nobody', '77', true],
  ['no number', '10000001&x', false],
  ['more than 64 bits', '9'.repeat(30), false],
])('an address that names %s as the inviter earns nothing', async (_, inviteID, isSent) => {
  const game = await Game.startOn(on('Rose', { inviteID }));
  const { network } = game;
  const sent: string[] = [];
  // Set before the player enters, as the report goes out on the way in. Messages must still be
  // delivered, or the login would stall.
  network.carry = (deliver, _socket, message) => {
    sent.push(message);
    deliver();
  };
  await enter(Promise.resolve(game), 'Rosemary');
  expect(sent.includes('CS11311')).toBe(isSent);
  game.modules.gameConsole.open('UIInviteFriend');
  game.untilOpen('UIInviteFriend');
  expect(game.words(game.find('InviteFriend'))).toContain('0/1');
});

test('the collection reward is available after its window was read, once', async () => {
  const first = await enter(Game.startOn(on('Rose')), 'Rosemary');
  const open = (game: Game) => {
    game.modules.gameConsole.open('UICollectGift');
    game.untilOpen('UICollectGift');
  };
  const claim = (game: Game) => {
    open(game);
    game.tapText('领取奖励');
    game.step(500);
  };
  // One second is too short to count as read and stores nothing; after five seconds the mark is
  // there.
  for (const [seconds, known] of [
    [1, null],
    [5, 'true'],
  ] as const) {
    open(first);
    first.step(seconds * 1000);
    first.modules.uiManager.close(first.modules.UIID.UICollectGift);
    expect(first.store.getItem('collect_time')).toBe(known);
  }
  // Not before the next visit.
  claim(first);
  expect(first.views()).toContain('UICollectGift');

  const next = await enter(first.restart(), 'Rosemary');
  const { diamond } = next.player.assets;
  claim(next);
  claim(next);
  // The balance was read before both claims, so 20 means that the second one was refused.
  expect(next.player.assets.diamond).toBe(diamond + 20);
  expect(next.views()).toContain('UICollectGift');
});

test("the ranking of the platform's friends is back after switching tabs", async () => {
  const game = await enter(Game.startOn(on('Rose')), 'Rosemary');
  gain(game.player, { score: 700 });
  sendRecord(game.player);
  game.untilOpen('UIMilestone');
  game.passMilestone();
  const { OpenDataView, Sprite } = await import('../../../engine');
  // The view counts as drawn once its sprite has a frame; a missing view gives false instead of an
  // error.
  const isDrawn = () => {
    const [view] = game.find('FriendRealMain').getComponentsInChildren(OpenDataView);
    return !!view?.getComponent(Sprite)?.frame;
  };
  const goTo = (tab: string) => {
    game.tap(tab);
    game.step(1500);
    if (game.views().includes('UIScopeNotify')) game.tap('Notify/cancelBtn');
    game.step(1000);
  };
  goTo('Main/ui_friend');
  expect(isDrawn()).toBe(true);
  for (const place of [1, 3]) goTo(`FriendMainEntry/tabs/${place}`);
  expect(isDrawn()).toBe(true);
});
