import { defineConfig, type Plugin } from 'vite';
import { LICENCES, pictureLicence } from './tools/licences.ts';
import { manifests, UPDATE_WORKER } from './tools/manifests.ts';
import { miniGames } from './tools/miniGames.ts';

/** Drops the older format of each font: every browser that can run the game reads the newer one. */
const woff2Only: Plugin = {
  name: 'woff2-only',
  enforce: 'pre',
  transform(code, id) {
    if (!/@fontsource.*\.css$/.test(id)) return;
    return code.replace(/,\s*url\([^)]+\.woff\) format\('woff'\)/g, '');
  },
};

/**
 * A digest in a file's name also renames all files that import it. Caches on the web need this; a
 * phone has its files locally, and without digests its updates stay small.
 */
const namesFor = (mode: string) =>
  mode === 'phone'
    ? { entryFileNames: 'assets/[name].js', chunkFileNames: 'assets/[name].js' }
    : {};

export default defineConfig(({ mode }) => ({
  base: './',
  plugins: [woff2Only, pictureLicence, manifests, miniGames(mode)],
  // Packages must be known from the start, or the page would reload when it first meets one.
  optimizeDeps: { entries: ['src/main.ts', 'engine/render/*.ts'] },
  // A path without a file returns 404, as on any web server, instead of the start page.
  appType: 'mpa',
  // Built pictures and sounds: `.build/assets/x.png` is served as `/x.png`.
  publicDir: '.build/assets',
  build: {
    // Phones last updated in 2021 or later can parse this, except static blocks; `olderBrowsers.ts`
    // adds the functions they lack. Naming those browsers here would compile class fields to older
    // code and slow everything down.
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    // The licence texts that must be distributed with the packages in the game.
    license: { fileName: LICENCES },
    // What the game starts with is a single file. Each prefab stays a file of its own.
    rolldownOptions: {
      output: {
        ...namesFor(mode),
        codeSplitting: { groups: [{ name: 'game', tags: ['$initial'] }] },
      },
    },
  },
  // Next to the page, because a worker only handles requests from its own folder.
  worker: { format: 'iife', rolldownOptions: { output: { entryFileNames: UPDATE_WORKER } } },
  server: { watch: { ignored: ['**/.store*/**', '**/.build/cache/**', '**/dist/**'] } },
  preview: { host: '127.0.0.1' },
}));
