import { expect, test } from 'vitest';
import { event } from '../../../engine';
import { type Mode, searched } from '../../../server/battle/modes';
import { UpgradeEvent } from '../../../src/core/UpgradeEvent';
import { MatchType } from '../../../src/proto/codes';
import { SC11301, SC11302 } from '../../../src/proto/ProtoMessages';
import { battleOf, enterMode, leaveResult, resultOf } from '../../game/fighting';
import { Game } from '../../game/Game';

const DAY = 86_400_000;

/** Opens the game again after so many days, and tells whether the notice shows. */
async function later(game: Game, days: number): Promise<[Game, boolean]> {
  game.pass(days * DAY);
  const next = await game.restart();
  next.untilOpen('UILoginSDK');
  next.step(500);
  return [next, next.views().includes('UINoticeText')];
}

test('the notice comes at each start, for seven days not if the player wants that, but always when it is new', async () => {
  let game = await Game.start();
  let shown = false;
  game.untilOpen('UINoticeText');
  expect(game.text('NoticeTextView/richText')).toContain('Welcome');
  game.tap('NoticeTextView/confirmBtn');
  [game, shown] = await later(game, 0);
  expect(shown).toBe(true);

  game.tap('NoticeTextView/toggle');
  game.tap('NoticeTextView/confirmBtn');
  [game, shown] = await later(game, 6.9);
  expect(shown).toBe(false);
  [game, shown] = await later(game, 0.2);
  expect(shown).toBe(true);

  game.tap('NoticeTextView/toggle');
  game.tap('NoticeTextView/closeNode');
  game.store.setItem('INNER_NOTICE_VER', 'an older one');
  [game, shown] = await later(game, 1);
  expect(shown).toBe(true);

  // As a change of the language does.
  const { Config, EventMgr } = game.modules;
  game.tap('NoticeTextView/toggle');
  game.tap('NoticeTextView/closeNode');
  EventMgr.emit(event('OPEN_NOTICE'));
  game.step(500);
  expect(game.views()).not.toContain('UINoticeText');

  Config.innerNoticeURL = '';
  EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
  game.step(500);
  expect(game.views()).not.toContain('UINoticeText');
});

test('on a first visit the notice waits until after the first battle', async () => {
  let game = await Game.start();
  game.store.removeItem('INNER_NOTICE_TIME');
  game = await game.restart();
  game.untilOpen('UILoginSDK');
  game.step(1000);
  expect(game.views()).not.toContain('UINoticeText');
  game.enter('Rose', 'Rosemary');
  enterMode(game, searched.get(MatchType.BATTLE_TYPE_AGAINST) as Mode);
  game.step(500);
  battleOf(game).winners = [];
  game.until('the result', () => resultOf(game) !== undefined);
  leaveResult(game);
  game.untilOpen('UINoticeText');
  expect(game.views()).toContain('UIMain');
});

test('a line of the server runs across the screen', async () => {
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
  expect(game.find('AnnounceMentItem').x).toBeCloseTo(x - 210, -1);
  game.player.send(SC12012.of({ msg: 'Sun in the morning' }));
  game.step(100);
  expect(game.text('AnnounceMentLabel')).toBe('Sun in the morning');
  expect(game.find('AnnounceMentItem').x).toBeGreaterThan(700);
  game.step(7000);
  expect([game.find('AnnounceMentItem').active, bar().opacity]).toEqual([false, 0]);
});

test('the server names a text and what stands in it, for a moment or to be confirmed', async () => {
  const game = await Game.enter();
  const words = { code: 1062, args: [{ arg: 'Rain' }] };
  game.player.send(SC11301.of(words));
  game.step(100);
  expect(game.text('Message')).toBe('Rain不足');
  game.player.send(SC11302.of(words));
  game.untilOpen('UINotify');
  expect(game.text('Notify/desc')).toBe('Rain不足');
});
