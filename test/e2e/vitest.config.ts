import { defineConfig } from 'vitest/config';

/** Tests of the built client in a real browser; they need `npm run build` first. */
export default defineConfig({
  test: {
    include: ['test/e2e/**/*.test.ts'],
    globalSetup: 'test/e2e/setup.ts',
    // They all draw with the processor.
    maxWorkers: 3,
    testTimeout: 300_000,
    hookTimeout: 60_000,
  },
});
