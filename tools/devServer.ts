import { createServer } from 'node:http';
import { createServer as createCompiler } from 'vite';
import { attach } from '../server';
import buildAssets from './assets';
import { announce, listen, readSettings } from './serve';

// Must come first, since the players may be in use.
const { port, players, trial } = readSettings();
await buildAssets();
const page = createServer();
// Compiles the sources on demand, and tells the page about changes by web socket.
const compiler = await createCompiler({ server: { middlewareMode: true, ws: { server: page } } });
page.on('request', compiler.middlewares);
const web = createServer();
attach(web, page, players, trial);
announce(await listen(web, port));
