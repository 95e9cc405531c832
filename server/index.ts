import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { finished } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { Address } from './Connection';
import { features } from './features';
import { GameServer, type Trial } from './GameServer';
import { Callers } from './limits/Callers';
import { Outbox } from './Outbox';
import type { Store } from './store/Store';
import { systemTime } from './time';
import { serveUpdate, UPDATE_PATH } from './updates';
import { answerUpgrade, isForeign, urlOf } from './web';

type WebHandler = (request: IncomingMessage, response: ServerResponse, next: () => void) => void;

/** Clients connect to a path of 18 hexadecimal digits; other paths belong to the page. */
const GAME_PATH = /^\/[0-9a-f]{18}$/;
/** The web server reads other addresses in a way that can fail, which would end the whole program. */
const PLAIN_PATH = /^\/[^\s#]*$/;
const LARGEST_FRAME = 64 * 1024;
const LARGEST_BODY = 64 * 1024;
/** How many bytes may be queued for a client that doesn't read them. */
const MOST_UNREAD = 1024 * 1024;

/** The address used by the client. Behind a proxy, only the proxy knows the port. */
function addressOf(request: IncomingMessage): Address {
  const isEncrypted = request.headers.origin?.startsWith('https:');
  const { hostname = 'localhost', port } = urlOf(request) ?? {};
  return { ip: hostname, port: Number(port) || (isEncrypted ? 443 : 80) };
}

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

/** Players connect by web socket. */
function takeLines(web: Server, game: GameServer, callers: Callers, outbox: Outbox): void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_FRAME });
  // Comes before other listeners, so that `answerUpgrade` notices what they do.
  web.prependListener('upgrade', (request, socket, head) => {
    socket.on('error', () => socket.destroy());
    if (!GAME_PATH.test(urlOf(request)?.pathname ?? '') || isForeign(request)) {
      answerUpgrade(web, request, socket);
      return;
    }
    const { remoteAddress: sender } = socket as Socket;
    callers.charge(socket as Socket);
    sockets.handleUpgrade(request, socket, head, (line) => {
      const connection = game.connect({
        sender,
        hold: (isLate) => (isLate ? line.pause() : line.resume()),
        send: (frame) =>
          outbox.put(() => {
            line.send(frame);
            if (line.bufferedAmount > MOST_UNREAD) line.terminate();
          }),
        close: () => outbox.put(() => line.close()),
        address: addressOf(request),
      });
      socket.prependListener('data', () => connection.hears());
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

/** Attaches the game server to a web server: HTTP services and web sockets on its port. */
export function attach(
  web: Server,
  use: (path: string, handler: WebHandler) => void,
  store: Store,
  trial?: Trial,
): void {
  const game = new GameServer(systemTime, features, store, trial);
  const callers = new Callers(web, game.meter);
  const outbox = new Outbox(() => game.records.save(), game.meter);
  const paths = new Set(game.paths);

  async function answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (isForeign(request)) {
      response.writeHead(403).end();
      return;
    }
    // The socket is gone later if the client sends too much.
    const { headers, socket } = request;
    const sender = socket.remoteAddress ?? '';
    const { origin, pathname: path, searchParams: query } = url;
    const body = await read(request).catch(() => null);
    callers.serve(socket, () => {
      try {
        const asked = { origin, sender, path, query, headers };
        const answer = body === null ? undefined : game.answer({ ...asked, body });
        const type = answer?.type ?? 'text/plain';
        outbox.put(() => {
          response.writeHead(answer?.status ?? 413, { 'Content-Type': type }).end(answer?.body);
        });
      } catch (error) {
        console.error(`${path} failed`, error);
        response.writeHead(500).end();
      }
    });
  }

  /**
   * A fast client may request its next file just before it has received the last one. These sockets
   * have done so.
   */
  const early = new WeakSet<Socket>();
  function isFlood(socket: Socket, response: ServerResponse): boolean {
    if (early.has(socket)) return true;
    early.add(socket);
    response.once('close', () => early.delete(socket));
    return false;
  }

  web.prependListener('request', (request) => {
    const { url = '' } = request;
    if (!PLAIN_PATH.test(url)) request.url = `/${encodeURIComponent(url)}`;
  });
  use(UPDATE_PATH, serveUpdate);
  use('/', (request, response, next) => {
    // The page only needs whole files, and each impossible part would put an error into the log.
    delete request.headers.range;
    const { socket } = request;
    // The file would stay open if its reader leaves early, even before this answer's turn has come.
    response.once('pipe', (file) => {
      const forget = finished(socket, () => file.destroy());
      response.once('close', () => {
        forget();
        file.destroy();
      });
    });
    const url = urlOf(request);
    const isService = !!url && paths.has(url.pathname);
    if (!isService && trial?.servesSources) next();
    else if (!response.socket && isFlood(socket, response)) {
      callers.charge(socket);
      socket.destroy();
    } else if (isService) answer(request, response, url);
    else callers.serve(socket, next);
  });
  takeLines(web, game, callers, outbox);
}
