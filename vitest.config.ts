import { setFlagsFromString } from 'node:v8';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

// Frames create many short-lived objects: with more room for them, workers collect garbage less
// often.
for (const limit of ['min', 'max']) setFlagsFromString(`--${limit}-semi-space-size=32`);
// Each game has its own modules, most of which are gone before it pays to optimise them.
setFlagsFromString('--interrupt-budget=500000');

/**
 * In tests, modules access each other's exports through an object that V8 reads slowly. It makes an
 * object fast to read once others inherit from it.
 */
const fastExports: Plugin = {
  name: 'fast-exports',
  enforce: 'post',
  transform: (code, id) =>
    id.endsWith('.ts')
      ? { code: `${code}\nfor (const _ in Object.create(__vite_ssr_exports__)) break;`, map: null }
      : null,
};

/** The tests without a browser. Those in a browser have their own settings in test/e2e. */
export default defineConfig({
  plugins: [
    fastExports,
    {
      name: 'fresh-globs',
      // What these files import depends on which other files exist, not on their own text.
      configureVitest: ({ experimental_defineCacheKeyGenerator: keyOf }) =>
        keyOf(({ sourceCode }) => (sourceCode.includes('import.meta.glob') ? false : undefined)),
    },
  ],
  test: {
    include: ['test/**/*.test.ts'],
    exclude: ['test/e2e/**'],
    pool: 'threads',
    // Most of a file's time goes into loading the client's code, so workers keep it. Modules and
    // their state are still new for each file.
    isolate: false,
    // Compiled code is kept for the next run.
    experimental: { fsModuleCache: true },
    setupFiles: ['test/setup.ts'],
    // Nothing waits for real time: only a hanging test takes this long, even on a very busy
    // machine.
    testTimeout: 600_000,
    hookTimeout: 600_000,
    expect: { poll: { timeout: 600_000 } },
    silent: 'passed-only',
  },
});
