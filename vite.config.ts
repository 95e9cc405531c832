import { defineConfig, type Plugin } from 'vite';
import { manifests, UPDATE_WORKER } from './tools/manifests.ts';
import { miniGames } from './tools/miniGames.ts';

/** Drops the older form of each font: every browser that runs the game reads the newer one. */
const woff2Only: Plugin = {
  name: 'woff2-only',
  enforce: 'pre',
  transform(code, id) {
    if (!/@fontsource.*\.css$/.test(id)) return;
    return code.replace(/,\s*url\([^)]+\.woff\) format\('woff'\)/g, '');
  },
};

/**
 * A digest in a file's name makes all files new that import it. On the web, caches need it; a phone has
 * the files at hand, and its updates stay small without.
 */
const namesFor = (mode: string) =>
  mode === 'phone'
    ? { entryFileNames: 'assets/[name].js', chunkFileNames: 'assets/[name].js' }
    : {};

export default defineConfig(({ mode }) => ({
  base: './',
  plugins: [woff2Only, manifests, miniGames(mode)],
  // Packages must be known from the start, or the page would reload when it meets the first.
  optimizeDeps: { entries: ['src/main.ts', 'engine/render/*.ts'] },
  // A path without a file answers 404, as on any web server, instead of the start page.
  appType: 'mpa',
  // Built pictures and sounds: `.build/assets/x.png` is served as `/x.png`.
  publicDir: '.build/assets',
  build: {
    // Phones that were given up in 2021 and later read it, but for static blocks; `olderBrowsers.ts` has the
    // functions that they lack. With their own names here, fields would be written out, and all be slow.
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    // What the packages in the game ask of whoever hands them on.
    license: { fileName: 'licenses.md' },
    // What the game starts with comes as one file. Each prefab stays a file of its own.
    rolldownOptions: {
      output: {
        ...namesFor(mode),
        codeSplitting: { groups: [{ name: 'game', tags: ['$initial'] }] },
      },
    },
  },
  // Beside the page: a worker answers only for its own folder.
  worker: { format: 'iife', rolldownOptions: { output: { entryFileNames: UPDATE_WORKER } } },
  server: {
    host: '127.0.0.1',
    watch: { ignored: ['**/.store*/**', '**/.build/cache/**', '**/dist/**'] },
  },
  preview: { host: '127.0.0.1' },
}));
