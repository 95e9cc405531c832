import { createServer } from 'node:http';
import { createServer as createPage } from 'vite';
import { attach } from '../server';
import buildAssets from './assets';
import { announce, listen, localPlayers, localTrial } from './serve';

// Must come first, since the players may be in use.
const players = localPlayers();
await buildAssets();
const web = createServer();
// Compiles the sources on demand.
const page = await createPage({ server: { middlewareMode: true, ws: { server: web } } });
attach(web, page.middlewares, players, localTrial);
announce(await listen(web, Number(process.env.PORT ?? 8080)));
