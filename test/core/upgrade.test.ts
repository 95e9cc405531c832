/*
 * Runs the updater against a real local HTTP server and a temporary folder that acts as the
 * phone's disk. `startGame` loads the program afresh, so calling it again within a test is a
 * restart: only `folder` and `store` carry over. A test sets `remote`, `intercept` or `habits`,
 * starts the game, waits for `end` or `until`, and then looks at the outcome, the requested paths
 * and the files. `expectGame` usually closes a test by starting once more and comparing version
 * and contents.
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type FileSystem, MemoryStore, md5 } from '../../engine';
import { UpgradeEvent } from '../../src/core/UpgradeEvent';
import { UIID } from '../../src/ui/UIID';
// Compile this now, and not within the first test's time limit.
import '../../src/upgrade/Upgrade';

type Contents = Record<string, string>;

const OLD: Contents = { 'main.js': 'old main', 'data/a.json': 'old a', 'data/same.json': 'same' };
/**
 * Compared with OLD, two files are changed, one is added and 'data/same.json' stays, so a complete
 * update needs three downloads.
 */
const NEW: Contents = { ...OLD, 'main.js': 'new main', 'data/a.json': 'new a', 'data/b.json': 'b' };

/** The server's answer; each request may change it. */
let remote = { version: '1.0.0.0', contents: OLD };
let asked: string[] = [];
/** Can answer instead of the server. */
let intercept: ((path: string, response: ServerResponse) => boolean) | null = null;

/**
 * The hashes are taken from the UTF-8 bytes, which are also what the server sends for a text.
 */
const manifest = (version: string, contents: Contents) =>
  JSON.stringify({
    version,
    assets: Object.fromEntries(
      Object.entries(contents).map(([path, text]) => [
        path,
        { md5: md5(new TextEncoder().encode(text)) },
      ]),
    ),
  });

const server = createServer(({ url = '', headers }, response) => {
  const path = url.replace(/^\/(cdn\/)?|\?.*$/g, '');
  // Recorded before `intercept` is asked, so requests that it answers or breaks off are counted
  // too.
  asked.push(path);
  if (intercept?.(path, response)) return;
  const { version, contents } = remote;
  // The port is known only at run time, so the addresses are built from the host that the client
  // used.
  const base = `http://${headers.host}`;
  const answers: Contents = {
    ...contents,
    init: JSON.stringify({ server_url: `${base}/list`, cdn_url: `${base}/cdn`, version }),
    'version.manifest': JSON.stringify({ version }),
    'project.manifest': manifest(version, contents),
  };
  const body = answers[path];
  response.statusCode = body === undefined ? 404 : 200;
  response.end(body);
});

let address = '';
beforeAll(async () => {
  // Port 0 makes the system pick a free one.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  // One test leaves an answer unfinished. `close` alone would leave that connection open.
  server.closeAllConnections();
  server.close();
  rmSync(folder, { recursive: true, force: true });
});

let folder = '';
let store = new MemoryStore();
/** Overrides how the phone's file system behaves. */
let habits: Partial<FileSystem> = {};

// Each test gets a new phone: an empty folder, an empty store and the app in version 1.0.0.0.
beforeEach(() => {
  if (folder) rmSync(folder, { recursive: true, force: true });
  folder = mkdtempSync(join(tmpdir(), 'upgrade-'));
  store = new MemoryStore();
  habits = {};
  install('1.0.0.0', OLD);
  remote = { version: '1.0.0.0', contents: OLD };
  asked = [];
  intercept = null;
});

/** Installs the app itself on the phone. Its own files aren't part of the cache. */
function install(version: string, contents: Contents): void {
  mkdirSync(join(folder, 'app/data'), { recursive: true });
  writeFileSync(join(folder, 'app/version.manifest'), JSON.stringify({ version }));
  for (const [path, text] of Object.entries(contents))
    writeFileSync(join(folder, 'app', path), text);
}

/** Restarts the program on the same phone. */
async function startGame() {
  // Without this, the imports below would return the modules of the previous start, together with
  // their state. They must therefore be dynamic and come after this line.
  vi.resetModules();
  const engine = await import('../../engine');
  const { files, http, log, resources, storage } = engine;
  log.info = log.debug = log.error = () => {};
  const { useFakeHost, useManualTime } = await import('../../engine/testing');
  const { FolderFiles } = await import('../../engine/testing/FolderFiles');
  const { Upgrade } = await import('../../src/upgrade/Upgrade');
  const { installModules } = await import('../../src/core/resourceIndex');
  const { Config } = await import('../../src/Config');
  const { EventMgr } = await import('../../src/core/EventMgr');
  const { uiManager } = await import('../../src/ui/uiManager');
  const time = useManualTime();
  const host = useFakeHost();
  const events: unknown[] = [];
  const dialogs: { id?: number; confirmCallback: () => void }[] = [];
  // The habits become properties of the object itself and so hide the methods of its class.
  files.use(Object.assign(new FolderFiles(folder), habits));
  files.searchPaths = [`${folder}/app/`];
  storage.use(store);
  engine.prepareFiles();
  installModules();
  resources.install([{ kind: 'text', path: 'project', load: () => manifest('1.0.0.0', OLD) }]);
  uiManager.open = (id?: number, args?: unknown) => {
    // `id` comes last so that a field of that name in the arguments can't replace it.
    dialogs.push({ ...(args as { confirmCallback: () => void }), id });
  };
  EventMgr.on(UpgradeEvent.UPGRADE_FINISH, () => events.push('finish'));
  EventMgr.on(UpgradeEvent.VERIFY_ASSET_PROGRESS, (ratio) => events.push(ratio));
  const { transport } = http;
  let alive = true;
  let pending = 0;
  // Requests to other hosts never leave the machine: they are recorded with their full address and
  // fail at once. For the others, `pending` tells `until` that a real answer is due, and answers
  // that arrive after the game's end are dropped.
  http.transport = (request, body, answer) => {
    if (!request.address.startsWith(address)) {
      asked.push(request.address);
      answer({ failure: 'error' });
      return;
    }
    pending++;
    transport(request, body, (raw) => {
      pending--;
      if (alive) answer(raw);
    });
  };
  Config.CheckURL = `${address}/init?v=[LVersion]`;
  const game = {
    events,
    Upgrade,
    read: (path: string) => files.readText(path),
    version: () => String(Config.LVersion),
    // Each round gives real time to the network and the disk, then moves the game's clock by 10
    // ms. After about 5000 rounds it throws, listing events and requests to show where the update
    // got stuck.
    async until(condition: () => boolean) {
      for (let i = 0; !condition(); i++) {
        if (i > 5000) throw new Error(`The update never ends: ${JSON.stringify([events, asked])}`);
        // The server answers in real time, so the game's time mustn't run so far ahead that it
        // gives up.
        await new Promise((resolve) => (pending ? setTimeout(resolve, 1) : setImmediate(resolve)));
        time.step(10);
      }
    },
    /** Returns how the update ends. */
    async end() {
      // A restart takes precedence over a dialog, and a dialog over 'finish'. A dialog's button is
      // pressed here, and as there was no restart before, one counted afterwards is due to the
      // button.
      await game.until(() => host.restarts > 0 || dialogs.length > 0 || events.includes('finish'));
      alive = false;
      if (host.restarts > 0) return 'restart';
      if (!dialogs[0]) return 'finish';
      dialogs[0].confirmCallback();
      return UIID.UITopNotify === dialogs[0].id && host.restarts > 0 ? 'restart dialog' : 'new app';
    },
    kill() {
      // Cutting off the answers is enough, because the game's clock moves only while `until` runs.
      alive = false;
    },
  };
  Upgrade.upgrade(() => events.push('done'));
  return game;
}

/**
 * '.js' also matches '.json', so this covers the content files but neither 'init' nor the
 * manifests.
 */
const downloads = () => asked.filter((path) => path.includes('.js'));

/** Expects the game to run with all files of this version. */
async function expectGame(version: string, contents: Contents) {
  const game = await startGame();
  expect(await game.end()).toBe('finish');
  expect([game.version(), game.Upgrade.finish]).toEqual([version, true]);
  for (const [path, text] of Object.entries(contents)) expect(game.read(path)).toBe(text);
  return game;
}

test('the game continues if there is no newer version', async () => {
  const game = await expectGame('1.0.0.0', OLD);
  expect(game.events).toEqual(['done', 'finish']);
  // With equal versions not even a manifest is requested.
  expect(asked).toEqual(['init']);
});

test('a newer version is downloaded, verified, and used from the next start on', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  const game = await startGame();
  expect(await game.end()).toBe('restart');
  expect(downloads().sort()).toEqual(['data/a.json', 'data/b.json', 'main.js']);
  // One of three files verified gives 1/3, and so on. `finish` stays false because the running
  // program still uses the old files.
  expect([game.events, game.Upgrade.finish]).toEqual([[1 / 3, 2 / 3, 1], false]);
  expect(store.getItem('HotVersion')).toBe('1.0.1.0');
  asked = [];
  await expectGame('1.0.1.0', NEW);
  expect(asked).toEqual(['init']);
});

test('only a damaged file is downloaded again', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  let damaged = 0;
  intercept = (path, response) => {
    // The first request gets a complete answer with the wrong text, which only the hash can
    // reveal. Later requests go to the server, making 3 + 1 = 4 downloads.
    if (path !== 'main.js' || damaged++ > 0) return false;
    response.end('new ma');
    return true;
  };
  expect(await (await startGame()).end()).toBe('restart');
  expect(downloads().filter((path) => path === 'main.js')).toHaveLength(2);
  expect(downloads()).toHaveLength(4);
  await expectGame('1.0.1.0', NEW);
});

test('after five failed rounds the player is asked to restart, with the old files', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  intercept = (path, response) => {
    if (path !== 'main.js') return false;
    response.destroy();
    return true;
  };
  const game = await startGame();
  expect(await game.end()).toBe('restart dialog');
  expect(downloads().filter((path) => path === 'main.js')).toHaveLength(5);
  // The other files did arrive, but a partial update mustn't be mixed with the old version.
  expect([game.read('main.js'), game.read('data/a.json')]).toEqual(['old main', 'old a']);
  remote = { version: '1.0.0.0', contents: OLD };
  await expectGame('1.0.0.0', OLD);
});

test('an app newer than its downloads discards them', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  await (await startGame()).end();
  const newest = { ...NEW, 'main.js': 'newest main' };
  install('1.0.2.0', newest);
  remote = { version: '1.0.2.0', contents: newest };
  expect(await (await startGame()).end()).toBe('restart');
  await expectGame('1.0.2.0', newest);
});

test('a game closed during a download restarts with its old files', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  intercept = (path, response) => {
    if (path !== 'data/b.json') return false;
    // The answer is begun but never ended, so this download stays open until the game is killed.
    response.write('b');
    return true;
  };
  const game = await startGame();
  await game.until(() => asked.includes('data/b.json'));
  game.kill();
  // Neither 'main.js' nor the folder 'data' may be in the cache while a download is incomplete.
  expect(readdirSync(join(folder, 'cache')).sort()).toEqual([
    'project.manifest',
    'version.manifest',
  ]);
  intercept = null;
  remote = { version: '1.0.0.0', contents: OLD };
  await expectGame('1.0.0.0', OLD);
  remote = { version: '1.0.1.0', contents: NEW };
  expect(await (await startGame()).end()).toBe('restart');
  await expectGame('1.0.1.0', NEW);
});

test('files not verified because the game was closed are verified at the next start', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  const game = await startGame();
  // One event means that one of the three files is verified. The next start reports three again,
  // so it checks them all instead of resuming.
  await game.until(() => game.events.length === 1);
  game.kill();
  const next = await startGame();
  expect(await next.end()).toBe('restart');
  expect(next.events).toHaveLength(3);
  await expectGame('1.0.1.0', NEW);
});

test('a disk that damages files leads to a dialog, not to endless restarts', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  const ends: string[] = [];
  for (let i = 0; i < 3; i++) {
    const game = await startGame();
    // By the first event the downloads are in the cache, so they can be overwritten while two of
    // them still await verification.
    await game.until(() => game.events.length === 1);
    for (const path of ['main.js', 'data/a.json', 'data/b.json']) {
      writeFileSync(join(folder, 'cache', path), 'damaged');
    }
    ends.push(await game.end());
    expect(game.read('main.js')).toBe('old main');
  }
  // Damage found twice leads to a restart each time. The third time, the player is asked.
  expect(ends).toEqual(['restart', 'restart', 'restart dialog']);
});

// The numbers are the expected downloads: a lack of storage is noticed before the first one, a
// failure to keep files only after all three.
test.each<[string, Partial<FileSystem>, number]>([
  ['no storage', { canKeep: async () => false }, 0],
  ['a full storage', { keep: () => Promise.reject(new Error('full')) }, 3],
])(
  'an update that finds %s is skipped, and the game continues as it is',
  async (_, own, fetched) => {
    remote = { version: '1.0.1.0', contents: NEW };
    habits = own;
    const game = await startGame();
    expect(await game.end()).toBe('finish');
    expect([game.version(), downloads().length]).toEqual(['1.0.0.0', fetched]);
  },
);

test('an update missing after the restart leads to a dialog with a button to try again', async () => {
  remote = { version: '1.0.1.0', contents: NEW };
  const ends: string[] = [];
  for (let i = 0; i < 3; i++) {
    ends.push(await (await startGame()).end());
    // Only the files vanish, while `store` still remembers the update. The second start notices
    // this and shows the dialog, and after its button the third start downloads everything again.
    rmSync(join(folder, 'cache'), { recursive: true });
  }
  expect(ends).toEqual(['restart', 'restart dialog', 'restart']);
});

test.each([
  ['no answer', '', 'restart dialog'],
  ['not JSON', '<html>', 'restart dialog'],
  ['no server list', '{"version":"1.0.0.0"}', 'restart dialog'],
  ['a higher second number', '{"server_url":"x","version":"1.1"}', 'new app'],
  ['the minimum answer', '{"server_url":"x"}', 'finish'],
])('start-up check: %s', async (_what, body, expected) => {
  intercept = (_path, response) => {
    response.end(body);
    return true;
  };
  const game = await startGame();
  expect(await game.end()).toBe(expected);
  expect(game.Upgrade.finish).toBe(expected === 'finish');
});

test('downloads use secure connections, except from the local machine', async () => {
  intercept = (_path, response) => {
    response.end('{"server_url":"x","version":"1.0.1","cdn_url":"http://far.away/cdn"}');
    return true;
  };
  expect(await (await startGame()).end()).toBe('restart dialog');
  expect(asked).toEqual(['init', 'https://far.away/cdn/version.manifest']);
});
