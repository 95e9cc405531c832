/*
 * Builds the game, serves it and plays a first visit in a fresh browser page, while every finished
 * request is recorded with its size and start. Three moments are noted along the way: login, main
 * screen and battle. Only at the end are the records summed up for each moment, so the three
 * figures overlap: a later one includes all that an earlier one counts.
 */
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, type Page } from 'playwright-core';
import type { Figure } from '../bench';
import { launchOptions } from '../chromium';
import { PagePlayer } from '../PagePlayer';
import { serveBuild } from '../serve';

const PHONE = { viewport: { width: 390, height: 844 }, locale: 'en' };
const TEXT = /\.(js|css|json|txt|html|manifest)$/;

interface Fetched {
  readonly path: string;
  /** As sent by web servers, with compressed text. */
  readonly bytes: number;
  /** When it was requested, in ms since 1970. */
  readonly at: number;
}

/** Zero for anything that isn't a file, such as the game server's answers. */
function bytesOf(path: string): number {
  try {
    const content = readFileSync(join('dist', path === '/' ? 'index.html' : path));
    // Sizes come from the built files on disk, not from the traffic. Pictures and other binary
    // files count at their full length.
    return TEXT.test(path) ? gzipSync(content).length : content.length;
  } catch {
    return 0;
  }
}

function follow(page: Page): Fetched[] {
  const files: Fetched[] = [];
  page.on('requestfinished', (request) => {
    const path = new URL(request.url()).pathname;
    files.push({ path, bytes: bytesOf(path), at: request.timing().startTime });
  });
  return files;
}

/** When the page set the mark, in ms since 1970. */
async function momentOf(page: Page, mark: string): Promise<number> {
  const found = await page.waitForFunction((mark) => {
    const [entry] = performance.getEntriesByName(mark);
    // While the mark is missing this is undefined, which keeps waitForFunction polling. Adding
    // timeOrigin turns the page's relative time into one comparable with the requests' start
    // times.
    return entry && performance.timeOrigin + entry.startTime;
  }, mark);
  return Number(await found.jsonValue());
}

/** What a first visit downloads until a screen is complete. `FILES=1` lists the largest files. */
export async function run(): Promise<Figure[]> {
  execFileSync(process.execPath, ['tools/run.mjs', 'build'], { stdio: 'inherit' });
  const site = await serveBuild(0);
  const browser = await chromium.launch(launchOptions());
  try {
    const page = await browser.newPage(PHONE);
    const files = follow(page);
    const player = new PagePlayer(page);
    const until = (where: string, moment: number, limit: number): Figure => {
      // What counts is when a request began, even if it ended after the moment. The filter makes a
      // new array, so sorting leaves the shared record in its order.
      const needed = files.filter(({ at }) => at <= moment).sort((a, b) => b.bytes - a.bytes);
      if (process.env.FILES) {
        for (const { path, bytes } of needed.slice(0, 30)) console.log(`${bytes} ${path}`);
      }
      const value = needed.reduce((sum, { bytes }) => sum + bytes, 0) / 1000;
      return { name: `First visit until ${where}`, value, limit, unit: ' kB' };
    };
    await page.goto(site.url);
    const login = await momentOf(page, 'LOGIN_SHOWN');
    await player.register('Rose');
    const main = await momentOf(page, 'MAIN_SHOWN');
    await player.enterBattle();
    // No mark is read here; the clock of this process gives the same kind of time.
    const battle = Date.now();
    // Requests are recorded only once finished, so files still on their way must arrive before the
    // sums are made.
    await page.waitForLoadState('networkidle');
    return [
      until('the login is complete', login, 700),
      until('the main screen', main, 2500),
      until('the first battle', battle, 4000),
    ];
  } finally {
    await browser.close();
    await site.close();
  }
}
