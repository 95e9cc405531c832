/*
 * Checks what is put before the player as news: the notice at the start, answers to requests that
 * lost their connection, scrolling announcements and texts that the server names by key. The
 * notice tests restart the game again and again, and what was postponed is remembered in the store
 * between the starts. Each restart gives a new Game, so a test has to go on with the one it gets
 * back. Clock and frames are moved by hand.
 */
import { expect, test } from 'vitest';
import { type Mode, searched } from '../../../server/battle/modes';
import { UpgradeEvent } from '../../../src/core/UpgradeEvent';
import { NoticeEvent } from '../../../src/features/main/notice/NoticeEvent';
import { MatchType } from '../../../src/proto/codes';
import { SC11301, SC11302 } from '../../../src/proto/ProtoMessages';
import { battleOf, enterMode, leaveResult, resultOf } from '../../game/fighting';
import { Game } from '../../game/Game';
import { slowDown } from '../../game/withhold';

const DAY = 86_400_000;

/** Opens the game again after this many days, and returns whether the notice shows. */
async function later(game: Game, days: number): Promise<[Game, boolean]> {
  // The days pass before the restart, so the new start already sees the later time. Zero is a
  // plain restart, and fractions are allowed. The half second after the login view gives the
  // notice time to open.
  game.pass(days * DAY);
  const next = await game.restart();
  next.untilOpen('UILoginSDK');
  next.step(500);
  return [next, next.views().includes('UINoticeText')];
}

test('the notice shows at each start, unless postponed for seven days, and always when it is new', async () => {
  let game = await Game.start();
  let shown = false;
  game.untilOpen('UINoticeText');
  // The Chinese greeting has to be there and the English one nowhere. The s flag lets the dot
  // cross line breaks, so the whole text is searched.
  expect(game.text('NoticeTextView/richText')).toMatch(/^(?!.*Welcome).*欢迎/s);
  game.tap('NoticeTextView/confirmBtn');
  [game, shown] = await later(game, 0);
  expect(shown).toBe(true);

  // With the toggle set, confirming postpones the notice: it is hidden after 6.9 days and back
  // after 7.1. Confirming without it, as above, postpones nothing.
  game.tap('NoticeTextView/toggle');
  game.tap('NoticeTextView/confirmBtn');
  [game, shown] = await later(game, 6.9);
  expect(shown).toBe(false);
  [game, shown] = await later(game, 0.2);
  expect(shown).toBe(true);

  game.tap('NoticeTextView/toggle');
  game.tap('NoticeTextView/closeNode');
  // Only one of the seven days passes, so it is the different version that brings the notice back.
  game.store.setItem('INNER_NOTICE_VER', 'an older one');
  [game, shown] = await later(game, 1);
  expect(shown).toBe(true);

  // Requested again in the same session, as after a change of language.
  const { Config, EventMgr } = game.modules;
  game.tap('NoticeTextView/toggle');
  game.tap('NoticeTextView/closeNode');
  EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
  game.step(500);
  expect(game.views()).not.toContain('UINoticeText');

  Config.innerNoticeURL = '';
  EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
  game.step(500);
  expect(game.views()).not.toContain('UINoticeText');
});

test('on a first visit there is no notice; players who have fought get it at the next start', async () => {
  let game = await Game.start();
  // Without this stored time the next start counts as a first visit.
  game.store.removeItem('INNER_NOTICE_TIME');
  game = await game.restart();
  game.enter('Rose', 'Rosemary');
  // Another window, requested just before a battle and loading slowly.
  slowDown(game, 'ui/prefabs/notice/', 2000);
  game.modules.uiManager.open(game.modules.UIID.UIUpdateNotification);
  enterMode(game, searched.get(MatchType.BATTLE_TYPE_AGAINST) as Mode);
  // Longer than the delay of the window's files, so it would be visible by now if the battle
  // didn't keep it away.
  game.step(2500);
  // Both words are needed, as "Notification" doesn't contain "Notice".
  const isNews = (view: string) => /Notice|Notification/.test(view);
  expect(game.views().filter(isNews)).toEqual([]);
  battleOf(game).winners = [];
  game.until('the result', () => resultOf(game) !== undefined);
  leaveResult(game);
  // Even an explicit request after the battle opens nothing in this session. Only the restart
  // below does.
  game.modules.EventMgr.emit(NoticeEvent.OPEN_NOTICE);
  game.step(3000);
  expect(game.views().filter(isNews)).toEqual([]);
  expect((await later(game, 0))[1]).toBe(true);
});

test.each([
  ['fight records', 'CS10900', 'UIFightRecord'],
  ['the report of a player', 'CS10901', 'UINotify'],
])('%s: requested just as the connection breaks, answered on the next one', async (...args) => {
  const [, request, view] = args;
  const game = await Game.enter();
  const { carry } = game.network;
  // Lets other messages through and loses the first matching one together with its line. The
  // original function is put back before the drop, so the request can pass when it is sent again
  // on the next connection.
  game.network.carry = (deliver, line, message) => {
    if (message !== request) return deliver();
    game.network.carry = carry;
    line.drop();
  };
  const { NoticeController } = game.modules;
  if (request === 'CS10900') NoticeController.send10900();
  else NoticeController.send10901(game.player.id);
  game.untilOpen(view);
});

test('an announcement scrolls across the screen', async () => {
  const game = await Game.enter();
  const { SC12012 } = game.modules;
  const bar = () => game.find('AnnounceMent/bar');
  game.player.send(SC12012.of({ msg: 'Rain in the evening' }));
  game.step(1000);
  expect([game.text('AnnounceMentLabel'), bar().live, bar().opacity]).toEqual([
    'Rain in the evening',
    true,
    255,
  ]);
  const { x } = game.find('AnnounceMentItem');
  game.step(1000);
  // The text moves 210 to the left in a second. A precision of -1 accepts a difference of less
  // than 5.
  expect(game.find('AnnounceMentItem').x).toBeCloseTo(x - 210, -1);
  game.player.send(SC12012.of({ msg: 'Sun in the morning' }));
  game.step(100);
  expect(game.text('AnnounceMentLabel')).toBe('Sun in the morning');
  // The second text replaces the first at once and starts from the right edge again.
  expect(game.find('AnnounceMentItem').x).toBeGreaterThan(700);
  // At 210 a second this is 1470, enough to leave the screen, after which the bar fades out.
  game.step(7000);
  expect([game.find('AnnounceMentItem').active, bar().opacity]).toEqual([false, 0]);
});

test('the server sends the key of a text with its values, to be shown briefly or confirmed', async () => {
  const game = await Game.enter();
  // Only the code and the value travel; the rest of the sentence is added by the client. One
  // message type shows it briefly, the other opens a window.
  const words = { code: 1062, args: [{ arg: 'Rain' }] };
  game.player.send(SC11301.of(words));
  game.step(100);
  expect(game.text('Message')).toBe('Rain不足');
  game.player.send(SC11302.of(words));
  game.untilOpen('UINotify');
  expect(game.text('Notify/desc')).toBe('Rain不足');
});
