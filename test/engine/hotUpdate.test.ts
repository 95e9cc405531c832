/*
 * Runs whole updates with a HotUpdateManager against a fake web server, a clock moved by hand and,
 * except in the last test, files in memory. Before each test the cache gets version 1.0.0, and a
 * test then usually publishes a newer version, starts an update, steps the clock and compares the
 * events, the files and the version left in the cache. The helpers share the current server, cache
 * path and list of raised errors. A manager must be made after the install, because it reads its
 * local manifest from the cache.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { zipSync } from 'fflate';
import { afterAll, beforeEach, expect, test } from 'vitest';
import {
  errorHook,
  type FileSystem,
  files,
  type HotUpdateEvent,
  HotUpdateManager,
  Manifest,
  type ManifestAsset,
  MemoryFiles,
  md5,
  NEW_PROJECT_MANIFEST,
  PROJECT_MANIFEST,
  prepareFiles,
  storage,
} from '../../engine';
import { useFakeHttp, useManualTime } from '../../engine/testing';
import { FolderFiles } from '../../engine/testing/FolderFiles';

const time = useManualTime();
const bytes = (text: string) => new TextEncoder().encode(text);
/**
 * This real folder is made when the module loads and removed after the last test. The other tests
 * stay in memory.
 */
const folder = mkdtempSync(join(tmpdir(), 'files-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * These are replaced before each test. The helpers read the variables when called, so they work
 * with the current server and cache.
 */
let web = useFakeHttp();
let cache = '';
let raised: unknown[] = [];
// The handler looks up the variable at each error, so assigning a new empty array to it is enough
// to start counting afresh.
errorHook.handle = (error) => raised.push(error);

type Contents = Record<string, string | Uint8Array>;

/**
 * Sums and sizes are taken from the real bytes, so a server that later sends other content no
 * longer matches the manifest. Fields in the last argument are spread last and win over the
 * defaults.
 */
function manifest(version: string, contents: Contents, more: object = {}): string {
  const assets: Record<string, ManifestAsset> = {};
  for (const [path, content] of Object.entries(contents)) {
    const data = typeof content === 'string' ? bytes(content) : content;
    assets[path] = { md5: md5(data), size: data.length, compressed: path.endsWith('.zip') };
  }
  const remoteManifestUrl = 'http://cdn/project.manifest';
  const remoteVersionUrl = 'http://cdn/version.manifest';
  const baseUrl = 'http://cdn/files';
  return JSON.stringify({ version, assets, remoteManifestUrl, remoteVersionUrl, baseUrl, ...more });
}

/**
 * From the old set to the new one, two files change, one is added and one stays the same. An
 * update therefore loads three files of 8, 5 and 1 bytes, 14 in all.
 */
const OLD: Contents = { 'main.js': 'old main', 'data/a.json': 'old a', 'data/same.json': 'same' };
const NEW: Contents = { ...OLD, 'main.js': 'new main', 'data/a.json': 'new a', 'new/b.txt': 'b' };

/**
 * A later reply for the same address replaces the earlier one. Tests use this to damage a file
 * after publishing, and publish again to repair it.
 */
function publish(contents: Contents, version = '1.0.1', more?: object): void {
  web.reply('http://cdn/version.manifest', JSON.stringify({ version }));
  web.reply('http://cdn/project.manifest', manifest(version, contents, more));
  for (const [path, content] of Object.entries(contents)) {
    web.reply(`http://cdn/files/${path}`, content);
  }
}

/**
 * The file system must be chosen first, since the writes below go to the current one. The cache
 * path ends in a slash, so relative paths are simply appended to it.
 */
function install(system: FileSystem): void {
  files.use(system);
  cache = `${system.writablePath}cache/`;
  files.writeText(cache + PROJECT_MANIFEST, manifest('1.0.0', OLD));
  for (const [path, text] of Object.entries(OLD)) files.writeText(cache + path, text as string);
}

beforeEach(() => {
  raised = [];
  web = useFakeHttp();
  install(new MemoryFiles());
});

/** A manager for the current cache, and the codes of its events. */
function manager() {
  // The listener is set before the manifest is loaded, so an event from loading would be recorded
  // too. Progress events are left out of the codes because their number depends on how many files
  // are loaded.
  const made = new HotUpdateManager(cache);
  const events: HotUpdateEvent[] = [];
  made.onEvent = (event) => events.push(event);
  made.loadLocalManifest(Manifest.read(files.readText(cache + PROJECT_MANIFEST), cache));
  const codes = () => events.map(({ code }) => code).filter((code) => code !== 'progress');
  return { manager: made, events, codes };
}

/** The files in the cache by path, without the manifest. */
function contents(): Contents {
  const paths = files.list(cache).filter((path) => path !== cache + PROJECT_MANIFEST);
  return Object.fromEntries(
    paths.map((path) => [path.slice(cache.length), files.readText(path)]).sort(),
  );
}

const sorted = (list: Contents) => Object.fromEntries(Object.entries(list).sort());
/**
 * Reads the manifest on disk, not the one held by a manager, so it shows what the next start would
 * find.
 */
const cachedVersion = () => JSON.parse(files.readText(cache + PROJECT_MANIFEST)).version;

// In the third case nothing is published, and the fresh fake server has no reply for the version
// address. In the last one a reply arrives but isn't JSON.
test.each([
  ['up to date', () => publish(OLD, '1.0.0')],
  ['new version', () => publish(NEW)],
  ['manifest download failed', () => {}],
  ['manifest parse failed', () => web.reply('http://cdn/version.manifest', '<html>')],
])('a check ends in "%s"', (code, prepare) => {
  prepare();
  const { manager: am, codes } = manager();
  am.checkUpdate();
  // No event comes from within the call itself. A caller can still set up its state after starting
  // a check.
  expect(codes()).toEqual([]);
  time.step(10);
  expect(codes()).toEqual([code]);
});

test('nothing is checked without a readable local manifest', () => {
  const am = new HotUpdateManager(cache);
  const codes: string[] = [];
  am.onEvent = ({ code }) => codes.push(code);
  expect(am.loadLocalManifest(Manifest.read('{"version":', cache))).toBe(false);
  am.checkUpdate();
  time.step(10);
  expect(codes).toEqual(['no local manifest']);
});

test('an update downloads what has changed, two files at a time, and replaces the manifest last', () => {
  publish(NEW, '1.0.1', { searchPaths: ['src'] });
  // With 10 ms per reply, the manifest arrives at 10 ms and the first two files are still on their
  // way at 15 ms, which is where the test looks.
  web.delay = 10;
  const { manager: am, events, codes } = manager();
  let manifests: string[] = [];
  am.onEvent = (event) => {
    events.push(event);
    if (event.code !== 'new version') return;
    // The new manifest waits in a folder beside the cache, named like it with "_temp" added, while
    // the cache keeps the old one. Both are read at the moment the new version is announced.
    const both = [cache + PROJECT_MANIFEST, `${cache.slice(0, -1)}_temp/${NEW_PROJECT_MANIFEST}`];
    manifests = both.map((path) => JSON.parse(files.readText(path)).version);
  };
  am.update();
  // Neither does anything now.
  am.update();
  am.checkUpdate();
  expect(am.updating).toBe(true);
  time.step(15);
  expect(manifests).toEqual(['1.0.0', '1.0.1']);
  // The first call was for the manifest. The third changed file isn't requested yet, as two are
  // already loading.
  expect(web.calls.slice(1).map(({ address }) => address)).toEqual([
    'http://cdn/files/main.js',
    'http://cdn/files/data/a.json',
  ]);
  expect(contents()).toEqual(sorted(OLD));
  time.step(100);
  expect(codes()).toEqual(['new version', 'update finished']);
  // Progress counts the files that have to be loaded, not those in the manifest: three of four
  // here.
  expect(events.filter(({ code }) => code === 'progress').map(({ ratio }) => ratio)).toEqual([
    1 / 3,
    2 / 3,
    1,
  ]);
  expect(events.at(-1)).toMatchObject({ downloadedBytes: 14, totalBytes: 14 });
  expect([contents(), cachedVersion()]).toEqual([sorted(NEW), '1.0.1']);
  // The search path "src" from the manifest is resolved inside the cache, and the cache itself
  // comes first.
  expect([am.updating, am.localManifest?.searchPaths]).toEqual([false, [cache, `${cache}src/`]]);
  expect(files.exists(`${cache.slice(0, -1)}_temp/`)).toBe(false);
});

test('after a failure, only the failed files are downloaded again, and the cache stays as it was until then', () => {
  publish(NEW);
  // This file arrives with 7 bytes instead of 8 and another sum, while the next one doesn't arrive
  // at all. Both count as failed files.
  web.reply('http://cdn/files/main.js', 'damaged');
  web.reply('http://cdn/files/new/b.txt', { failure: 'error' });
  const { manager: am, codes } = manager();
  am.update();
  time.step(100);
  expect(codes()).toEqual(['new version', 'file error', 'file error', 'update failed']);
  expect([contents(), cachedVersion(), am.updating]).toEqual([sorted(OLD), '1.0.0', false]);
  publish(NEW);
  web.calls.length = 0;
  am.downloadFailed();
  time.step(100);
  // The address prefix has 17 characters. The file "data/a.json" is missing from the list because
  // its first download was good and was kept.
  expect(web.calls.map(({ address }) => address.slice(17))).toEqual(['main.js', 'new/b.txt']);
  expect(codes().at(-1)).toBe('update finished');
  expect([contents(), cachedVersion()]).toEqual([sorted(NEW), '1.0.1']);
});

test('if the server is silent, a check or download ends in time, without waiting for each file', () => {
  publish(NEW);
  const { manager: am, events, codes } = manager();
  web.delay = Number.MAX_SAFE_INTEGER;
  am.checkUpdate();
  time.step(20_000);
  expect(codes()).toEqual(['manifest download failed']);
  web.delay = 0;
  am.onEvent = (event) => {
    events.push(event);
    // The manifest still arrives at once, and the server falls silent just before the files are
    // requested.
    if (event.code === 'new version') web.delay = Number.MAX_SAFE_INTEGER;
  };
  web.calls.length = 0;
  am.update();
  time.step(20_000);
  expect(codes().at(-1)).toBe('update failed');
  // Waiting for every file in turn would give at least four calls: the manifest and three files.
  // The download gives up before that.
  expect(web.calls).toHaveLength(3);
  web.delay = 0;
  am.downloadFailed();
  time.step(100);
  expect([codes().at(-1), contents()]).toEqual(['update finished', sorted(NEW)]);
});

test('archives are unpacked in place; a damaged one counts as failed', () => {
  const archive = zipSync({ 'deep/c.txt': bytes('c'.repeat(500)), 'd.txt': bytes('d') });
  // The manifest is built from the shortened archive, so sum and size match, and it is the
  // unpacking that fails.
  publish({ 'data/pack.zip': archive.subarray(0, -30) });
  const { manager: am, codes } = manager();
  am.update();
  time.step(100);
  expect(codes()).toEqual(['new version', 'decompression error', 'update failed']);
  expect(contents()).toEqual(sorted(OLD));
  web.reply('http://cdn/files/data/pack.zip', archive);
  // The full archive doesn't match the sum of the shortened one in the manifest, so the check has
  // to be replaced for the second attempt.
  am.verify = () => true;
  am.downloadFailed();
  time.step(100);
  expect(codes().at(-1)).toBe('update finished');
  // Entries are placed relative to the folder of the archive, so "deep/c.txt" in "data/pack.zip"
  // becomes "data/deep/c.txt". The archive itself doesn't stay in the cache, and old files that
  // the new manifest doesn't name are kept.
  const unpacked = { 'data/deep/c.txt': 'c'.repeat(500), 'data/d.txt': 'd' };
  expect(contents()).toEqual(sorted({ ...OLD, ...unpacked }));
});

// These leave the folder by a leading parent step, an absolute path, parent steps after a harmless
// start, a drive letter or backslashes. In a manifest such a path stops the update before any file
// is loaded; in an archive it fails that archive.
test.each(['../out.js', '/etc/out', 'a/../../out', 'C:/out', 'a\\..\\..\\out'])(
  'a manifest or an archive that names "%s" is refused',
  (path) => {
    publish({ [path]: 'evil' });
    const { manager: am, codes } = manager();
    am.update();
    time.step(100);
    expect(codes()).toEqual(['manifest parse failed']);
    publish({ 'pack.zip': zipSync({ [path]: bytes('evil') }) });
    am.update();
    time.step(100);
    expect(codes().slice(1)).toEqual(['new version', 'decompression error', 'update failed']);
    expect(contents()).toEqual(sorted(OLD));
  },
);

/** Files that stop responding after some changes, as if the program had been killed there. */
class CutFiles extends MemoryFiles {
  /**
   * The number of changes still allowed. Subtracting one from infinity gives infinity, so there is
   * no limit until a test sets one.
   */
  left = Number.POSITIVE_INFINITY;
  private busy = false;

  private change(step: () => void): void {
    // A change that is made through another one, such as a move that writes, belongs to the outer
    // change and isn't counted again.
    if (this.busy) {
      step();
      return;
    }
    // With 2 left, two changes succeed and the third throws. The count goes on below zero, so
    // later ones throw as well.
    if (this.left-- <= 0) throw new Error('the program has ended');
    this.busy = true;
    step();
    this.busy = false;
  }

  override write(path: string, data: Uint8Array): void {
    this.change(() => super.write(path, data));
  }

  override move(from: string, to: string): void {
    this.change(() => super.move(from, to));
  }

  override remove(path: string): void {
    this.change(() => super.remove(path));
  }
}

test('if interrupted at any point, the next start finds either the old version or the new one, and can continue', () => {
  const versions: string[] = [];
  // Each round allows one more change than the last. The loop ends with the first round that
  // raises no error, when the whole update fitted within the limit.
  for (let cut = 0; versions.length === 0 || raised.length > 0; cut++) {
    raised = [];
    const system = new CutFiles();
    install(system);
    publish(NEW);
    // Set after the install, whose own writes must not use up the allowed changes.
    system.left = cut;
    manager().manager.update();
    time.step(100);
    system.left = Number.POSITIVE_INFINITY;
    // Stands for the next start, which has to settle whatever the cut left behind before anything
    // reads the cache.
    prepareFiles(cache);
    const version = cachedVersion();
    versions.push(version);
    // The files must all belong to the version that the manifest names. A mixture of old and new
    // fails here for either version.
    expect(contents(), `cut ${cut}`).toEqual(sorted(version === '1.0.1' ? NEW : OLD));
    const next = manager();
    next.manager.update();
    time.step(100);
    expect(next.codes().at(-1)).toBe(version === '1.0.1' ? 'up to date' : 'update finished');
    expect([contents(), cachedVersion()]).toEqual([sorted(NEW), '1.0.1']);
  }
  // The old version for a while, then the new one for good.
  expect(new Set(versions).size).toBe(2);
  // "1.0.0" sorts before "1.0.1", so a later cut that fell back to the old version would break the
  // order.
  expect(versions).toEqual([...versions].sort());
});

test('a temporary disk error costs an attempt, not the update', () => {
  for (let cut = 0; cut < 12; cut++) {
    const system = new CutFiles();
    install(system);
    publish(NEW);
    system.left = cut;
    const { manager: am, codes } = manager();
    am.update();
    time.step(100);
    system.left = Number.POSITIVE_INFINITY;
    // Unlike after an interruption, the same manager carries on without a new start. Some cuts end
    // in a failed update that needs a second attempt; the others must finish by themselves.
    if (codes().at(-1) === 'update failed') am.downloadFailed();
    time.step(100);
    expect(codes().at(-1), `cut ${cut}`).toBe('update finished');
    expect([contents(), cachedVersion()]).toEqual([sorted(NEW), '1.0.1']);
  }
});

test('works on a real folder, whose files the next start finds through the saved search paths', () => {
  install(new FolderFiles(folder));
  publish(NEW);
  const { manager: am, codes } = manager();
  am.update();
  time.step(100);
  expect(codes()).toEqual(['new version', 'update finished']);
  expect(contents()).toEqual(sorted(NEW));
  // The cache stands before the empty path, so a plain relative path finds the updated file first.
  storage.set('HotUpdateSearchPaths', JSON.stringify([cache, '']));
  prepareFiles(cache);
  expect(files.readText('data/a.json')).toBe('new a');
  // Storage and search paths are shared by the whole module and outlive the test, so both are set
  // back.
  storage.remove('HotUpdateSearchPaths');
  files.searchPaths = [''];
});
