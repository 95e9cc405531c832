import { expect, test } from 'vitest';
import { openPage } from './browser';

test('the built page opens', async () => {
  const page = await openPage();
  expect(await page.title()).toBe('Garden Guard');
});

test('a path without a file answers 404', async () => {
  const page = await openPage();
  expect((await page.request.get(new URL('nothing.png', page.url()).href)).status()).toBe(404);
});
