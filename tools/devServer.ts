import buildAssets from './assets';
import { serveSources } from './serve';

await buildAssets();
const { url } = await serveSources(Number(process.env.PORT ?? 8080));
console.log(`\nThe game is at ${url}`);
