/*
 * Follows one new account through shop messages, languages, a gift code, mail, a reload, a broken
 * connection and a login from elsewhere. The steps build on each other: the gold counted after the
 * mail must still be there after the reload. `open` and `speak` drive the menus, and `turnAway`
 * pretends that the tab is hidden.
 */
import type { WebSocketRoute } from 'playwright-core';
import { expect, test } from 'vitest';
import { PagePlayer } from '../../tools/PagePlayer';
import { openPage } from './browser';

/** Opens one of the further functions. */
async function open(player: PagePlayer, button: string, view: string): Promise<void> {
  await player.tap('Main/topMenu');
  await player.untilOpen('UIApplyBtnList');
  await player.tap(`ApplyBtnNode/${button}`);
  await player.untilOpen(view);
}

/**
 * `from` is tapped as it stands in the settings, `to` in the list of languages. `shop` is the word
 * that the main screen must show afterwards, which proves that the new language has arrived there.
 */
async function speak(
  player: PagePlayer,
  [from, to]: [string, string],
  shop: string,
): Promise<void> {
  await open(player, 'settingBtn', 'UISetting');
  await player.tapText(from);
  await player.untilOpen('UILang');
  await player.tapText(to);
  await player.untilOpen('UINotify');
  await player.close('UINotify', 'Notify/confirmBtn');
  await player.untilText('Main/ui_shop', shop);
  await player.untilClosed('UILoad');
}

/** As if the player switched to another tab, or back. */
function turnAway({ page }: PagePlayer, away: boolean): Promise<void> {
  // The own property hides the getter that `document` inherits. It must be configurable, or the
  // second call would throw when it defines the property again.
  return page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, away);
}

test('a first evening in the garden, with keyboard and finger, over real connections that break', async () => {
  const player = new PagePlayer(await openPage('', { locale: 'en' }));
  await player.register('Rose');

  for (const [tab, trophies] of [
    ['ui_shop', '150'],
    ['ui_activity', '120'],
    ['ui_friend', '400'],
  ] as const) {
    await player.tap(`Main/${tab}`);
    await player.untilText('Canvas/Message', trophies);
  }

  await speak(player, ['English', '简体中文'], '商店');
  await speak(player, ['简体中文', 'English'], 'Shop');

  await open(player, 'cdkNode', 'UICDKEY');
  await player.type('CDKEYView/editBox', 'GARDEN');
  await player.tap('CDKEYView/sureBtn');
  await player.untilOpen('UINotify');
  await player.close('UINotify', 'Notify/confirmBtn');
  await player.untilOpen('UIPushGain');
  await player.close('UIPushGain', 'PushGain/okNode', 'PushGain/next');
  await player.tap('CDKEYView/closeNode');
  await player.untilText('Main/gold/num', '3,000');

  await open(player, 'noticeBtn', 'UINoticeText');
  await player.putOffNotice();

  await open(player, 'mailBtn', 'UIEmail');
  await player.untilText('EmailView/EmailItem0', '');
  await player.tap('EmailView/EmailItem0');
  await player.tap('EmailContent/gainBtnNode');
  await player.untilText('Main/gold/num', '3,500');

  const lines: WebSocketRoute[] = [];
  // Has to come before the reload, because only sockets opened after it are caught. The pattern
  // matches every address, and `connectToServer` passes messages on in both directions.
  await player.page.routeWebSocket(/./, (line) => {
    line.connectToServer();
    lines.push(line);
  });
  await player.page.reload();
  await player.login();
  await player.untilOpen('UIMain');
  await player.untilText('Main/gold/num', '3,500');
  expect(await player.text('Main/diamond/num')).toBe('350');

  await turnAway(player, true);
  // Closes the newest connection from the test's side while the tab counts as hidden.
  await lines.at(-1)?.close();
  await player.page.waitForTimeout(300);
  // One line means that no attempt was made in those 300 ms.
  expect(lines, 'nothing is tried while nobody looks').toHaveLength(1);
  await turnAway(player, false);
  await player.untilOpen('UIReconnection');
  await player.untilClosed('UIReconnection');
  // Exactly one new connection was enough, and no notice was left open.
  expect([lines.length, await player.isOpen('UITopNotify')]).toEqual([2, false]);

  // The account is used elsewhere. Players who haven't fought yet also return to the launcher.
  const elsewhere = new PagePlayer(await openPage('', { locale: 'en' }));
  // `openPage` gives each page a fresh profile, so this is a second device for the same account.
  await elsewhere.login('Rose');
  await player.untilOpen('UITopNotify');
  await player.tap('Notify/confirmBtn');
  await player.untilOpen('UILoginSDK');
});
