import { existsSync } from 'node:fs';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';

type Handler = (request: IncomingMessage, response: ServerResponse, next: () => void) => void;

/** What server/index.ts exports. */
interface GameServer {
  /**
   * `use` adds an HTTP handler below a path. Sockets start with the web server's 'upgrade' event;
   * those of other paths belong to the page's hot reloading.
   */
  attach(web: Server, use: (path: string, handler: Handler) => void): void;
}

async function attach({ httpServer, middlewares }: ViteDevServer | PreviewServer): Promise<void> {
  const module = resolve('server/index.ts');
  if (!existsSync(module)) return;
  const server: GameServer = await import(pathToFileURL(module).href);
  server.attach(httpServer as Server, (path, handler) => middlewares.use(path, handler));
}

/** Lets the local game server answer on the same port as the page. */
export const gameServer: Plugin = {
  name: 'game-server',
  configureServer: attach,
  configurePreviewServer: attach,
};
