/*
 * Tests the engine's services one by one: digests, unpacking, requests, sockets, error reports,
 * storage, addresses, files and platform facts. Most tests put a fake or an in-memory version
 * behind the engine's interface, start something, and then step the manual `time`, because answers
 * and socket events arrive on later steps and not within the call. Errors that the engine catches
 * go to `errorHook`, which collects them in `raised`. That array is new for every test, and
 * stubbed globals and platform facts are put back afterwards.
 */
import { createHash, randomBytes } from 'node:crypto';
import { strToU8, zipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import {
  clock,
  errorHook,
  HttpRequest,
  type HttpResponseType,
  log,
  MemoryFiles,
  MemoryStore,
  md5,
  openAddress,
  openSocket,
  platform,
  raise,
  sha1,
  sockets,
  storage,
  type WebSocketLike,
} from '../../engine';
import { unzip } from '../../engine/platform/unzip';
import {
  type ServerSocket,
  useFakeHost,
  useFakeHttp,
  useFakeSockets,
  useManualTime,
} from '../../engine/testing';

const time = useManualTime();
let raised: unknown[] = [];
// The function looks up `raised` at the moment of each error, so the fresh array assigned before a
// test is the one that gets filled.
errorHook.handle = (error) => raised.push(error);
/**
 * Descriptors are kept and not values, because reading a value would run its getter and restoring
 * that would freeze the result. With the descriptors, the facts are computed again after a test
 * has overwritten them.
 */
const facts = Object.getOwnPropertyDescriptors(platform);
beforeEach(() => {
  raised = [];
  // Vitest runs a function returned from `beforeEach` after the test, also when the test has
  // failed.
  return () => {
    vi.unstubAllGlobals();
    Object.defineProperties(platform, facts);
  };
});

test('digests match those of the system', () => {
  const bytes = new Uint8Array(randomBytes(1000));
  expect(md5(bytes)).toBe(createHash('md5').update(bytes).digest('hex'));
  expect(sha1(bytes)).toBe(createHash('sha1').update(bytes).digest('hex'));
});

test('archives are unpacked in steps', () => {
  // Random bytes hardly compress, so these entries stay large inside the archive as well.
  const large = () => new Uint8Array(randomBytes(300_000));
  const contents = { 'a.txt': strToU8(''), 'b/ü.txt': strToU8('abc'), c: large(), d: large() };
  const pieces = [...unzip(zipSync(contents))];
  const files = pieces.flat().map(({ path, bytes }) => [path, Buffer.from(bytes).toString('hex')]);
  const expected = Object.entries(contents).map(([path, bytes]) => [
    path,
    Buffer.from(bytes).toString('hex'),
  ]);
  expect(files).toEqual(expected);
  // The first step yields the empty file, the 3 bytes and the first 300,000 bytes together; the
  // second large file waits for the next step. A caller can therefore do other work between the
  // two.
  expect(pieces.map(({ length }) => length)).toEqual([3, 1]);
});

// The reply column takes its type from the second parameter of the fake's `reply`, so a plain
// body, a status with a body and a failure are all checked by the compiler.
test.each<
  [string, Parameters<ReturnType<typeof useFakeHttp>['reply']>[1], HttpResponseType, object]
>([
  ['JSON', '{"a":[1]}', 'json', { outcome: 'done', status: 200, response: { a: [1] } }],
  ['text', '{"a":[1]}', 'text', { outcome: 'done', status: 200, response: '{"a":[1]}' }],
  ['unreadable JSON', '<html>', 'json', { outcome: 'error', response: null }],
  ['an error page', { status: 500, body: '<p>' }, 'json', { outcome: 'done', status: 500 }],
  ['no connection', { failure: 'error' }, 'text', { outcome: 'error', status: 0 }],
])('a request answers on a later step: %s', (_, reply, type, expected) => {
  const web = useFakeHttp();
  web.reply('http://x/a', reply);
  const request = new HttpRequest('POST', 'http://x/a?b=1');
  request.headers['Content-Type'] = 'text/plain';
  request.responseType = type;
  const answers: unknown[] = [];
  request.send((answer) => answers.push(answer), 'body');
  expect(answers).toEqual([]);
  time.step(1);
  // A row lists just the fields that matter to it. Status 500 still counts as `done`, since an
  // answer did arrive; `error` stands for a lost connection or a body that can't be parsed.
  expect(answers).toEqual([expect.objectContaining(expected)]);
  expect(web.calls).toMatchObject([{ method: 'POST', address: 'http://x/a?b=1', body: 'body' }]);
});

test('a request ends at its timeout', () => {
  const web = useFakeHttp();
  web.delay = 5000;
  const request = new HttpRequest('GET', 'http://x/slow');
  request.timeout = 300;
  const answers: { outcome: string }[] = [];
  request.send((answer) => answers.push(answer));
  // At 299 ms nothing may have happened yet, and at 301 ms the limit of 300 has passed, long
  // before the reply that is due after 5000.
  time.step(299);
  expect(answers).toEqual([]);
  time.step(2);
  expect(answers[0]?.outcome).toBe('timeout');
});

test('an in-memory socket carries bytes both ways in order, with itself as the target of every event', () => {
  let server: ServerSocket | undefined;
  const net = useFakeSockets((end) => {
    server = end;
    end.onMessage = (data) => end.send(data);
    // This `log` is the array declared below, which hides the imported one. The handler runs long
    // after that line, so the array exists by then.
    end.onClose = () => log.push('server closed');
  });
  net.latency = 20;
  const log: unknown[] = [];
  const socket = openSocket('ws://game/1');
  socket.binaryType = 'arraybuffer';
  socket.onopen = ({ target }) => log.push(['open', target === socket, socket.readyState]);
  socket.onmessage = ({ data }) => log.push([...new Uint8Array(data as ArrayBuffer)]);
  socket.onclose = ({ code }) => log.push(['close', code, socket.readyState]);
  expect(() => socket.send('early')).toThrow();
  time.step(20);
  const buffer = new Uint8Array([1, 2, 3, 4]);
  // The socket must send the two bytes of the view, not the whole buffer beneath it, and must take
  // them at once: the `fill` on the next line would otherwise turn them into nines.
  socket.send(buffer.subarray(1, 3));
  buffer.fill(9);
  // The second message would reach the server at 25 and its echo would be back at 45, ahead of the
  // first. It has to wait its turn instead: the first arrives at 40 and is back at 60, so nothing
  // may be logged at 59.
  net.latency = 5;
  socket.send(buffer.buffer);
  net.latency = 20;
  time.step(39);
  expect(log).toEqual([['open', true, 1]]);
  time.step(1);
  server?.close(4000);
  time.step(20);
  expect([server?.address, log.slice(1)]).toEqual([
    'ws://game/1',
    [[2, 3], [9, 9, 9, 9], 'server closed', ['close', 4000, 3]],
  ]);
  net.offline = true;
  const lost = openSocket('ws://game/2');
  // A failed connection is reported by an event after the latency, not by an exception from
  // `openSocket`, so there is time to attach this handler.
  lost.onerror = () => log.push('no connection');
  time.step(20);
  expect([log.at(-1), lost.readyState]).toEqual(['no connection', 3]);
});

test('a real socket works the same in Node', async () => {
  // Port 0 lets the system pick a free one. It is known once the server listens, which is why the
  // test waits before asking for the address.
  const web = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  web.on('connection', (end) => end.on('message', (data) => end.send(data)));
  await new Promise((resolve) => web.once('listening', resolve));
  sockets.open = (address) => new WebSocket(address) as unknown as WebSocketLike;
  const { port } = web.address() as { port: number };
  const socket = openSocket(`ws://127.0.0.1:${port}`);
  // Without this, the `ws` library hands over binary messages as a Node `Buffer`, and the check
  // for an `ArrayBuffer` would fail.
  socket.binaryType = 'arraybuffer';
  const echoed = await new Promise((resolve) => {
    socket.onopen = ({ target }) => target.send(new Uint8Array([7, 8]));
    socket.onmessage = ({ data }) => resolve(data);
  });
  expect(echoed).toBeInstanceOf(ArrayBuffer);
  expect([...new Uint8Array(echoed as ArrayBuffer)]).toEqual([7, 8]);
  const code = await new Promise((resolve) => {
    socket.onclose = (event) => resolve(event.code);
    socket.close(1000);
  });
  expect([code, socket.readyState]).toEqual([1000, 3]);
  web.close();
});

test('an error in a handler reaches the error hook, and the next handler still runs', () => {
  clock.between(() => {
    throw new Error('oops');
  });
  useFakeHttp().reply('http://x/a', 'fine');
  const answers: unknown[] = [];
  new HttpRequest('GET', 'http://x/a').send(() => {
    throw new Error('again');
  });
  new HttpRequest('GET', 'http://x/a').send(({ response }) => answers.push(response));
  // One step runs the faulty callback and both answers. The two errors are caught separately, so
  // the second request still gets its answer.
  time.step(1);
  expect([raised.map(String), answers]).toEqual([['Error: oops', 'Error: again'], ['fine']]);
});

test('neither a full storage nor a failing error hook ends the program', () => {
  const store = new MemoryStore();
  store.setItem = () => {
    throw new Error('full');
  };
  storage.use(store);
  storage.set('lang', 'en');
  expect(raised.map(String)).toEqual(["Error: 'lang' can't be stored"]);
  expect(storage.keeps).toBe(false);

  const { handle } = errorHook;
  const output = vi.spyOn(log, 'error').mockImplementation(() => {});
  errorHook.handle = () => {
    throw new Error('broken hook');
  };
  raise('first fault');
  // The collecting hook returns before the check, so a failed expectation can't leave the broken
  // one behind for later tests.
  errorHook.handle = handle;
  // The original fault comes first and the hook's own error second, in a single call, so neither
  // gets lost.
  expect(output.mock.lastCall?.map(String)).toEqual(['first fault', 'Error: broken hook']);
});

test('addresses open outside the game, but never run as code', () => {
  const host = useFakeHost();
  for (const address of ['https://a.example/b', 'market://details?id=1']) openAddress(address);
  // Browsers ignore leading spaces and line breaks within a scheme, so the second address would
  // run as a script just like the first. Each of the four refusals raises one error.
  for (const address of ['javascript:alert(1)', ' java\nscript:alert(1)', 'data:text/html,x', '']) {
    openAddress(address);
  }
  expect(host.opened).toEqual(['https://a.example/b', 'market://details?id=1']);
  expect(raised).toHaveLength(4);
});

test('in-memory files: moving or removing a folder includes its contents', () => {
  const disk = new MemoryFiles();
  const bytes = new Uint8Array([1]);
  disk.write('/a/b/c', bytes);
  // `/ab` begins with the same characters as `/a` but is another folder, so moving `/a` must leave
  // it alone.
  disk.write('/ab/c', bytes);
  // Folders are never created here: they exist because a file lies somewhere below them, with or
  // without a slash at the end.
  expect([disk.exists('/a'), disk.exists('/a/b/'), disk.exists('/a/c')]).toEqual([
    true,
    true,
    false,
  ]);
  disk.move('/a/', '/x/');
  expect([disk.list('/x'), disk.exists('/a/b'), disk.exists('/ab/c')]).toEqual([
    ['/x/b/c'],
    false,
    true,
  ]);
  disk.remove('/x');
  expect(disk.exists('/x/b')).toBe(false);
  expect(() => disk.read('/x/b/c')).toThrow("No file '/x/b/c'");
});

test.each([
  ['an iPad', 5, 'iOS', '15.2', false],
  ['a Mac', 0, 'OS X', '10.15.7', true],
])('the same browser identification on %s', (_what, maxTouchPoints, os, version, desktop) => {
  // An iPad can send the same text as a Mac, so the number of touch points decides. The version
  // then comes from `Version/15.2` on the iPad and from `10_15_7` on the Mac.
  const userAgent =
    'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/15.2 Safari/605.1.15';
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints });
  vi.stubGlobal('window', {});
  const { osVersion, desktopBrowser } = platform;
  expect([platform.os, osVersion, desktopBrowser]).toEqual([os, version, desktop]);
});

test('facts about the platform are evaluated on each access, so that they can change', () => {
  expect([platform.native, platform.networkType]).toEqual([false, 0]);
  // `language` is derived from the code when it is read, so `zh-tw` gives `zh` without anything
  // being refreshed.
  Object.assign(platform, { os: 'iOS', languageCode: 'zh-tw' });
  expect([platform.os, platform.language]).toEqual(['iOS', 'zh']);
  platform.os = 'Android';
  expect(platform.os).toBe('Android');
});
