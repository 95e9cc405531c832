import { setFlagsFromString } from 'node:v8';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

// Frames leave much behind that is short-lived: with more room for it, workers clear up less often.
for (const limit of ['min', 'max']) setFlagsFromString(`--${limit}-semi-space-size=32`);
// Each game has its own modules, most of which end before it pays to optimize them.
setFlagsFromString('--interrupt-budget=500000');

/**
 * Here modules see each other's exports through getters of a slow kind of object, which takes a third
 * of a test's time. Once a module has run, its exports stay as they are: plain values do.
 */
function settle(exported: Record<string, unknown>): void {
  for (const name in exported) {
    const value = exported[name];
    // What comes from a module that imports this one may still be missing.
    if (value !== undefined) Object.defineProperty(exported, name, { value });
  }
  // V8 makes an object quick to read once others inherit from it.
  for (const _ in Object.create(exported)) break;
}

const settledModules: Plugin = {
  name: 'settled-modules',
  enforce: 'post',
  transform: (code, id) =>
    id.endsWith('.ts') ? { code: `${code}\n(${settle})(__vite_ssr_exports__);`, map: null } : null,
};

/** The headless tests. Those in a browser have their own settings in test/e2e. */
export default defineConfig({
  plugins: [
    settledModules,
    {
      name: 'fresh-globs',
      // What such a file imports depends on which others there are, not on its text.
      configureVitest: ({ experimental_defineCacheKeyGenerator: keyOf }) =>
        keyOf(({ sourceCode }) => (sourceCode.includes('import.meta.glob') ? false : undefined)),
    },
  ],
  test: {
    include: ['test/**/*.test.ts'],
    exclude: ['test/e2e/**'],
    pool: 'threads',
    // Most of a file's time goes into fetching the client's code: workers keep it. Modules and their
    // state are new for each file all the same.
    isolate: false,
    // What is compiled is kept for the next run.
    experimental: { fsModuleCache: true },
    setupFiles: ['test/setup.ts'],
    // Nothing waits for real time: only what hangs takes so long, even on a very busy machine.
    testTimeout: 600_000,
    hookTimeout: 600_000,
    silent: 'passed-only',
  },
});
