import { expect, test } from 'vitest';
import { openPage } from './browser';

test('the page shows the kit, which answers a finger', async () => {
  const page = await openPage('', { locale: 'en' });
  await page.waitForFunction(() => window.game);
  const [title, before, after] = await page.evaluate(async () => {
    const { find, tap, text } = window.game;
    const mark = find('kit/window/music/mark');
    const shown = mark.active;
    await tap('kit/window/music');
    return [text('kit/window/titleBar'), shown, mark.active];
  });
  expect([title, before, after]).toEqual(['Mail', true, false]);
});

test('a path without a file answers 404', async () => {
  const page = await openPage();
  expect((await page.request.get(new URL('nothing.png', page.url()).href)).status()).toBe(404);
});
