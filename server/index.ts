import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { WebSocketServer } from 'ws';
import type { Address } from './Connection';
import { features } from './features';
import { sendUpdate } from './files';
import { GameServer, type Trial } from './GameServer';
import { Outbox } from './Outbox';
import type { Store } from './store/Store';
import { systemTime } from './time';
import { UPDATE_PATH } from './updates';
import { inTurn, isForeign, urlOf } from './web';

/** Clients connect to a path of 18 hexadecimal digits; other paths belong to the page. */
const GAME_PATH = /^\/[0-9a-f]{18}$/;
const LARGEST_FRAME = 64 * 1024;
const LARGEST_BODY = 64 * 1024;
/** How many bytes may be queued for a client that doesn't read them. */
const MOST_UNREAD = 1024 * 1024;
/** How long a web client may neither send nor read anything while it is being answered. */
const LONGEST_REST_MS = 120_000;
/**
 * After this many, web clients have to connect again. Otherwise, those that don't wait for their
 * answers could fill the memory with requests.
 */
const MOST_REQUESTS = 1000;

/** The address used by the client. Behind a proxy, only the proxy knows the port. */
function addressOf(request: IncomingMessage): Address {
  const isEncrypted = request.headers.origin?.startsWith('https:');
  const { hostname = 'localhost', port } = urlOf(request) ?? {};
  return { ip: hostname, port: Number(port) || (isEncrypted ? 443 : 80) };
}

/** Node would read the whole body, even after the answer. Clients always send its length. */
const isTooLarge = ({ headers }: IncomingMessage): boolean =>
  'transfer-encoding' in headers || Number(headers['content-length'] ?? 0) > LARGEST_BODY;

/** Players connect by web socket. */
function takeLines(web: Server, page: Server, game: GameServer, outbox: Outbox): void {
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: LARGEST_FRAME,
    // Clients take turns, message by message, so that none keeps the others waiting.
    allowSynchronousEvents: false,
  });
  web.on('upgrade', (request, socket, head) => {
    if (!GAME_PATH.test(urlOf(request)?.pathname ?? '')) {
      // While the page is being developed, it has a web socket of its own.
      if (!page.emit('upgrade', request, socket, head)) socket.destroy();
      return;
    }
    if (isForeign(request)) {
      socket.destroy();
      return;
    }
    sockets.handleUpgrade(request, socket, head, (line) => {
      const connection = game.connect({
        send: (frame) =>
          outbox.put(() => {
            line.send(frame);
            if (line.bufferedAmount > MOST_UNREAD) line.terminate();
          }),
        close: () => outbox.put(() => line.close()),
        address: addressOf(request),
      });
      line.on('message', (data, isBinary) => {
        // Clients send neither text nor much after the connection has ended.
        if (!isBinary || line.readyState !== line.OPEN) {
          line.terminate();
          return;
        }
        connection.receive(data as Buffer);
        // Requests without an answer are stored as well.
        outbox.put(() => {});
      });
      line.on('close', () => connection.closed());
      // Anybody can send invalid frames, which also close the connection, so nothing is logged.
      line.on('error', () => {});
    });
  });
}

/**
 * Has a web server answer for the whole game: page, HTTP services and web sockets.
 * @param page gets whatever isn't for the game server. It needn't listen itself.
 */
export function attach(web: Server, page: Server, store: Store, trial?: Trial): void {
  const game = new GameServer(systemTime, features, store, trial);
  const outbox = new Outbox(() => game.records.save());
  const paths = new Set(game.paths);

  async function answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (isForeign(request)) {
      response.writeHead(403).end();
      return;
    }
    const { headers, socket } = request;
    const { origin, pathname: path, searchParams: query } = url;
    try {
      const body = await text(request);
      const answer = game.answer({ origin, path, query, headers, body });
      const type = answer?.type ?? 'text/plain';
      outbox.put(() => {
        response.writeHead(answer?.status ?? 404, { 'Content-Type': type }).end(answer?.body);
      });
    } catch (error) {
      // Clients may leave before they have sent everything.
      if (socket.destroyed) return;
      console.error(`${path} failed`, error);
      response.writeHead(500).end();
    }
  }

  web.on('request', (request, response) => {
    const url = urlOf(request);
    if (!url || isTooLarge(request)) {
      response.writeHead(url ? 413 : 400, { Connection: 'close' }).end();
      return;
    }
    inTurn(response, () => {
      if (paths.has(url.pathname)) answer(request, response, url);
      else if (url.pathname.startsWith(`${UPDATE_PATH}/`)) sendUpdate(request, response);
      else page.emit('request', request, response);
    });
  });
  web.setTimeout(LONGEST_REST_MS);
  web.maxRequestsPerSocket = MOST_REQUESTS;
  web.on('dropRequest', (_, socket) => socket.destroy());
  takeLines(web, page, game, outbox);
}
