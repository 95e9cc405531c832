/*
 * Measures two waits of a player: from opening the built page to the main screen, and from finding
 * an opponent to the first call in a battle. The first counts the processor time of the page's
 * scripts, with an account that already exists. The second plays frame by frame and adds up the
 * frames' durations. Both are converted to a quiet machine by the meter.
 */
import { execFileSync } from 'node:child_process';
import { type BrowserContext, chromium } from 'playwright-core';
import type { Figure } from '../bench';
import { launchOptions } from '../chromium';
import { PagePlayer } from '../PagePlayer';
import { call, Workbench } from '../page/Workbench';
import { serveBuild } from '../serve';
import { Meter } from './measure/Meter';
import { playUntil, sum } from './measure/playUntil';
import { median } from './measure/quiet';

const GAME = 'tools/page/play.ts';
const BATTLE = 'tools/bench/page/firstBattle.ts';
const RUNS = 5;
/** Few pixels, since the processor draws them here. */
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 0.25, locale: 'en' };

/** The page's work from opening to the main screen. */
async function open(context: BrowserContext, url: string): Promise<number> {
  const page = await context.newPage();
  const meter = await Meter.of(page);
  const spent = await meter.spend(async () => {
    await page.goto(url);
    const player = new PagePlayer(page);
    await player.login();
    await player.untilReady();
  });
  // `spend` compares with the yardstick just once, and there is a single measurement here. Twenty
  // more comparisons steady the median that `quiet` divides by, so they must come before it.
  await meter.compareOften();
  const time = meter.quiet(spent);
  await page.close();
  return time;
}

async function toMainScreen(): Promise<number> {
  // Throws if the build fails, so no figure comes from an older build.
  execFileSync(process.execPath, ['tools/run.mjs', 'build'], { stdio: 'inherit' });
  const site = await serveBuild(0);
  const browser = await chromium.launch(launchOptions());
  try {
    const context = await browser.newContext(PHONE);
    // The first visit: creates an account that the browser keeps, and a name.
    const page = await context.newPage();
    await page.goto(site.url);
    await new PagePlayer(page).register('Rose');
    await page.close();
    const times: number[] = [];
    // The pages share the context and thus its storage, so each of them logs in to the account
    // registered above.
    for (let i = 0; i < RUNS; i++) times.push(await open(context, site.url));
    return median(times);
  } finally {
    await browser.close();
    await site.close();
  }
}

async function toFirstCall(): Promise<number> {
  const workbench = await Workbench.open(GAME, BATTLE);
  try {
    const page = await workbench.page(PHONE);
    // Comes before the meter, so the search itself isn't counted.
    await call(page, BATTLE, 'search');
    const meter = await Meter.of(page);
    return sum(await playUntil(page, meter, () => call<boolean>(page, BATTLE, 'canCall')));
  } finally {
    await workbench.close();
  }
}

export async function run(): Promise<Figure[]> {
  const [main, battle] = [(await toMainScreen()) / 1000, (await toFirstCall()) / 1000];
  return [
    { name: 'Work from opening the page to the main screen', value: main, limit: 1.5, unit: ' s' },
    {
      name: 'Work from finding an opponent to the first call',
      value: battle,
      limit: 0.5,
      unit: ' s',
    },
  ];
}
