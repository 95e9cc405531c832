import { defineConfig } from 'vitest/config';

/** Tests of the built client in a real browser; they need `npm run build` first. */
export default defineConfig({
  test: {
    include: ['test/e2e/**/*.test.ts'],
    globalSetup: 'test/e2e/setup.ts',
    // One after the other: they all draw with the processor.
    fileParallelism: false,
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
