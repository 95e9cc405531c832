/*
 * Takes pictures of the game or of single prefabs in a browser page and writes them as PNG files.
 * The options decide between two ways: with players, a game is entered and its views are opened in
 * it; without, a prefab is shown directly. Work in the page goes through `call`, which names a
 * module and a function there, so the order counts: enter first, then open or begin, then let time
 * pass, then look, then take the picture. Sizes and languages are worked through one after another
 * on one workbench.
 */
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Page } from 'playwright-core';
import { Misuse, refuseUnknown } from './misuse';
import type { Who } from './page/play';
import { call, Workbench } from './page/Workbench';
import { addIsland } from './shot/island';
import { joinPictures } from './shot/joinPictures';
import { readOptions, usage, type Wanted } from './shot/options';

const PREFAB = 'tools/shot/prefab.ts';
const GAME = 'tools/page/play.ts';
const BATTLE = 'tools/shot/battle.ts';
const PLAYERS = 'tools/players.ts';
/** The time for a view to come to rest. */
const OPENING = 1000;

const isFile = (player: string) => player.endsWith('.ts');

/** The players, each a function in one of the page's modules. */
async function playersFrom(names: readonly string[]): Promise<Who[]> {
  const ours = names.filter((name) => !isFile(name));
  // This import only serves to check the names before a browser page needs them.
  refuseUnknown('player', ours, Object.keys(await import('./players')));
  const found = names.map(async (name) => {
    if (!isFile(name)) return [{ module: PLAYERS, name }];
    // An absolute Windows path isn't a valid import specifier, because its drive letter would be
    // read as a URL scheme.
    const exported = await import(pathToFileURL(resolve(name)).href);
    return Object.keys(exported).map((each) => ({ module: name, name: each }));
  });
  return (await Promise.all(found)).flat();
}

/** Saves a picture of the page, unless an error has left it half-made. */
async function take(page: Page, path: string): Promise<Buffer> {
  const messages = await page.consoleMessages();
  // The views of a player share one page, so an error from an earlier view can stop the picture of
  // a later one.
  if (messages.some((message) => message.type() === 'error')) {
    throw new Misuse('No picture, because of the error above. Does the view need --data?');
  }
  const image = await page.screenshot();
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, image);
  console.log(path);
  return image;
}

/** Takes a series of pictures from now on, and joins them on one sheet. */
async function takeSeries(page: Page, { series }: Wanted, path: string): Promise<void> {
  const pictures: { name: string; image: Buffer }[] = [];
  let now = 0;
  // An earlier series may have been longer.
  await rm(path, { recursive: true, force: true });
  // Each time is computed from the index, so rounding errors don't add up, and the end is
  // included. From 2 to 3 every 0.5 gives 2, 2.5 and 3, reached by passing 2000, 500 and 500 ms.
  for (let i = 0; series.from + i * series.every <= series.until; i++) {
    const time = series.from + i * series.every;
    await call(page, GAME, 'pass', 1000 * (time - now));
    now = time;
    await call(page, GAME, 'look');
    // Three steps of 0.1 make 0.30000000000000004, which becomes "0.3 s".
    const name = `${Number(time.toFixed(2))} s`;
    const image = await take(page, `${path}/${String(i).padStart(3, '0')}.png`);
    pictures.push({ name, image });
  }
  await joinPictures(pictures, `${path}.png`);
  console.log(`${path}.png`);
}

async function takeViews(page: Page, wanted: Wanted, pathOf: (view: string) => string) {
  for (const view of wanted.views) {
    if (view === 'battle') await call(page, BATTLE, 'begin', wanted.battle, wanted.merge);
    else await call(page, GAME, 'open', view, wanted.data ?? undefined);
    for (const spot of wanted.taps) {
      await call(page, GAME, 'pass', OPENING);
      await call(page, GAME, 'tap', spot);
    }
    // A series starts right after the last tap, without the time to come to rest, so that it can
    // show the movement.
    if (wanted.series.until > 0) await takeSeries(page, wanted, pathOf(view));
    else {
      await call(page, GAME, 'pass', OPENING + wanted.wait);
      await call(page, GAME, 'look');
      await take(page, `${pathOf(view)}.png`);
    }
    // The next view opens in the same game, so this one must not stay on top.
    if (view !== 'battle') await call(page, GAME, 'close', view);
  }
}

/** Renders views in a real Chromium, and prints where the pictures are. */
export default async function shot(args: string[]): Promise<void> {
  const wanted = readOptions(args);
  if (!wanted) {
    console.error(usage);
    process.exitCode = 1;
    return;
  }
  const { views, languages, scale, out, seed, deck, data, wait, app } = wanted;
  // This comes before the workbench opens, so a wrong name fails before there is anything to
  // close.
  const players = await playersFrom(wanted.players);
  const workbench = await Workbench.open(
    PREFAB,
    GAME,
    BATTLE,
    PLAYERS,
    ...wanted.players.filter(isFile),
  );
  try {
    for (const viewport of wanted.sizes) {
      for (const language of languages) {
        const locale = language === 'ch' ? 'zh-CN' : 'en';
        const look = { viewport, deviceScaleFactor: scale, locale };
        const size = `${viewport.width}x${viewport.height}`;
        // Slashes would make subfolders, and empty parts drop out: view "a/b", player "rich" and
        // language "en" at 390x844 give "a-b-rich-390x844-en".
        const pathOf = (view: string, player?: string) =>
          `${out}/${[view.replaceAll('/', '-'), player, size, language].filter(Boolean).join('-')}`;
        const openPage = async () => {
          const page = await workbench.page(look);
          if (wanted.island) await addIsland(page);
          return page;
        };
        // A new page for each player keeps one game from affecting the next. The language reaches
        // the game through the page's locale alone.
        for (const who of players) {
          const page = await openPage();
          await call(page, GAME, 'enter', who, seed, deck, app);
          await takeViews(page, wanted, (view) => pathOf(view, wanted.as ? who.name : ''));
          await page.close();
        }
        for (const view of players.length > 0 ? [] : views) {
          const page = await openPage();
          await call(page, PREFAB, 'show', { view, data, language, wait });
          await take(page, `${pathOf(view)}.png`);
          await page.close();
        }
      }
    }
  } finally {
    await workbench.close();
  }
}
