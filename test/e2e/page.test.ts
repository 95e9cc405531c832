/*
 * Checks how the built page starts and recovers when files are lost, late or gone, and how it
 * behaves on a phone. Most tests first open `sounds.json`, a plain file of the same site, so that
 * routes can be set before the game loads anything. The routes then abort, hold back or alter
 * requests, and `starts` or a `PagePlayer` tells whether the game got through.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, inject, test } from 'vitest';
import { PagePlayer } from '../../tools/PagePlayer';
import { openPage } from './browser';

test('phones of 2021 can parse all code', () => {
  const scripts = readdirSync('dist/assets').filter((file) => file.endsWith('.js'));
  // Finds static blocks in classes, which are a syntax error to older browsers. Unlike a missing
  // function, that can't be made up for at run time, since the whole file fails to parse.
  const isNewer = (file: string) =>
    /\bstatic\s*{/.test(readFileSync(`dist/assets/${file}`, 'utf8'));
  expect(scripts.filter(isNewer)).toEqual([]);
});

test('the built kit shows its texts and reacts to a finger', async () => {
  const page = await openPage('?shot=kit', { locale: 'en' });
  await page.waitForFunction(() => window.game);
  const [title, before, after] = await page.evaluate(async () => {
    const { find, tap, text } = window.game;
    // `mark` is the live node, so its state before the tap has to be kept in `shown`.
    const mark = find('kit/window/music/mark');
    const shown = mark.active;
    await tap('kit/window/music');
    return [text('kit/window/titleBar'), shown, mark.active];
  });
  expect([title, before, after]).toEqual(['Mail', true, false]);
});

/**
 * `game` is undefined until the code has run. `waitForFunction` repeats this until it is true.
 */
const starts = () => window.game?.views().includes('UILauncher');

test('a start that lacks the game or its files is retried once by itself', async () => {
  for (const lost of ['**/index-*.js', '**/pictures.json']) {
    const page = await openPage('sounds.json');
    // With `times: 1` the route is gone after one request, so the retry reaches the server.
    await page.route(lost, (route) => route.abort(), { times: 1 });
    await page.goto(inject('site'));
    await page.waitForFunction(starts);
  }
});

test('if that fails too, the page says so, and a tap retries', async () => {
  const page = await openPage('sounds.json');
  // Loses the first request and the automatic retry; the one after the tap gets through.
  await page.route('**/pictures.json', (route) => route.abort(), { times: 2 });
  await page.goto(inject('site'));
  await page.getByText('Tap to try again').click();
  await page.waitForFunction(starts);
});

test('while the server is down, the page stays and offers to reload', async () => {
  const page = await openPage('sounds.json', { locale: 'en' });
  await page.route('**/index-*.js', (route) => route.abort());
  await page.goto(inject('site'));
  // Set only after the page has loaded, so that from now on a reload would fail as well.
  await page.route(inject('site'), (route) => route.abort());
  const offer = page.getByText('Tap to try again');
  // Much sooner than if nothing was known to be lost.
  await offer.waitFor({ timeout: 20_000 });
  // The server is back: the reload after the click has to find both the page and its code.
  await page.unrouteAll();
  await offer.click();
  await page.waitForFunction(starts);
});

test('if the code never arrives, the page offers to reload', async () => {
  const page = await openPage('sounds.json', { locale: 'en' });
  // A handler that does nothing leaves the request pending, so the page gets neither the code nor
  // an error.
  await page.route('**/assets/index-*.js', () => {}, { times: 1 });
  // The load event would wait for the pending script, so waiting stops as soon as the answer
  // begins.
  await page.goto(inject('site'), { waitUntil: 'commit' });
  const offer = page.getByText('Tap to try again');
  // The offer is in the document from the beginning, but is shown by an animation, which is then
  // brought to its end instead of waited for.
  await offer.waitFor({ state: 'attached' });
  expect(await offer.isVisible()).toBe(false);
  // It appears after a while.
  await page.evaluate(() => document.querySelector('.late')?.getAnimations()[0]?.finish());
  await offer.click();
  await page.waitForFunction(starts);
});

test('a view whose code was lost opens at the next attempt; if it no longer exists, a restart is offered', async () => {
  const page = await openPage('sounds.json', { locale: 'en' });
  // As in WebKit, whose error names no file.
  const giveUp = '.then(() => { throw new TypeError("Importing a module script failed."); })';
  await page.route('**/assets/index-*.js', async (route) => {
    const answer = await route.fetch();
    const code = await answer.text();
    // `$&` stands for the matched import, which is kept and followed by `giveUp`. So this import
    // rejects even when its file has arrived.
    const body = code.replace(/import\(`\.\/LangView-[^)]+\)/, `$&${giveUp}`);
    // `replace` returns the code unchanged if nothing matches, and the test would then no longer
    // cover this error.
    expect(body).toContain(giveUp);
    await route.fulfill({ response: answer, body });
  });
  await page.goto(inject('site'));
  const player = new PagePlayer(page);
  await player.untilOpen('UILoginSDK');
  for (const part of ['LangView', 'LangItem']) {
    await player.page.route(`**/${part}-*.js`, (route) => route.abort(), { times: 1 });
  }
  // Checks first and asks afterwards, so a success shows one round later. Each failed round is a
  // new attempt.
  const open = async () => {
    if (await player.isOpen('UILang')) return true;
    await player.page.evaluate(() => window.game.open('UILang'));
    return false;
  };
  await expect.poll(open, { interval: 1000 }).toBe(true);

  // The page's server has a newer version of the game.
  await page.route('**/CDKEYView-*.js', (route) => route.fulfill({ status: 404 }));
  // This route has no limit, so further attempts get a 404 as well.
  await page.evaluate(() => window.game.open('UICDKEY'));
  await player.untilOpen('UITopNotify');
  expect(await player.text('Notify/body/desc')).toContain('new version');
});

test('a view whose code never arrives opens after a new request', async () => {
  const page = await openPage('sounds.json', { locale: 'en' });
  // The first two requests stay pending for ever; the third is answered.
  await page.route('**/ProducerView-*.js', () => {}, { times: 2 });
  await page.goto(inject('site'));
  const player = new PagePlayer(page);
  await player.untilOpen('UILoginSDK');
  // The game gives up each request only after a long wait.
  await page.clock.install();
  // Each round asks for the view and then moves the page's clock on by 4 seconds, so the long
  // waits pass without real time.
  const open = async () => {
    await page.evaluate(() => window.game.open('UIProducer'));
    await page.clock.fastForward(4000);
    return player.isOpen('UIProducer');
  };
  await expect.poll(open).toBe(true);
});

test('a phone held sideways says to turn it, next to the game', async () => {
  const viewport = { width: 568, height: 320 };
  const page = await openPage('', { locale: 'en', viewport, isMobile: true, hasTouch: true });
  const game = await page.locator('canvas').boundingBox();
  const text = await page.getByText('Turn your phone').boundingBox();
  expect(text?.x).toBeGreaterThan(0);
  // The text must end to the left of the canvas. If either box is missing, the sum or the limit is
  // NaN and the comparison fails.
  expect(Number(text?.x) + Number(text?.width)).toBeLessThan(Number(game?.x));
});

test("a phone's back key asks before leaving the game", async () => {
  const page = await openPage('sounds.json');
  // The file opened before becomes the previous entry in the history, which is where leaving the
  // game must lead.
  await page.goto(inject('site'));
  const player = new PagePlayer(page);
  await player.untilOpen('UILoginSDK');
  await page.mouse.click(5, 5);
  await page.goBack();
  await player.untilOpen('UITopNotify');
  await player.tap('Notify/cancelBtn');
  await player.untilClosed('UITopNotify');
  await page.mouse.click(5, 5);
  await page.goBack();
  await player.untilOpen('UITopNotify');
  await page.mouse.click(5, 5);
  // The page may be gone before it has answered.
  await player.tap('Notify/confirmBtn').catch(() => {});
  await page.waitForURL('**/sounds.json');
});

test('a path without a file returns 404', async () => {
  // This request comes from Node, not from a page, so no page's routes or cache are involved.
  expect((await fetch(`${inject('site')}nothing.png`)).status).toBe(404);
});
