import { createServer } from 'node:http';
import { createServer as createPage } from 'vite';
import { attach } from '../server';
import buildAssets from './assets';
import { announce, listen, readSettings } from './serve';

// Must come first, since the players may be in use.
const { port, players, trial } = readSettings();
await buildAssets();
const web = createServer();
// Compiles the sources on demand.
const page = await createPage({ server: { middlewareMode: true, ws: { server: web } } });
attach(web, page.middlewares, players, trial);
announce(await listen(web, port));
