/*
 * Exercises the HTTP services and web sockets that attach() adds to a server, from outside,
 * through a real port on the loopback address. A second server plays the page and takes over what
 * the services leave to it, with answers of its own that a test can recognise. The tests share one
 * server, one store in memory and the address in host, which is known only once beforeAll has run.
 * Failures of disk and store are produced by spies on ReadStream and on the store.
 */
import { mkdirSync, mkdtempSync, ReadStream, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { type AddressInfo, connect as connectTo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { attach } from '../../server';
import { MemoryStore } from '../../server/store/MemoryStore';
import { CS10000, CS10100 } from '../../src/proto/ProtoMessages';
import { Player } from './StartedServer';

/** The server and the messages must work without the engine. */
vi.mock('../../engine', () => {
  // The factory runs when something first imports the engine, so even an indirect import makes
  // this suite fail.
  throw new Error('The server has loaded the engine');
});

const PATH = '/0123456789abcdef01';

const store = new MemoryStore();
let web: Server;
let host = '';

beforeAll(async () => {
  web = createServer();
  const page = createServer((_, response) => response.writeHead(404).end());
  // Ends the connection with plain text instead of a handshake, which shows that the upgrade was
  // passed on to the page.
  page.on('upgrade', (_, socket) => socket.end('Taken'));
  attach(web, page, store);
  // Port 0 lets the system pick a free one, so the address can be read only after the callback.
  await new Promise<void>((resolve) => web.listen(0, '127.0.0.1', resolve));
  host = `127.0.0.1:${(web.address() as AddressInfo).port}`;
});

afterAll(() => {
  // close() only stops new connections, so those that fetch keeps alive are cut first.
  web.closeAllConnections();
  web.close();
});

test('services answer next to the page, using the address under which they were reached', async () => {
  const get = (path: string, init?: RequestInit) => fetch(`http://${host}${path}`, init);
  const start = await (await get('/Init/getInitData?v=0.0.3.6')).json();
  expect(start).toMatchObject({ version: '0.0.3.6', server_url: `http://${host}/servers` });
  const [server] = await (await get('/servers')).json();
  expect(`${server.host}:${server.ports}`).toBe(host);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const post = (body: string) => get('/log', { method: 'POST', body });
  // TypeScript resolves the escapes, so the body holds two raw control characters that could
  // recolour a terminal. \p{Cc} matches both of them, and the log must contain neither.
  expect((await post('{"error_key":"\u001b[31m\u009b32m"}')).status).toBe(200);
  expect(warn.mock.calls.join()).not.toMatch(/\p{Cc}/u);
  expect((await post('x'.repeat(100_000))).status).toBe(413);
  expect((await get('/index.html')).status).toBe(404);
});

test('the page can have a web socket of its own', async () => {
  // fetch can't ask for an upgrade, so the request is written by hand. text() resolves when the
  // page ends the socket.
  const socket = connectTo(Number(host.split(':')[1]), '127.0.0.1');
  socket.write(`GET /other HTTP/1.1\r\nHost: ${host}\r\nConnection: Upgrade\r\nUpgrade: x\r\n\r\n`);
  expect(await text(socket)).toBe('Taken');
});

test("clients get only the version of a published update and its folder's files", async () => {
  const folder = mkdtempSync(join(tmpdir(), 'update-'));
  onTestFinished(() => {
    rmSync(folder, { recursive: true });
    vi.unstubAllEnvs();
  });
  mkdirSync(join(folder, 'new'));
  // Lies beside the published folder, not in it, so that leaving the folder would lead to a file
  // that exists.
  writeFileSync(join(folder, 'secret'), '');
  writeFileSync(join(folder, 'new/version.manifest'), '{"version":"0.0.4"}');
  vi.stubEnv('UPDATE', join(folder, 'new'));
  const start = await (await fetch(`http://${host}/Init/getInitData?v=0.0.3.6`)).json();
  expect(start).toMatchObject({ version: '0.0.4', cdn_url: `http://${host}/update` });
  // In order: a file, the folder itself, a missing name, a way out of the folder and a broken
  // escape. The slash is written as %2f because fetch would otherwise resolve the two dots before
  // sending.
  const paths = ['version.manifest', '', 'none', '..%2fsecret', '%'];
  const answers = await Promise.all(paths.map((path) => fetch(`${start.cdn_url}/${path}`)));
  expect(answers.map(({ status }) => status)).toEqual([200, 404, 404, 403, 400]);
});

test('a file that can no longer be read costs only its own download', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'update-'));
  // One MiB takes a stream several reads, so the disk can fail between two of them.
  writeFileSync(join(folder, 'large'), Buffer.alloc(1024 * 1024));
  vi.stubEnv('UPDATE', folder);
  /** The disk fails after this many bytes. */
  let readable = 1;
  // Kept from before the spy, since the prototype's own method is the replacement afterwards.
  const { _read } = ReadStream.prototype;
  const read = vi.spyOn(ReadStream.prototype, '_read').mockImplementation(function (
    this: ReadStream,
    size,
  ) {
    // With readable at 1, the first read passes, as 0 bytes are read so far, and the second one
    // fails: the download breaks off midway. With 0, the very first read fails, early enough for a
    // proper status 500.
    if (this.bytesRead >= readable) this.destroy(new Error('The disk is gone'));
    else _read.call(this, size);
  });
  onTestFinished(() => {
    read.mockRestore();
    rmSync(folder, { recursive: true });
    vi.unstubAllEnvs();
  });
  const download = async () => {
    const answer = await fetch(`http://${host}/update/large`);
    return [answer.status, (await answer.arrayBuffer()).byteLength];
  };
  await expect(download()).rejects.toThrow();
  readable = 0;
  expect(await download()).toEqual([500, 0]);
});

test('nobody is told anything that is not stored yet', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Only the first write fails; the spy passes later ones to the real method. The login is
  // answered after the second write, so the player is in the store by then, and the failure is
  // logged once.
  const write = vi.spyOn(store, 'write').mockRejectedValueOnce(new Error('The disk is full'));
  const { uid } = await (await fetch(`http://${host}/login?account=Rose`)).json();
  expect([write.mock.calls.length, error.mock.calls.length]).toEqual([2, 1]);
  expect(store.get(`player/${uid}`)).toBeDefined();
  error.mockRestore();
});

/** An open connection, and a function that waits for one of its events. */
async function connect() {
  const socket = new WebSocket(`ws://${host}${PATH}`);
  // Hears only events that come after the call, so it must be called before the event can arrive.
  const next = (event: string) => new Promise((resolve) => socket.once(event, resolve));
  await next('open');
  return { socket, next };
}

test('a web socket carries frames, and closes at one that is too large, without a word in the log', async () => {
  const { socket, next } = await connect();
  socket.send(Uint8Array.of(0, 0x28, 0x4d));
  // The answer can't arrive before this listener is added, as both happen without a pause. It
  // comes back without the leading 0.
  expect(await next('message')).toEqual(Buffer.of(0x28, 0x4d));
  const error = vi.spyOn(console, 'error');
  socket.send(new Uint8Array(100_000));
  // 1009 is the protocol's close code for a message that is too big.
  expect(await next('close')).toBe(1009);
  expect(error).not.toHaveBeenCalled();
});

test('a client that reads nothing is disconnected', async () => {
  // Set on the prototype to catch the server's end of the connection too. The real method still
  // runs.
  const end = vi.spyOn(WebSocket.prototype, 'terminate');
  const { uid, ticket } = await (await fetch(`http://${host}/login?account=Weevil`)).json();
  const player = await Player.connect(host);
  const args = Object.entries({ account: uid, ticket }).map(([key, val]) => ({ key, val }));
  await player.ask(CS10100.of({ args }), 10100);
  player.socket.pause();
  // About 60 MB in all, while each message stays below the size that closes a socket in the test
  // above. Whatever the server sends back piles up, because the paused client doesn't read it.
  for (let i = 0; i < 1000; i++) player.send(CS10000.of({ test: 'x'.repeat(60_000) }));
  await expect.poll(() => end.mock.calls.length).toBeGreaterThan(0);
  end.mockRestore();
});

test.each([
  ['texts', 'text'],
  ['frames out of sequence', Uint8Array.of(9, 0x28, 0x4d)],
])('nobody listens to %s for long', async (_, frame) => {
  const { socket, next } = await connect();
  // Requested before the flood starts, as the server may close at any moment from then on.
  const closed = next('close');
  const flood = setInterval(() => socket.send(frame), 1);
  await closed;
  clearInterval(flood);
});
