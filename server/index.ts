import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { text } from 'node:stream/consumers';
import { WebSocketServer } from 'ws';
import type { Address } from './Connection';
import { features } from './features';
import { sendUpdate } from './files';
import { GameServer, type Trial } from './GameServer';
import { Callers } from './limits/Callers';
import { Outbox } from './Outbox';
import type { Store } from './store/Store';
import { systemTime } from './time';
import { UPDATE_PATH } from './updates';
import { answerUpgrade, inTurn, isForeign, urlOf } from './web';

/** Answers requests for the files of the page. */
type Page = (request: IncomingMessage, response: ServerResponse) => void;

/** Clients connect to a path of 18 hexadecimal digits; other paths belong to the page. */
const GAME_PATH = /^\/[0-9a-f]{18}$/;
const LARGEST_FRAME = 64 * 1024;
const LARGEST_BODY = 64 * 1024;
/** How many bytes may be queued for a client that doesn't read them. */
const MOST_UNREAD = 1024 * 1024;
/** How long a web client may neither send nor read anything while it is being answered. */
const LONGEST_REST_MS = 120_000;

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
function takeLines(web: Server, game: GameServer, callers: Callers, outbox: Outbox): void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_FRAME });
  // Comes before other listeners, so that `answerUpgrade` notices what they do.
  web.prependListener('upgrade', (request, socket, head) => {
    for (const end of ['error', 'timeout']) socket.on(end, () => socket.destroy());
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

/** Has a web server answer for the whole game: page, HTTP services and web sockets. */
export function attach(web: Server, page: Page, store: Store, trial?: Trial): void {
  const game = new GameServer(systemTime, features, store, trial);
  const callers = new Callers(web, game.meter);
  const outbox = new Outbox(() => game.records.save(), game.meter);
  const paths = new Set(game.paths);

  async function answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (isForeign(request)) {
      response.writeHead(403).end();
      return;
    }
    const { headers, socket } = request;
    const sender = socket.remoteAddress ?? '';
    const { origin, pathname: path, searchParams: query } = url;
    const body = await text(request).catch(() => null);
    // The client has left.
    if (body === null) return;
    callers.serve(socket, () => {
      try {
        const answer = game.answer({ origin, sender, path, query, headers, body });
        const type = answer?.type ?? 'text/plain';
        outbox.put(() => {
          response.writeHead(answer?.status ?? 404, { 'Content-Type': type }).end(answer?.body);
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

  web.on('request', (request, response) => {
    const { socket } = request;
    // Whatever Node had read before the client was cut off still arrives.
    if (socket.destroyed) return;
    const url = urlOf(request);
    if (!response.socket && isFlood(socket, response)) {
      callers.charge(socket);
      socket.destroy();
    } else if (!url || isTooLarge(request)) {
      callers.charge(socket);
      response.writeHead(url ? 413 : 400, { Connection: 'close' }).end();
    } else if (paths.has(url.pathname)) answer(request, response, url);
    else {
      const sendFile = url.pathname.startsWith(`${UPDATE_PATH}/`) ? sendUpdate : page;
      const send = () => sendFile(request, response);
      inTurn(response, trial?.servesSources ? send : () => callers.serve(socket, send));
    }
  });
  // Node would answer these by itself, however many there are.
  web.on('checkExpectation', (request, response) => web.emit('request', request, response));
  web.setTimeout(LONGEST_REST_MS);
  takeLines(web, game, callers, outbox);
}
