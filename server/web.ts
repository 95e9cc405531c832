import type { IncomingMessage, ServerResponse } from 'node:http';
import { isIP } from 'node:net';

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
