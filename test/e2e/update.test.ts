/*
 * Publishes altered copies of the built client in a temporary folder and watches how a page
 * updates itself from there. The evidence is the version sent at each start, the files requested
 * under `/update/` and the version on the login view. The steps of the first test build on each
 * other, because the page keeps its update from one reload to the next.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { version } from '../../assets/version';
import { writeManifests } from '../../tools/manifests';
import { PagePlayer } from '../../tools/PagePlayer';
import { type Served, serveBuild } from '../../tools/serve';
import { openPage } from './browser';

/**
 * Raises the last run of digits as a number, so 1.0.9 becomes 1.0.10 and not 1.0.0.
 */
const after = (version: string) => version.replace(/\d+$/, (last) => String(Number(last) + 1));
const NEXT = after(version);
const TEXTS = 'data/lang/en.json';
const built = (path: string) => readFileSync(join('dist', path), 'utf8');
/**
 * The names of built files carry a part that changes, so they are looked up in the build. If
 * nothing matches, the name is empty.
 */
const [CODE = ''] = /assets\/index-[^"]+\.js/.exec(built('index.html')) ?? [];
const [PICTURE = ''] = /ui-images-garden-[^"]+/.exec(built('pictures.json')) ?? [];

const folder = mkdtempSync(join(tmpdir(), 'update-'));
let site: Served;

beforeAll(async () => {
  process.env.UPDATE = folder;
  site = await serveBuild(0);
});
afterAll(async () => {
  await site.close();
  rmSync(folder, { recursive: true });
});

function withdraw(): void {
  rmSync(join(folder, 'version.manifest'), { force: true });
}

/** Publishes the built client with other contents in some of its files. */
function publish(version: string, changes: Readonly<Record<string, string | Buffer>>): void {
  cpSync('dist', folder, { recursive: true });
  // Changes go on top of a full copy, which also undoes those of an earlier publication. The
  // manifests come last, when the files are in their final state.
  for (const [path, data] of Object.entries(changes)) writeFileSync(join(folder, path), data);
  writeManifests(folder, version);
}

/** The page's requests: the version at each start, and the files of the update. */
function listen(page: Page) {
  // Both arrays keep growing after the return; tests empty `fetched` in place, because the
  // listener holds on to the same array.
  const starts: (string | null)[] = [];
  const fetched: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname === '/Init/getInitData') starts.push(searchParams.get('v'));
    if (pathname.startsWith('/update/')) fetched.push(pathname.slice('/update/'.length));
  });
  return { starts, fetched };
}

const manifests = ['version.manifest', 'project.manifest'];

test('updates: one interrupted, a good one, one without its version, and another server at the address', async () => {
  const garden = await sharp(join('dist', PICTURE)).negate().webp({ effort: 0 }).toBuffer();
  const changes = {
    [CODE]: built(CODE).replaceAll(version, NEXT),
    [TEXTS]: built(TEXTS).replaceAll('Welcome', 'A new welcome'),
    [PICTURE]: garden,
  };
  publish(NEXT, changes);
  const page = await openPage('sounds.json', { locale: 'en' });
  const player = new PagePlayer(page);
  const { starts, fetched } = listen(page);

  // A handler that does nothing leaves the request pending, so the update hangs at this file until
  // the reload cuts it off.
  await page.route(`**/update/${TEXTS}`, () => {});
  await page.goto(site.url);
  await expect.poll(() => fetched).toContain(TEXTS);
  await page.unrouteAll();
  // Until then, the old page may go on sending requests.
  page.once('framenavigated', () => {
    fetched.length = 0;
  });
  await page.reload();
  // The first load and the reload both start with the built version; the third start is the one
  // after the finished update.
  await expect.poll(() => starts).toEqual([version, version, NEXT]);
  await player.untilOpen('UILoginSDK');
  await expect.poll(() => player.text('LoginSDK/version')).toBe(NEXT);
  expect(fetched.sort()).toEqual([...manifests, ...Object.keys(changes)].sort());
  for (const [path, content] of Object.entries(changes)) {
    const served = await page.evaluate(async (path) => (await fetch(path)).text(), path);
    // Comparing to a boolean keeps whole files out of the failure message, which names the path
    // instead.
    expect(served === content.toString(), path).toBe(true);
  }

  fetched.length = 0;
  // The code file still says NEXT although the manifests promise a later version. Only the texts
  // differ from what the page has, so they are all it fetches besides the manifests.
  publish(after(NEXT), { ...changes, [TEXTS]: built(TEXTS) });
  await page.reload();
  await player.untilOpen('UITopNotify');
  // One start before the update and one after it, both with the version that the code itself
  // names.
  expect(starts.slice(3)).toEqual([NEXT, NEXT]);
  expect(fetched.sort()).toEqual([...manifests, TEXTS].sort());

  withdraw();
  await page
    .context()
    .route(`${site.url}version.manifest`, (route) => route.fulfill({ status: 404 }));
  await page.reload();
  await expect.poll(() => starts.at(-1)).toBe(version);
});

test('a browser that stores nothing runs what the server has', async () => {
  publish(NEXT, { [TEXTS]: built(TEXTS).replaceAll('Welcome', 'A new welcome') });
  // Without a service worker the page has to ignore the published update: it requests nothing of
  // it and shows the built version.
  const page = await openPage('sounds.json', { serviceWorkers: 'block' });
  const { fetched } = listen(page);
  await page.goto(site.url);
  const player = new PagePlayer(page);
  await player.untilOpen('UILoginSDK');
  await expect.poll(() => player.text('LoginSDK/version')).toBe(version);
  expect(fetched).toEqual([]);
});
