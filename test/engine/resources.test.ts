/*
 * Exercises loading, caching, retrying and failing of assets against fake files and a manual
 * clock. A test registers assets, starts loads with a recorder's `done`, and steps the time to let
 * the answers arrive. Loads that rest on real promises also need a turn of the event loop between
 * steps. Each test uses paths of its own, so that one test's cached assets can't answer another's
 * loads.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  asset,
  type Clip,
  Component,
  errorHook,
  type Frame,
  installPictures,
  instantiate,
  resources,
  Texture,
  use,
} from '../../engine';
import { useFakeAssets, useManualTime } from '../../engine/testing';

const time = useManualTime();
const assets = useFakeAssets();
let raised: string[] = [];
errorHook.handle = (error) => raised.push((error as Error).message);
beforeEach(() => {
  raised = [];
});

/** Records how loads end, in order. */
function recorder() {
  const ends: unknown[] = [];
  // A failure is recorded as its message and a success as the very object, so that tests can check
  // identity with `toBe`.
  const done = (error: Error | null, result: unknown) => ends.push(error?.message ?? result);
  return { ends, done };
}

test('a load never answers within the call, even for cached assets', () => {
  const { ends, done } = recorder();
  assets.add('json', 'data/a', '{"size": 3}');
  resources.load('data/a', 'json', undefined, done);
  // Even after the call has returned, the asset isn't in the cache: it appears there only when
  // time moves on.
  expect([ends.length, resources.cached('data/a')]).toEqual([0, null]);
  time.step(1);
  expect(ends).toEqual([{ size: 3 }]);
  resources.load('data/a', 'json', undefined, done);
  // The asset is cached by now, yet the second answer still waits for the next step. Callers can
  // rely on their code after `load` running first.
  expect(ends).toHaveLength(1);
  time.step(1);
  expect(ends[1]).toBe(ends[0]);
  expect(resources.cached('data/a')).toBe(ends[0]);
});

test('overlapping loads of the same path all complete with the same object, which is read once', () => {
  const { ends, done } = recorder();
  assets.add('json', 'data/b', '{}');
  for (let i = 0; i < 3; i++) resources.load('data/b', 'json', undefined, done);
  time.step(1);
  expect(ends).toHaveLength(3);
  // A set keeps one entry per object, so size 1 means that the three callers share one parsed
  // result.
  expect(new Set(ends).size).toBe(1);
  expect(assets.asked.filter((path) => path === 'data/b')).toHaveLength(1);
});

test('a path can have several kinds of assets', () => {
  assets.add('text', 'data/c', 'words');
  assets.add('json', 'data/c', '[1]');
  resources.load('data/c', 'json');
  time.step(1);
  // Loading one kind leaves the other unloaded. `cached` tells what has been loaded, `known` what
  // could be.
  expect(resources.cached('data/c', 'text')).toBeNull();
  expect(resources.cached('data/c', 'json')).toEqual([1]);
  expect(resources.known('data/c', 'text')).toBe(true);
  expect(resources.known('data/c', 'audio')).toBe(false);
});

test('a failure gives an error with the file and the cause, and no asset', () => {
  const { ends, done } = recorder();
  assets.add('json', 'data/broken', '{"half":');
  assets.add('text', 'data/lost', '');
  assets.failures['data/lost'] = new Error('connection lost');
  for (const path of ['data/broken', 'data/lost', 'data/unknown']) {
    // Without a kind, the loader has to find out by the path alone what to load. The three paths
    // fail in different ways: while parsing, while reading, and because nothing is registered
    // there.
    resources.load(path, undefined, undefined, done);
  }
  time.step(1);
  expect(ends).toHaveLength(3);
  for (const text of [
    /json 'data\/broken': .*JSON/,
    /'data\/lost': connection/,
    /'data\/unknown'/,
  ]) {
    // The messages are looked up anywhere in the list, as the order in which the failures arrive
    // is not part of the contract.
    expect(ends).toContainEqual(expect.stringMatching(text));
  }
  expect(resources.cached('data/broken')).toBeNull();
  // What has failed once can be loaded later.
  delete assets.failures['data/lost'];
  resources.load('data/lost', 'text', undefined, done);
  time.step(1);
  expect(ends[3]).toBe('');
});

test('a folder keeps the order of the index, whatever order its files arrive in', () => {
  for (const name of ['x', 'y', 'z']) assets.add('text', `folder/${name}`, name);
  // x comes first in the index but arrives last, so a list built in order of arrival would be y,
  // z, x.
  assets.delays['folder/x'] = 50;
  const steps: number[][] = [];
  const { ends, done } = recorder();
  resources.loadFolder(
    'folder/',
    'text',
    (completed, total) => steps.push([completed, total]),
    done,
  );
  time.step(40);
  // Two of the three files are there after 40 ms, but the folder answers only when it is complete,
  // at 50 ms.
  expect(ends).toEqual([]);
  time.step(20);
  expect(ends).toEqual([['x', 'y', 'z']]);
  expect(steps).toEqual([
    [1, 3],
    [2, 3],
    [3, 3],
  ]);
  // A folder without files is a success with an empty list, not an error.
  resources.loadFolder('nothing/here', undefined, undefined, done);
  time.step(1);
  expect(ends[1]).toEqual([]);
});

class Holder extends Component {
  static override readonly stored = ['items'];
  items: unknown[] = [];
}

test('a loaded prefab can be instantiated at once, as everything it references has been loaded with it', () => {
  // The two prefabs refer to each other. Loading must cope with the cycle instead of waiting for
  // itself forever.
  const inner = { with: use(Holder, { items: [asset('prefab', 'p/outer')] }) };
  const items = [asset('prefab', 'p/inner'), asset('text', 'p/words'), asset('text', 'p/lost')];
  assets.add('prefab', 'p/outer', { with: use(Holder, { items }) });
  assets.add('prefab', 'p/inner', inner);
  assets.add('text', 'p/words', 'hello');
  assets.add('text', 'p/lost', 'found');
  assets.delays['p/words'] = 30;
  assets.failures['p/lost'] = 'gone';
  const { ends, done } = recorder();
  resources.load('p/outer', 'prefab', undefined, done);
  time.step(20);
  // The words take 30 ms, so at 20 ms the prefab is neither reported nor visible in the cache.
  expect([ends.length, resources.cached('p/outer')]).toEqual([0, null]);
  time.step(20);
  // It would be incomplete without the missing part.
  expect(ends).toEqual(["Can't load text 'p/lost': gone"]);
  // One failed part keeps both prefabs of the cycle out of the cache, so nobody can instantiate a
  // half-loaded one.
  expect([resources.cached('p/outer'), resources.cached('p/inner')]).toEqual([null, null]);
  delete assets.failures['p/lost'];
  resources.load('p/outer', 'prefab', undefined, done);
  // One millisecond is enough although the words take 30: they were loaded by the first attempt
  // and are kept.
  time.step(1);
  const prefab = resources.cached('p/outer', 'prefab');
  expect(ends[1]).toBe(prefab);
  const node = prefab && instantiate(prefab);
  const parts = [resources.cached('p/inner'), 'hello', 'found'];
  expect(node?.getComponent(Holder)?.items).toEqual(parts);
});

test('pictures are available at once, individually and as an atlas per folder; loading one fetches its page', () => {
  // The 20 by 10 pixels on the page count as 10 by 5 units at scale 2.
  const at = { page: 0, x: 0, y: 0, w: 20, h: 10, left: 0, top: 0, width: 10, height: 5 };
  const page = { file: 'a.webp', width: 64, height: 64 };
  const frames = { 'ui/faces/b': at, 'ui/faces/a': { ...at, x: 20 }, 'ui/other': at };
  installPictures({ version: '1', scale: 2, pages: [page], frames, fonts: {} }, 'art/');
  const frame = resources.cached('ui/faces/a', 'frame') as Frame;
  expect([frame.name, frame.width, frame.page.path]).toEqual(['a', 10, 'art/a.webp']);
  expect(resources.cached('ui/faces/a')).toBe(frame);
  const atlas = resources.cached('ui/faces', 'atlas');
  // The atlas keeps the order in which the frames were given, b before a, and leaves out
  // 'ui/other', which is in another folder.
  expect(atlas?.frames.map(({ name }) => name)).toEqual(['b', 'a']);
  expect(atlas?.frame('a')).toBe(frame);
  const { ends, done } = recorder();
  const fetched = vi.spyOn(Texture, 'fetch');
  resources.load('ui/faces/a', 'frame', undefined, done);
  // The request for the page goes out within the call, while the answer to the caller still waits
  // for the next step.
  expect(fetched).toHaveBeenCalledWith(frame.page);
  expect(ends).toEqual([]);
  time.step(1);
  expect(ends).toEqual([frame]);
});

test('animations read their index with the first successful load', async () => {
  const at = { page: 0, x: 0, y: 0, w: 20, h: 10, left: 0, top: 0, width: 10, height: 5 };
  const page = { file: 'a.webp', width: 64, height: 64, scale: 1 };
  const clips = { file: 'clips.json', paths: ['fx/boom', 'fx/glow'] };
  const index = { 'fx/boom': { rate: 20, frames: [at, at] }, 'fx/glow': { rate: 5, frames: [at] } };
  const asked: string[] = [];
  const read = async (file: string) => {
    asked.push(file);
    // A load is tried three times.
    if (asked.length <= 3) throw new Error('no line');
    return index;
  };
  const pictures = { version: '1', scale: 2, pages: [page], frames: {}, fonts: {}, clips };
  installPictures(pictures, 'art/', read);
  const { ends, done } = recorder();
  // The loads run strictly one after another, so that the second one starts after the first has
  // failed. Each round lets the time between tries pass and then gives pending promises a turn.
  for (const [i, path] of ['fx/boom', 'fx/boom', 'fx/glow'].entries()) {
    resources.load(path, 'clip', undefined, done);
    while (ends.length <= i) {
      time.step(500);
      await new Promise(setImmediate);
    }
  }
  // The duration of 'boom' follows from 2 frames at a rate of 20 per second: 0.1 seconds.
  const [lost, boom, glow] = ends as [string, Clip, Clip];
  expect(lost).toContain('no line');
  expect([boom.name, boom.duration, boom.frames[1]?.page.path]).toEqual([
    'boom',
    0.1,
    'art/a.webp',
  ]);
  expect(glow.name).toBe('glow');
  // Three failed reads belong to the first load and the fourth to the second. The third load finds
  // the index in memory, although it asks for another clip.
  expect(asked).toEqual(Array(4).fill('art/clips.json'));
});

test('the type of a download is detected from its content', () => {
  const png = new Uint8Array(24);
  png.set([0x89, 0x50, 0x4e, 0x47]);
  // A PNG has its width and height at byte 16, as big-endian 32-bit numbers, here 40 and 30. The
  // address has no file extension to go by.
  png.set([0, 0, 0, 40, 0, 0, 0, 30], 16);
  Object.assign(assets.addresses, { 'http://x/face?s=1': png, 'http://x/a.json': '{"a":1}' });
  const { ends, done } = recorder();
  for (const address of ['http://x/face?s=1', 'http://x/a.json', 'http://x/none']) {
    resources.loadUrl(address, undefined, done);
  }
  time.step(1);
  const [picture, json, missing] = ends as [Texture, unknown, string];
  expect(picture).toBeInstanceOf(Texture);
  expect([picture.width, picture.height]).toEqual([40, 30]);
  expect(json).toEqual({ a: 1 });
  expect(missing).toMatch(/'http:\/\/x\/none': status 404/);
  expect(resources.cached('http://x/face?s=1')).toBe(picture);
  // A download is cached under its full address, so the second request gives the same object
  // instead of parsing the text again.
  resources.loadUrl('http://x/a.json', undefined, done);
  time.step(1);
  expect(ends[3]).toBe(json);
});

test('lazily loaded assets can be read ahead, and then arrive by manual time', async () => {
  const load = async () => ({ children: { title: {} } });
  resources.install([{ kind: 'prefab', path: 'p/lazy', load }]);
  // The loader is a real promise, which stepping the manual clock can't settle. Once it has been
  // read ahead, a single step delivers the prefab.
  await assets.readAhead();
  resources.load('p/lazy');
  expect(resources.cached('p/lazy')).toBeNull();
  time.step(1);
  const prefab = resources.cached('p/lazy', 'prefab');
  expect(prefab && instantiate(prefab).child('title')).toBeTruthy();
});

test.each([
  ['temporarily still arrives', 2, 'here'],
  ['permanently is given up', 9, expect.stringContaining('connection lost')],
])('a file that fails %s', async (_, failures, end) => {
  const { ends, done } = recorder();
  let tries = 0;
  // With 2 failures the third try succeeds; with 9 the loader stops after the third, so both cases
  // end at 3 tries.
  const load = async () => {
    if (++tries <= failures) throw new Error('connection lost');
    return 'here';
  };
  resources.install([{ kind: 'text', path: `moment/${failures}`, load }]);
  resources.load(`moment/${failures}`, 'text', undefined, done);
  // Four rounds are more than the three tries need, which also shows that no further try follows.
  for (let i = 0; i < 4; i++) {
    time.step(1500);
    await new Promise(setImmediate);
  }
  expect([ends, tries]).toEqual([[end], 3]);
});

test('a file that never arrives is given up once nothing else arrives either, and is requested again later', async () => {
  // Only intervals are faked. Promises and `setImmediate` keep working, and the long wait passes
  // without real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const { ends, done } = recorder();
  let answer: (value: string) => void = () => {};
  const load = () =>
    new Promise<string>((resolve) => {
      answer = resolve;
    });
  resources.install([
    { kind: 'text', path: 'silent', load },
    { kind: 'text', path: 'other', load: async () => 'here' },
  ]);
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    time.step(1);
  };
  resources.load('silent', 'text', undefined, done);
  await wait(15_000);
  // This arrival restarts the wait. At 30 seconds the silent file has had only 15 seconds of quiet
  // and stays open; 25 more make 40, and it is given up.
  resources.load('other');
  await wait(15_000);
  expect(ends).toEqual([]);
  await wait(25_000);
  expect(ends).toEqual([expect.stringContaining('No answer')]);
  resources.load('silent', 'text', undefined, done);
  await wait(1);
  // `answer` was replaced when the file was requested again, so this settles the second request,
  // not the abandoned one.
  answer('here');
  await wait(1);
  expect(ends[1]).toBe('here');
  vi.useRealTimers();
  // Reading ahead would wait for it.
  assets.add('text', 'silent', 'here');
});
