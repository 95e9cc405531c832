import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { WebSocketServer } from 'ws';
import { GameServer } from './GameServer';
import { serveUpdate, UPDATE_PATH } from './updates';

type WebHandler = (request: IncomingMessage, response: ServerResponse, next: () => void) => void;

/** Clients connect under a path of 18 hexadecimal digits; other paths belong to the page. */
const GAME_PATH = /^\/[0-9a-f]{18}$/;
const LARGEST_FRAME = 64 * 1024;
const LARGEST_BODY = 64 * 1024;

async function read(request: IncomingMessage): Promise<string | null> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length;
    if (size > LARGEST_BODY) return null;
    parts.push(part);
  }
  return Buffer.concat(parts).toString('utf8');
}

function urlOf({ headers, url = '/' }: IncomingMessage): URL | null {
  const address = `http://${headers.host ?? 'localhost'}${url}`;
  return URL.canParse(address) ? new URL(address) : null;
}

/** Puts the game server behind a web server: HTTP services and web sockets on its port. */
export function attach(web: Server, use: (path: string, handler: WebHandler) => void): void {
  const game = new GameServer();
  const paths = new Set(game.paths);

  use(UPDATE_PATH, serveUpdate);
  use('/', async (request, response, next) => {
    const url = urlOf(request);
    if (!url || !paths.has(url.pathname)) {
      next();
      return;
    }
    try {
      const body = await read(request);
      const { origin, pathname: path, searchParams: query } = url;
      const answer = body === null ? undefined : game.answer({ origin, path, query, body });
      response.writeHead(answer?.status ?? 413, { 'Content-Type': answer?.type ?? 'text/plain' });
      response.end(answer?.body);
    } catch (error) {
      console.error(`${url.pathname} failed`, error);
      response.writeHead(500).end();
    }
  });

  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_FRAME });
  web.on('upgrade', (request, socket, head) => {
    if (!GAME_PATH.test(urlOf(request)?.pathname ?? '')) return;
    sockets.handleUpgrade(request, socket, head, (line) => {
      const connection = game.connect({
        send: (frame) => line.send(frame),
        close: () => line.close(),
      });
      line.on('message', (data, isBinary) => {
        if (isBinary) connection.receive(data as Buffer);
      });
      line.on('close', () => connection.closed());
      line.on('error', (error) => console.error('A line broke:', error.message));
    });
  });
}
