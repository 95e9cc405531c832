import type { IncomingMessage, ServerResponse } from 'node:http';
import send from 'send';
import { UPDATE_PATH, updateFolder } from './updates';
import { urlOf } from './web';

/** In the middle of a file, all that is left is to break off. */
function refuse(response: ServerResponse, status: number): void {
  if (response.headersSent) {
    response.destroy();
    return;
  }
  // The headers so far describe the file, and clients would wait for as many bytes.
  for (const name of response.getHeaderNames()) response.removeHeader(name);
  response.writeHead(status).end();
}

/** Answers with a file of the folder, which has the address `at`. */
export function sendFile(
  folder: string,
  request: IncomingMessage,
  response: ServerResponse,
  at = '',
): void {
  const path = urlOf(request)?.pathname.slice(at.length) ?? '/';
  send(request, path, { root: folder })
    .on('error', ({ status }: { status: number }) => refuse(response, status))
    .on('directory', () => refuse(response, 404))
    .pipe(response);
}

/** Answers requests below the update's path. */
export function sendUpdate(request: IncomingMessage, response: ServerResponse): void {
  const folder = updateFolder();
  if (folder) sendFile(folder, request, response, UPDATE_PATH);
  else response.writeHead(404).end();
}
