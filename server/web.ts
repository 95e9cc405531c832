import { type IncomingMessage, type Server, ServerResponse } from 'node:http';
import { isIP, type Socket } from 'node:net';
import type { Duplex } from 'node:stream';

/** Does the work when the client's earlier requests have been answered, or never if it leaves. */
export function inTurn(response: ServerResponse, work: () => void): void {
  if (response.socket) work();
  else response.once('socket', work);
}

export function urlOf({ headers, url = '/' }: IncomingMessage): URL | null {
  const address = `http://${headers.host ?? 'localhost'}${url}`;
  return URL.canParse(address) ? new URL(address) : null;
}

/** Names other than these can belong to another site that has them lead here. */
const isOwnName = (name: string): boolean =>
  /^(.+\.)?localhost$/.test(name) || isIP(name.replace(/[[\]]/g, '')) > 0;

/** Whether the browser says that another site's page sent the request. Other programs don't say. */
export function isForeign(request: IncomingMessage): boolean {
  const { origin, 'sec-fetch-site': site = 'none' } = request.headers;
  const url = urlOf(request);
  if (!url || !isOwnName(url.hostname)) return true;
  if (origin === undefined) return site !== 'none' && site !== 'same-origin';
  return !URL.canParse(origin) || new URL(origin).host !== url.host;
}

/**
 * Answers a request for an unsupported protocol as if it hadn't asked for one. Node leaves the
 * socket to us, without timeouts or error handling.
 */
export function answerUpgrade(web: Server, request: IncomingMessage, socket: Duplex): void {
  const line = socket as Socket;
  const { bytesWritten } = line;
  // Other listeners for upgrades, such as the development server, take theirs at once.
  process.nextTick(() => {
    if (line.bytesWritten > bytesWritten || line.destroyed) return;
    const response = new ServerResponse(request);
    response.shouldKeepAlive = false;
    try {
      response.assignSocket(line);
    } catch {
      // The client hasn't waited for the answer to its previous request.
      line.destroy();
      return;
    }
    response.on('finish', () => line.destroySoon());
    line.on('drain', () => response.emit('drain'));
    web.emit('request', request, response);
  });
}
