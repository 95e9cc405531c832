import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { attach } from '../../server';

/** Server and messages run without it. */
vi.mock('../../engine', () => {
  throw new Error('The server has loaded the engine');
});

const PATH = '/0123456789abcdef01';

let web: Server;
let host = '';

beforeAll(async () => {
  web = createServer((request, response) => {
    serve(request, response, () => response.writeHead(404).end());
  });
  let serve: Parameters<Parameters<typeof attach>[1]>[1] = () => {};
  attach(web, (_path, handler) => {
    serve = handler;
  });
  await new Promise<void>((resolve) => web.listen(0, '127.0.0.1', resolve));
  host = `127.0.0.1:${(web.address() as AddressInfo).port}`;
});

afterAll(() => {
  web.closeAllConnections();
  web.close();
});

test('services answer beside the page, with the address under which they were reached', async () => {
  const get = (path: string, init?: RequestInit) => fetch(`http://${host}${path}`, init);
  const start = await (await get('/Init/getInitData?v=0.0.3.6')).json();
  expect(start).toMatchObject({ version: '0.0.3.6', server_url: `http://${host}/servers` });
  const [server] = await (await get('/servers')).json();
  expect(`${server.host}:${server.ports}`).toBe(host);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const post = (body: string) => get('/log', { method: 'POST', body });
  expect((await post('{"error_key":"\u001b[31m"}')).status).toBe(200);
  expect(warn.mock.calls.join()).not.toContain('\u001b');
  expect((await post('x'.repeat(100_000))).status).toBe(413);
  expect((await get('/index.html')).status).toBe(404);
});

test('a web socket carries frames, and ends with one that is too large', async () => {
  const socket = new WebSocket(`ws://${host}${PATH}`);
  const next = (event: string) => new Promise((resolve) => socket.once(event, resolve));
  await next('open');
  socket.send('text');
  socket.send(Uint8Array.of(0, 0x28, 0x4d));
  expect(await next('message')).toEqual(Buffer.of(0x28, 0x4d));
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  socket.send(new Uint8Array(100_000));
  expect(await next('close')).toBe(1009);
  expect(error).toHaveBeenCalledTimes(1);
});
