import { execFileSync } from 'node:child_process';
import { type Browser, type BrowserContext, chromium } from 'playwright-core';
import type { Figure } from '../bench';
import { launchOptions } from '../chromium';
import { PagePlayer } from '../PagePlayer';
import { serveBuild } from '../serve';

/** The launcher's fade and the loading bar take a second each, whatever the machine. */
const STAGED = 2000;
const RUNS = 5;

/** Milliseconds from opening the page to the main screen. */
async function open(context: BrowserContext, url: string): Promise<number> {
  const page = await context.newPage();
  await page.goto(url);
  const player = new PagePlayer(page);
  await player.login();
  const time = await player.untilReady();
  await page.close();
  return time;
}

/** The first visit: an account that the browser keeps, and a name. */
async function visit(context: BrowserContext, url: string): Promise<void> {
  const page = await context.newPage();
  await page.goto(url);
  await new PagePlayer(page).register('Rose');
  await page.close();
}

async function measure(browser: Browser, url: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en' });
  await visit(context, url);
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
