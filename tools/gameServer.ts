import type { Server } from 'node:http';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import { attach } from '../server';

const join = ({ httpServer, middlewares }: ViteDevServer | PreviewServer) =>
  attach(httpServer as Server, (path, handler) => middlewares.use(path, handler));

/** Lets the local game server answer on the same port as the page. */
export const gameServer: Plugin = {
  name: 'game-server',
  configureServer: join,
  configurePreviewServer: join,
};
