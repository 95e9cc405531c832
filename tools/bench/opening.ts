import { execFileSync } from 'node:child_process';
import { type Browser, type BrowserContext, chromium } from 'playwright-core';
import type { Figure } from '../bench';
import { launchOptions } from '../chromium';
import { PagePlayer } from '../PagePlayer';
import { serveBuild } from '../serve';

/** The launcher's fade and the loading bar take a second each, whatever the machine. */
const STAGED = 2000;
const RUNS = 5;
const BATTLES = 3;
/** Few pixels, since here the processor draws them. */
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 0.25, locale: 'en' };

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] ?? 0;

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
async function visit(context: BrowserContext, url: string, name: string): Promise<PagePlayer> {
  const page = await context.newPage();
  await page.goto(url);
  const player = new PagePlayer(page);
  await player.register(name);
  return player;
}

/** A new player's first battle, of which nothing has been loaded yet. */
async function enterBattle(browser: Browser, url: string, name: string): Promise<number> {
  const context = await browser.newContext(PHONE);
  const player = await visit(context, url, name);
  const time = await player.enterBattle();
  await context.close();
  return time;
}

async function measure(browser: Browser, url: string): Promise<number> {
  const context = await browser.newContext(PHONE);
  await (await visit(context, url, 'Rose')).page.close();
  const times: number[] = [];
  for (let i = 0; i < RUNS; i++) times.push(await open(context, url));
  await context.close();
  return median(times) - STAGED;
}

export async function run(): Promise<Figure[]> {
  execFileSync(process.execPath, ['tools/run.mjs', 'build'], { stdio: 'inherit' });
  const site = await serveBuild(0);
  const browser = await chromium.launch(launchOptions());
  try {
    const value = await measure(browser, site.url);
    const battles: number[] = [];
    for (let i = 0; i < BATTLES; i++) {
      battles.push(await enterBattle(browser, site.url, `Basil ${i}`));
    }
    const first = median(battles) / 1000;
    return [
      { name: 'From the address to the main screen', value: value / 1000, limit: 2, unit: ' s' },
      { name: 'From the found opponent to the first call', value: first, limit: 1.5, unit: ' s' },
    ];
  } finally {
    await browser.close();
    await site.close();
  }
}
