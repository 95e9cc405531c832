/*
 * Registers a player in a phone-sized Chromium page, starts a game and taps on through it, leaving
 * numbered screenshots in /tmp. A server must already listen on port 8280. Page errors and the
 * names of the open views go to the console.
 */
import { chromium } from 'playwright-core';
import { launchOptions } from './chromium';
import { PagePlayer } from './PagePlayer';

const browser = await chromium.launch(launchOptions());
const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en' });
const page = await context.newPage();
page.on('pageerror', (e) => console.log('PAGEERROR', (e.stack ?? e.message).slice(0, 600)));
page.on('console', (m) => {
  if (m.type() === 'error') console.log('CONSOLE', m.text().slice(0, 300));
});
await page.goto('http://127.0.0.1:8280/');
const player = new PagePlayer(page);
await player.register('Rose' + Date.now());
await page.waitForTimeout(2500);
await page.screenshot({ path: '/tmp/b8-0.png' });
await player.tap('FightMain/fightNode/startBtn');
await page.waitForTimeout(3000);
await page.screenshot({ path: '/tmp/b8-1.png' });
const t0 = Date.now();
// The `undefined` fills the place of the function's argument; options given there would not set
// the timeout.
await page.waitForFunction(() => !window.game.views().includes('UIMain'), undefined, {
  timeout: 20000,
});
console.log('map after', Date.now() - t0);
for (let i = 2; i < 14; i++) {
  // Rounds 2 and 3 wait 1.5 s, the ten after them 8 s: 83 s in all.
  await page.waitForTimeout(i < 4 ? 1500 : 8000);
  await page.screenshot({ path: `/tmp/b8-${i}.png` });
  console.log(i, await page.evaluate(() => window.game.views().join()));
  for (let n = 0; n < 3; n++) {
    try {
      await player.tap(process.env.CALL ?? 'callNode');
    } catch (e) {
      // A failed tap doesn't end the run, and only the first round reports it.
      if (i === 2) console.log(String(e).slice(0, 200));
    }
  }
}
await browser.close();
