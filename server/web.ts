import { type IncomingMessage, type Server, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import type { Duplex } from 'node:stream';

export function urlOf({ headers, url = '/' }: IncomingMessage): URL | null {
  const address = `http://${headers.host ?? 'localhost'}${url}`;
  return URL.canParse(address) ? new URL(address) : null;
}

/** Whether a page of another site asks, as browsers tell. Programs that are none say nothing. */
export function isForeign(request: IncomingMessage): boolean {
  const { origin, 'sec-fetch-site': site = 'none' } = request.headers;
  if (origin === undefined) return site !== 'none' && site !== 'same-origin';
  return !URL.canParse(origin) || new URL(origin).host !== urlOf(request)?.host;
}

/**
 * Answers a request that asks for another protocol, which nobody here speaks, as if it didn't. Node
 * leaves its socket to us, without timeouts and error handling.
 */
export function answerUpgrade(web: Server, request: IncomingMessage, socket: Duplex): void {
  const line = socket as Socket;
  // Others who listen for upgrades, such as the development server, take theirs at once.
  setImmediate(() => {
    if (line.bytesWritten > 0 || line.destroyed) return;
    const response = new ServerResponse(request);
    response.shouldKeepAlive = false;
    response.assignSocket(line);
    response.on('finish', () => line.destroySoon());
    web.emit('request', request, response);
  });
}
