/*
 * Plays the built game in real browsers on a display opened for the purpose, one browser after
 * another. The command first checks the names and the installed programs, then builds, and then
 * gives each browser its own site and line for a full run. A failed run is reported and marks the
 * process as failed, but the next browser still gets its turn. Whatever was opened is closed again
 * on the way out.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { DrivenPage } from './browsers/DrivenPage';
import type { Driver } from './browsers/Driver';
import { openDisplay } from './browsers/display';
import { openFirefox } from './browsers/firefox';
import { Line } from './browsers/Line';
import { usualWay } from './browsers/usualWay';
import { openWebKit } from './browsers/webKit';
import build from './build';
import { onPath } from './chromium';
import { refuseUnknown } from './misuse';
import { serveBuild } from './serve';

const PICTURES = '.build/browsers';
/** No browser here gets any narrower. */
const PHONE = { width: 500, height: 900 };
/** The time for a view to come to rest. */
const OPENING = 1000;

/** The programs needed, and the Debian packages they are in. */
const packages = {
  WebKitWebDriver: 'webkit2gtk-driver',
  firefox: 'firefox-esr',
  Xvfb: 'xvfb',
} as const;

const engines: Readonly<Record<string, (display: string) => Promise<Driver>>> = {
  WebKit: openWebKit,
  Firefox: openFirefox,
};

/** Takes a picture after each step. */
async function play(name: string, driver: Driver): Promise<void> {
  // Each run serves the site anew, so both browsers start from a server of their own.
  const site = await serveBuild(0, undefined, { isTaught: true, restful: true });
  const line = await Line.to(site.url);
  const page = new DrivenPage(driver);
  await driver.send('window/rect', PHONE);
  const take = async (step: string) => {
    await page.waitForTimeout(OPENING);
    const file = `${PICTURES}/${name}-${step.replaceAll(' ', '-')}.png`;
    await writeFile(file, await page.screenshot());
    console.log(`${name}, ${step}: ${file}`);
  };
  try {
    for await (const step of usualWay(page, line)) {
      // The picture comes before the check for errors, so a step that broke something is still on
      // record.
      await take(step);
      const errors = await page.errors();
      if (errors.length > 0) throw new Error(`Errors in the page:\n${errors.join('\n')}`);
    }
  } catch (error) {
    console.error(`${name}: ${error instanceof Error ? error.message : error}`);
    // Setting the code instead of exiting lets the cleanup below and the remaining browsers run.
    process.exitCode = 1;
    await take('failed');
  } finally {
    line.close();
    await site.close();
  }
}

/**
 * Plays the built game the way players with Safari and Firefox do; `npm run browsers -- WebKit`
 * uses only one of them.
 */
export default async function browsers(names: string[]): Promise<void> {
  refuseUnknown('browser', names, Object.keys(engines));
  // All programs are required, even if only one browser was named.
  const missing = Object.entries(packages).filter(([program]) => !onPath(program));
  if (missing.length > 0) {
    // Turns the pairs into two lists: without firefox and Xvfb they read "firefox Xvfb" and
    // "firefox-esr xvfb".
    const [programs, from] = [0, 1].map((i) => missing.map((each) => each[i]).join(' '));
    console.error(`Missing: ${programs}. On Debian: apt-get install ${from}`);
    process.exitCode = 1;
    return;
  }
  await build([]);
  await mkdir(PICTURES, { recursive: true });
  const display = await openDisplay();
  try {
    for (const [name, open] of Object.entries(engines)) {
      // No names at all means every browser.
      if (names.length > 0 && !names.includes(name)) continue;
      const driver = await open(display.name);
      console.log(`${name} ${driver.version}`);
      await play(name, driver).finally(() => driver.close());
    }
  } finally {
    display.close();
  }
}
