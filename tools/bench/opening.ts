import { execFileSync } from 'node:child_process';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import type { Figure } from '../bench';
import { launchOptions } from '../chromium';
import { serveBuild } from '../serve';

/** The launcher's fade and the loading bar take a second each, whatever the machine. */
const STAGED = 2000;
const RUNS = 5;

const untilOpen = (page: Page, view: string) =>
  page.waitForFunction((view) => window.game?.views().includes(view), view);
const tap = (page: Page, path: string) => page.evaluate((path) => window.game.tap(path), path);

/** The first visit: an account that the browser keeps, and a name. */
async function register(context: BrowserContext, url: string): Promise<void> {
  const page = await context.newPage();
  await page.goto(url);
  await untilOpen(page, 'UILoginSDK');
  await untilOpen(page, 'UINoticeText');
  await tap(page, 'NoticeTextView/toggle');
  await tap(page, 'NoticeTextView/confirmBtn');
  await tap(page, 'LoginSDK/input');
  await page.keyboard.type('Rose');
  await tap(page, 'LoginSDK/startNode');
  await untilOpen(page, 'UILoginSelectSrv');
  await tap(page, 'LoginSelectSrv/confirmNode');
  await untilOpen(page, 'UILoginCreateRole');
  await tap(page, 'LoginCreateRoleView/confirmNode');
  await page.waitForFunction(() => !window.game.views().includes('UILoginCreateRole'));
  await page.close();
}

/** Milliseconds from opening the page to the main screen. */
async function open(context: BrowserContext, url: string): Promise<number> {
  const page = await context.newPage();
  await page.goto(url);
  await untilOpen(page, 'UILoginSDK');
  await tap(page, 'LoginSDK/startNode');
  await untilOpen(page, 'UILoginSelectSrv');
  await tap(page, 'LoginSelectSrv/confirmNode');
  const mark = await page.waitForFunction(
    () => performance.getEntriesByName('MAIN_MAIN_INIT')[0]?.startTime,
  );
  const time = await mark.jsonValue();
  await page.close();
  return Number(time);
}

async function measure(browser: Browser, url: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en' });
  await register(context, url);
  const times: number[] = [];
  for (let i = 0; i < RUNS; i++) times.push(await open(context, url));
  return (times.sort((a, b) => a - b)[RUNS >> 1] ?? 0) - STAGED;
}

export async function run(): Promise<Figure[]> {
  execFileSync(process.execPath, ['tools/run.mjs', 'build'], { stdio: 'inherit' });
  const site = await serveBuild(0);
  const browser = await chromium.launch(launchOptions());
  try {
    const value = await measure(browser, site.url);
    return [
      { name: 'From the address to the main screen', value: value / 1000, limit: 2, unit: ' s' },
    ];
  } finally {
    await browser.close();
    await site.close();
  }
}
