/*
 * Runs the server as a process of its own and talks to it over the network, with proper clients as
 * well as with requests written by hand. The tests share one process and one store folder, so
 * players from earlier tests are still there. A test may kill the server: the next one then starts
 * it again on the same folder. Tests that need a store at rest kill the server before they touch
 * its files.
 */
import { once } from 'node:events';
import {
  cpSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  symlinkSync,
  truncateSync,
  writeFileSync,
} from 'node:fs';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeEach, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { ChestAction } from '../../src/dataEnum/ChestEnum';
import {
  CS10300,
  CS10302,
  CS10311,
  CS11000,
  CS11007,
  CS11300,
  CS16401,
  type SC11000,
  type SC16400,
} from '../../src/proto/ProtoMessages';
import { StartedServer } from './StartedServer';

/**
 * The store gets a folder inside this one because the server also uses the space beside it, for
 * the page and for stores that it has moved aside. Removing the outer folder removes them all.
 */
const place = mkdtempSync(join(tmpdir(), 'players-'));
const folder = join(place, 'store');
let server: StartedServer;

beforeEach(async () => {
  // There is no server before the first test, and none is running after a test that ended with a
  // kill.
  if (!server?.runs) server = await StartedServer.start(folder);
});

afterAll(async () => {
  await server.kill();
  rmSync(place, { recursive: true });
});

async function restart(): Promise<void> {
  // The old process must be gone first, since a second one on the same store refuses to start.
  await server.kill();
  server = await StartedServer.start(folder);
}

/**
 * Adds the Host header and the empty line that ends a request. The host is read on each call
 * because a restarted server may have another port.
 */
const textOf = (lines: string[]) => `${lines.join('\r\n')}\r\nHost: ${server.host}\r\n\r\n`;

/** Writes a request by hand. Returns everything until the server closes the connection. */
function request(lines: string[]): Promise<string> {
  const [host, port] = server.host.split(':');
  return new Promise((resolve, reject) => {
    const socket = connect(Number(port), host);
    let answer = '';
    socket.on('data', (data) => {
      answer += data;
    });
    // Waits for the server to close, so a request needs 'Connection: close' unless the server is
    // expected to hang up by itself. Otherwise the test runs into its timeout.
    socket.on('end', () => resolve(answer));
    socket.on('error', reject);
    socket.write(textOf(lines));
  });
}

const upgrade = (path: string, to: string) => [
  `GET ${path} HTTP/1.1`,
  'Connection: Upgrade',
  `Upgrade: ${to}`,
];

test('what a player was told survives a restart of the server, and a lost connection can be resumed', async () => {
  const { player } = await server.login('Rose');
  await player.ask(new CS10300(), 10300);
  await player.ask(CS10311.of({ name: 'Rosemary' }), 10311);
  const { mails } = await player.ask<SC11000>(new CS11000(), 11000);
  const gift = mails.find(({ attach }) => attach.bid_num.length > 0);
  await player.ask(CS11007.of({ ids: [{ id: gift?.id ?? 0 }] }), 11007);
  player.send(CS16401.of({ opt: ChestAction.UNLOCK, pos: 3, id: 3 }));
  // Only a login brings the full state.
  const { player: again, id, ticket } = await server.login('Rose');
  const { chest_list } = await again.ask<SC16400>(new CS10300(), 16400);
  await restart();

  // The id and the ticket are from before the restart, so the new process must know them from the
  // store.
  const back = await server.resume(id, ticket);
  const { asset } = await back.ask<{ asset: { gold: number } }>(new CS10302(), 10302);
  expect(asset.gold).toBe(2500);
  const after = await back.ask<SC11000>(new CS11000(), 11000);
  expect(after.mails.find((mail) => mail.id === gift?.id)?.get_time).toBeGreaterThan(0);
  const { player: last } = await server.login('Rose');
  const state = await last.ask<SC16400>(new CS10300(), 16400);
  expect(state.chest_list).toEqual(chest_list);
  expect(last.messages).toContainEqual(expect.objectContaining({ id, name: 'Rosemary' }));
});

test.each(['PORT', 'ZONE'])('a wrong %s is named in one line', async (name) => {
  const start = StartedServer.start(folder, { [name]: 'abc' });
  // Without the m flag, $ matches only at the very end: no stack trace may follow the line.
  await expect(start).rejects.toThrow(new RegExp(`ended:\\n${name} must be .*, not 'abc'\\n$`));
});

test('two servers never share a store', async () => {
  await expect(StartedServer.start(folder)).rejects.toThrow(`Process ${server.pid} is using`);
  // The refused start must not have disturbed the server that owns the store.
  await server.login('Rose');
});

test('requests for other protocols are refused', async () => {
  expect(await request(upgrade('/', 'h2c'))).toBe('');
  expect(await request(upgrade('/x', 'websocket'))).toBe('');
});

// The first two can't be parsed as addresses, and the third has a percent sign without two hex
// digits, on which decodeURIComponent throws.
test.each(['http://[', '//x@[#', '/%.html'])(
  'the server survives a request for %s',
  async (address) => {
    const answer = await request([`GET ${address} HTTP/1.1`, 'Connection: close']);
    expect(answer).toMatch(/^HTTP\/1.1 40[04]/);
  },
);

test.skipIf(process.platform !== 'linux')(
  'the server survives a request for a file that it cannot open',
  async () => {
    // Sockets look like files.
    const socket = createServer().listen(join(place, 'page/socket'));
    // The socket file exists only once the server listens on it.
    await once(socket, 'listening');
    expect(await request(['GET /socket HTTP/1.1', 'Connection: close'])).toContain('500');
    socket.close();
    await server.login('Rose');
  },
);

test('an unexpected error is logged, and ends nothing', async () => {
  const { player } = await server.login('Rose');
  // Standard input of the process is the way in: whatever arrives there is thrown as an error
  // outside any request.
  server.fail('A fault');
  await expect.poll(server.log).toContain('A fault');
  await player.ask(new CS11000(), 11000);
  await server.login('Violet');
});

test("other sites' pages reach neither accounts nor the game", async () => {
  const status = async (headers: Record<string, string>) =>
    (await server.fetch('/login?account=Rose', { headers })).status;
  expect(await status({ Origin: 'http://other.site' })).toBe(403);
  expect(await status({ Origin: 'null' })).toBe(403);
  expect(await status({ 'Sec-Fetch-Site': 'cross-site' })).toBe(403);
  // Pages from another port of the same host are same-site too, so only same-origin is accepted.
  expect(await status({ 'Sec-Fetch-Site': 'same-site' })).toBe(403);
  expect(await status({ 'Sec-Fetch-Site': 'same-origin' })).toBe(200);
  expect(await status({ Origin: `http://${server.host}` })).toBe(200);
  // Host can be set apart from the address that is dialled. If it names the other site as well, it
  // agrees with Origin, so comparing the two is not enough: the host itself has to be one that the
  // server accepts.
  const open = (origin: string, Host = server.host) =>
    new Promise((resolve) => {
      const options = { origin, headers: { Host } };
      const socket = new WebSocket(`ws://${server.host}/0123456789abcdef01`, options);
      socket.on('open', () => resolve(true)).on('error', () => resolve(false));
    });
  expect(await open('http://other.site')).toBe(false);
  // Its name may lead to this machine.
  expect(await open('http://other.site', 'other.site')).toBe(false);
  expect(await open(`http://${server.host}`)).toBe(true);
});

test('one player cannot keep others waiting, neither with many requests nor with many small pieces', async () => {
  const [{ player: greedy }, { player }] = [
    await server.login('Weevil'),
    await server.login('Rose'),
  ];
  // 65,536 requests with different ids, and then 5000 for mails, are sent without waiting for
  // answers. The other player's 20 requests wait for one another and have to get through
  // meanwhile.
  for (let id = -32_768; id < 32_768; id++) greedy.send(CS11300.of({ id }));
  for (let i = 0; i < 5000; i++) greedy.send(new CS11000());
  for (let i = 0; i < 20; i++) await player.ask(new CS11000(), 11000);
  const answers = greedy.messages.filter((message) => message.getPid() === 11000);
  // If clients didn't take turns, all of them would come first.
  expect(answers.length).toBeLessThan(5000);
});

test('while somebody sends nonsense on new connections, others get in', async () => {
  const [host, port] = server.host.split(':');
  const head = [
    ...upgrade('/0123456789abcdef01', 'websocket'),
    `Host: ${server.host}`,
    'Sec-WebSocket-Version: 13',
    'Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==',
  ];
  /** Text frames of one character. */
  const texts = Buffer.alloc(700_000, Buffer.of(0x81, 0x81, 0, 0, 0, 0, 0x78));
  let isOver = false;
  let lines = 0;
  // Opens a new connection whenever the last one closes, until isOver is set. The empty error
  // handler keeps a reset from ending the test, and without resume unread data could hold back the
  // close event.
  function flood(): void {
    if (isOver) return;
    lines++;
    const socket = connect(Number(port), host);
    socket
      .on('error', () => {})
      .on('close', flood)
      .resume();
    socket.write(`${head.join('\r\n')}\r\n\r\n`);
    // Sent without waiting for the answer to the handshake. The pattern has seven bytes, so
    // 700,000 bytes are 100,000 frames.
    socket.write(texts);
  }
  for (let i = 0; i < 4; i++) flood();
  // At most four connections are open at a time, so with 41 opened the server has already dropped
  // at least 37.
  await expect.poll(() => lines).toBeGreaterThan(40);
  const { player } = await server.login('Rose');
  await player.ask(new CS10300(), 10300);
  isOver = true;
});

test('web requests that do not wait for their answers get them in turn, but not without end', async () => {
  // The empty string at the end becomes the blank line that ends the request, so several can be
  // joined in one write.
  const login = ['GET /login?account=Weevil HTTP/1.1', `Host: ${server.host}`, ''];
  const answers = await request([...login, ...login, 'GET / HTTP/1.1', 'Connection: close']);
  expect(answers).toMatch(/"uid".*"uid".*The page/s);
  const [host, port] = server.host.split(':');
  const flood = connect(Number(port), host);
  let answered = 0;
  flood.on('data', (data) => {
    // Splitting gives one part more than there are matches, hence the 1.
    answered += String(data).split('"uid"').length - 1;
  });
  flood.on('error', () => {}).write(textOf(login.slice(0, 1)).repeat(10_000));
  // Comes only if the server hangs up: it may answer 1000 of the 10,000 requests at most.
  await new Promise((resolve) => flood.once('close', resolve));
  expect(answered).toBeLessThanOrEqual(1000);
});

test.each(['Transfer-Encoding: chunked', 'Content-Length: 1000000'])(
  'a body with %s is not read: the server disconnects',
  async (header) => {
    // No body is ever sent. A server that waited for the announced bytes would not answer at all.
    const answer = await request(['POST /login HTTP/1.1', header]);
    expect(answer).toMatch(/^HTTP\/1.1 413 .*Connection: close/s);
  },
);

test.skipIf(process.platform !== 'linux')('interrupted downloads leave no file open', async () => {
  const [host, port] = server.host.split(':');
  // On Linux this folder has an entry for each file or socket that the process has open.
  const files = () => readdirSync(`/proc/${server.pid}/fd`).length;
  const before = files();
  // Each round breaks off a download in two ways. If each left a file open, there would be 40 more
  // after 20 rounds, far above the 10 allowed.
  for (let i = 0; i < 20; i++) {
    const stop = new AbortController();
    await server.fetch('/large.bin', { signal: stop.signal });
    stop.abort();
    // This client has already requested its next file.
    const socket = connect(Number(port), host);
    socket.write(textOf(['GET /large.bin HTTP/1.1']).repeat(2));
    await once(socket, 'data');
    socket.destroy();
  }
  await expect.poll(files).toBeLessThan(before + 10);
});

/** A new store would give its first player another id. */
async function idOfSecondPlayer(): Promise<string> {
  // Rose comes first so that Violet is second. Later only Violet logs in: in an empty store she
  // would be first, and her id would differ.
  await server.login('Rose');
  return (await server.login('Violet')).id;
}

test('a copy of the store has the same players, without its lock, in a folder of any name, beside what nobody can read', async () => {
  const id = await idOfSecondPlayer();
  await server.kill();
  const copy = join(place, 'store.2027');
  cpSync(folder, copy, { recursive: true });
  rmSync(join(copy, 'lock.mdb'));
  // A link that leads nowhere, so looking at what it points to fails.
  symlinkSync('nowhere', join(copy, 'lost+found'));
  server = await StartedServer.start(copy);
  expect((await server.login('Violet')).id).toBe(id);
  // Otherwise the following tests would go on with the copy, because a running server is not
  // replaced.
  await server.kill();
});

test.skipIf(process.platform !== 'linux')(
  'on a full disk the server refuses to start, and the players stay',
  async () => {
    const id = await idOfSecondPlayer();
    await server.kill();
    // Every write to /dev/full fails for lack of space. The link is not removed here, so the
    // refused start must leave a folder in which the next start works.
    symlinkSync('/dev/full', join(folder, 'trial'));
    await expect(StartedServer.start(folder)).rejects.toThrow('no space left');
    await restart();
    expect((await server.login('Violet')).id).toBe(id);
  },
);

test('a damaged store is moved aside, complete', async () => {
  // Enough players to reach beyond the point where the file is cut.
  for (let i = 0; i < 30; i++) {
    const { player } = await server.login(`Rose${i}`);
    await player.ask(new CS10300(), 10300);
  }
  await server.kill();
  const file = join(folder, 'data.mdb');
  // Each round damages the store that the previous restart created, so one more folder is set
  // aside every time.
  for (const [i, damage] of [
    () => truncateSync(file, 10_000),
    () => writeFileSync(file, 'no store'),
    // All records are there, but the next one would crash the server.
    () => truncateSync(file, statSync(file).size - 2048),
  ].entries()) {
    damage();
    // Read before the restart, to show that the file set aside is the damaged one, byte for byte.
    const left = readFileSync(file);
    await restart();
    const aside = readdirSync(place).filter((name) => name.startsWith('store-unreadable'));
    expect(aside).toHaveLength(i + 1);
    expect(server.log()).toContain(aside.sort().at(-1));
    expect(readFileSync(join(place, aside.at(-1) ?? '', 'data.mdb'))).toEqual(left);
    await server.login('Rose');
    // The next round changes the file, which no process may be using then.
    await server.kill();
  }
});
