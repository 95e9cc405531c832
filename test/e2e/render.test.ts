/*
 * Draws a scene with the real engine in a browser and compares single pixels with the expected
 * colours. `call` runs an exported function of `renderPage.ts` in the page by its name. Tests on
 * the shared `page` depend on their order, because they enlarge, resize and change the scene that
 * the following ones see. The WebGL tests at the end open pages of their own, since they alter how
 * a canvas gets its context.
 */
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { call, Workbench } from '../../tools/page/Workbench';

const here = 'test/e2e/renderPage.ts';
let workbench: Workbench;
/** All tests except the last use the same scene, one after the other. */
let page: Page;

beforeAll(async () => {
  workbench = await Workbench.open(here);
  page = await workbench.page({ viewport: { width: 900, height: 640 }, deviceScaleFactor: 2 });
  expect(await call(page, here, 'start')).toBe(true);
});
afterAll(() => workbench.close());

type Expected = Record<string, [x: number, y: number, color: string][]>;

/** Compares all places at once, so that a failure shows the full picture. */
async function expectColors(expected: Expected): Promise<void> {
  // The places are sent as one flat list, and `shift` later hands the colours back in the same
  // order. `Object.values` and `Object.entries` agree on that order.
  const places = Object.values(expected).flat();
  const seen = await call<string[]>(
    page,
    here,
    'colors',
    places.map(([x, y]) => [x, y]),
  );
  const found = Object.fromEntries(
    Object.entries(expected).map(([name, list]) => [
      name,
      list.map(([x, y]) => [x, y, seen.shift()]),
    ]),
  );
  expect(found).toEqual(expected);
}

/**
 * Positions are in units from the middle of the scene, with y pointing up. The upright picture is
 * 40 wide around (-300, 500), so (-310, 510) lies in its red top left quarter and (-290, 490) in
 * the white one at the bottom right. Black is the empty background.
 */
const everything: Expected = {
  upright: [
    [-310, 510, 'red'],
    [-290, 490, 'white'],
  ],
  'turned to the left': [
    [-210, 490, 'red'],
    [-210, 510, 'green'],
  ],
  mirrored: [[-90, 510, 'red']],
  'anchor in the corner': [
    [10, 510, 'blue'],
    [30, 530, 'green'],
    [-10, 490, 'black'],
  ],
  'tint stays, opacity goes down': [
    [-290, 390, '128,0,0'],
    [-190, 390, '128,128,128'],
  ],
  'unstretched border': [
    [-47, 410, 'cyan'],
    [-42, 410, 'red'],
    [42, 390, 'white'],
  ],
  'a quarter filled': [
    [87, 410, 'red'],
    [95, 410, 'black'],
  ],
  grey: [[190, 410, '76,76,76']],
  'other hue': [[290, 410, 'green']],
  'nested masks': [
    [-285, 310, 'red'],
    [-255, 310, 'black'],
    [-315, 310, 'black'],
  ],
  'slanted mask': [
    [-100, 338, 'green'],
    [-75, 325, 'black'],
  ],
  hole: [
    [105, 305, 'black'],
    [125, 325, 'green'],
  ],
  'nothing cut out, nothing left': [
    [5, 305, 'green'],
    [305, 305, 'black'],
  ],
  shape: [
    [210, 310, 'cyan'],
    [210, 290, 'black'],
  ],
  order: [[-295, 195, 'red']],
  text: [
    [0, 200, 'green'],
    [0, 250, 'black'],
  ],
  'row that scrolls into its window': [[90, 210, 'black']],
  'row whose window disappears': [[190, -90, 'black']],
};

test('everything is drawn at the position of its node', () => expectColors(everything));

test('an enlarged text becomes sharp', async () => {
  // Samples 100 units to the right from the middle of the text, across its right edge.
  const row = Array.from({ length: 100 }, (_, x) => [x, -100]);
  const look = async () => {
    const colors = await call<string[]>(page, here, 'colors', row);
    // Measures the blurred edge: if green ends at 60 and black begins at 62, it is 2 wide. A small
    // text that is merely stretched has a wider one. Polled, as the sharp version may come later.
    return [colors[0], colors.indexOf('black') - colors.lastIndexOf('green') < 4];
  };
  await call(page, here, 'enlargeText');
  await expect.poll(look).toEqual(['green', true]);
});

test('a lost context is restored with everything it showed', async () => {
  await call(page, here, 'loseContext');
  await expectColors(everything);
});

test('touches, typing and resizing reach the game', async () => {
  await call(page, here, 'widgets');
  // The game is 480 wide and centred, with half a pixel per unit.
  await page.mouse.click(450 - 100, 320 + 150);
  expect(await page.title()).toBe('clicked');
  await page.mouse.click(450 + 100, 320 + 150);
  await page.keyboard.type('bc');
  await page.keyboard.press('Enter');
  // The box held "a" before, so the typing was added at its end.
  expect(await call(page, here, 'written')).toBe('abc');
  expect(await page.locator('input').count()).toBe(0);
  await call(page, here, 'sendByEnter');
  await page.mouse.click(450 + 100, 320 + 150);
  await page.keyboard.press('Enter');
  expect(await page.title()).toBe('abc');
  // The input stays open for more.
  await expect.poll(() => page.locator('input').inputValue()).toBe('');
  await page.keyboard.press('Escape');
  expect(await page.locator('input').count()).toBe(0);
  await page.setViewportSize({ width: 360, height: 700 });
  await expect.poll(() => page.locator('canvas').boundingBox()).toMatchObject({ width: 360 });
  // The middle of the scene has moved, but positions are relative to it, so the same table still
  // holds.
  await expectColors(everything);
});

test('above a home bar everything is raised, and can be tapped there', async () => {
  const session = await page.context().newCDPSession(page);
  const cover = (bottom: number) =>
    session.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 0, bottom } });
  const shownHeight = () => call(page, here, 'shownHeight');
  // Relies on the 360 × 700 window of the previous test. With 60 covered, 640 pixels remain, which
  // are 1280 units at half a pixel each; uncovered, 700 pixels are 1400 units.
  await cover(60);
  await expect.poll(shownHeight).toBe(1280);
  // The middle is now at (180, 320), half of the 640 pixels that are left.
  await page.mouse.click(180 + 100, 320 + 150);
  // The box is 40 units high, so 20 pixels, and its top lies 10 above its middle.
  expect(await page.locator('input').boundingBox()).toMatchObject({ y: 320 + 150 - 10 });
  await page.keyboard.press('Escape');
  await cover(0);
  await expect.poll(shownHeight).toBeCloseTo(1400);
});

test('a web page makes room for what covers it', async () => {
  const web = page.locator('iframe');
  await call(page, here, 'webPage');
  await expect.poll(() => web.isVisible()).toBe(true);
  for (const covered of [true, false]) {
    await call(page, here, 'coverWebPage', covered);
    await expect.poll(() => web.isVisible()).toBe(!covered);
  }
});

// Names given here replace those of `everything`; the others must look as before, which shows that
// a change doesn't spoil its neighbours.
test('changes are redrawn, the rest stays', async () => {
  await call(page, here, 'change');
  await expectColors({
    ...everything,
    upright: [[-310, 510, 'black']],
    'turned to the left': [[-210, 490, 'black']],
    mirrored: [
      [-90, 510, 'black'],
      [-10, -510, 'green'],
    ],
    hole: [
      [105, 305, 'green'],
      [125, 325, 'green'],
    ],
    order: [[-295, 195, 'white']],
    'row that scrolls into its window': [[90, 210, 'red']],
    'row whose window disappears': [[190, -90, 'red']],
  });
});

const green = (side: number) =>
  sharp({ create: { width: side, height: side, channels: 3, background: '#0f0' } })
    .png()
    .toBuffer();

test('a picture that was lost is loaded again', async () => {
  const body = await green(8);
  // Replaced at once below, as a promise runs its function immediately. The empty function only
  // satisfies the compiler.
  let send = () => {};
  const isSent = new Promise<void>((resolve) => {
    send = resolve;
  });
  await page.route('**/green.png', async (route) => {
    await isSent;
    await route.fulfill({ body, contentType: 'image/png' });
  });
  // Playwright asks the newest route first, so the first request is aborted and the next falls to
  // the route above, which waits for `send`.
  await page.route('**/green.png', (route) => route.abort(), { times: 1 });
  const color = () => call(page, here, 'colors', [[-295, 195]]);
  await call(page, here, 'showFile', '/green.png', [-295, 195]);
  // Until then, whatever is behind it is visible.
  expect(await color()).toEqual(['white']);
  send();
  await expect.poll(color).toEqual(['green']);
});

test('WebGL 1 shows pictures of any size', async () => {
  const page = await workbench.page();
  // 285 is no power of two, and WebGL 1 restricts how textures of such sizes can be repeated and
  // scaled down.
  const body = await green(285);
  await page.route('**/cloud.png', (route) => route.fulfill({ body, contentType: 'image/png' }));
  expect(await call(page, here, 'startWithWebGL1')).toBe(true);
  await call(page, here, 'showFile', '/cloud.png', [-295, 195], 285);
  const color = () => call(page, here, 'colors', [[-295, 195]]);
  await expect.poll(color).toEqual(['green']);
});

test('without WebGL the page says so', async () => {
  const page = await workbench.page();
  // Here `false` is the expected answer: the start must report the failure instead of throwing.
  expect(await call(page, here, 'startWithoutWebGL')).toBe(false);
  expect(await page.locator('body').innerText()).toContain('needs WebGL');
});
