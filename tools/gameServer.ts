import type { Server } from 'node:http';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import { attach } from '../server';
import type { Trial } from '../server/GameServer';
import type { Store } from '../server/store/Store';

/** Lets the local game server answer on the same port as the page. The store holds its players. */
export function gameServer(store: Store, trial?: Trial): Plugin {
  const join = ({ httpServer, middlewares }: ViteDevServer | PreviewServer, how?: Trial) => {
    // Vite's listener logs all requests with too long headers. Without it, Node answers the same.
    httpServer?.removeAllListeners('clientError');
    attach(httpServer as Server, (path, handler) => middlewares.use(path, handler), store, how);
  };
  return {
    name: 'game-server',
    configureServer: (server) => join(server, { ...trial, servesSources: true }),
    configurePreviewServer: (server) => join(server, trial),
  };
}
