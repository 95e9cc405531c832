import buildAssets from './assets';
import { localPlayers, localTrial, serveSources } from './serve';

// Must come first, since the players may be in use.
const players = localPlayers();
await buildAssets();
const { url } = await serveSources(Number(process.env.PORT ?? 8080), {}, players, localTrial);
console.log(`\nThe game is at ${url}`);
