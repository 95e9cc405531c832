import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { openPage } from './browser';

const untilOpen = (page: Page, view: string) =>
  page.waitForFunction((view) => window.game?.views().includes(view), view);
const untilClosed = (page: Page, view: string) =>
  page.waitForFunction((view) => !window.game.views().includes(view), view);
const tap = (page: Page, path: string) => page.evaluate((path) => window.game.tap(path), path);

test('a new player comes to the main view with keyboard and fingers, over real sockets', async () => {
  const page = await openPage('', { locale: 'en' });
  await untilOpen(page, 'UILoginSDK');
  await untilOpen(page, 'UINoticeText');
  await tap(page, 'NoticeTextView/confirmBtn');
  await tap(page, 'LoginSDK/input');
  await page.keyboard.type('Rose');
  await tap(page, 'LoginSDK/startNode');
  await untilOpen(page, 'UILoginSelectSrv');
  await tap(page, 'LoginSelectSrv/confirmNode');
  await untilOpen(page, 'UIMain');
  await untilOpen(page, 'UILoginCreateRole');
  await tap(page, 'LoginCreateRoleView/confirmNode');
  // It closes when the server has taken the name.
  await untilClosed(page, 'UILoginCreateRole');
});
