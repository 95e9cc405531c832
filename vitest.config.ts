import { defineConfig } from 'vitest/config';

/** The headless tests. Those in a browser have their own settings in test/e2e. */
export default defineConfig({
  plugins: [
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
