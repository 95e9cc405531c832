import { spawn } from 'node:child_process';
import type { Plugin } from 'vite';
import buildAssets from './assets';
import { serveSources } from './serve';

/** Recipes run in the build, not in the page: a fresh process builds what changed. */
const recipes: Plugin = {
  name: 'recipes',
  configureServer({ watcher, ws }) {
    watcher.on('change', (file) => {
      if (!/\/(assets|tools)\/(pictures|sounds|data)\//.test(file)) return;
      const build = spawn(process.execPath, ['tools/run.mjs', 'assets'], { stdio: 'inherit' });
      build.on('close', () => ws.send({ type: 'full-reload' }));
    });
  },
};

/** Serves the sources; the page follows every change. */
export default async function dev(): Promise<void> {
  await buildAssets();
  const { url } = await serveSources(Number(process.env.PORT ?? 8080), { plugins: [recipes] });
  console.log(`\nThe game is at ${url}`);
}
