import buildAssets from './assets';
import { localPlayers, serveSources } from './serve';

await buildAssets();
const { url } = await serveSources(Number(process.env.PORT ?? 8080), {}, localPlayers());
console.log(`\nThe game is at ${url}`);
