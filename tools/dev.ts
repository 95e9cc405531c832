import { buildAssets } from './assets';
import { serveSources } from './serve';

/** Serves the sources; the page follows every change. */
export default async function dev(): Promise<void> {
  await buildAssets();
  const { url } = await serveSources(Number(process.env.PORT ?? 8080));
  console.log(`\nThe game is at ${url}`);
}
