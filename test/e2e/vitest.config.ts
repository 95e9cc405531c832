import { defineConfig } from 'vitest/config';
import { BaseSequencer } from 'vitest/node';
import { PATIENCE_MS } from '../../tools/chromium.ts';

/** They take longest, and if they started last, they would run alone at the end. */
const longest = /(tutorial|battle|twoPages)\.test/;

type Files = Parameters<BaseSequencer['sort']>[0];

class LongestFirst extends BaseSequencer {
  override async sort(files: Files): Promise<Files> {
    const isShort = ({ moduleId }: Files[number]) => Number(!longest.test(moduleId));
    return (await super.sort(files)).sort((a, b) => isShort(a) - isShort(b));
  }
}

/** Tests of the built client in a real browser; they need `npm run build` first. */
export default defineConfig({
  test: {
    include: ['test/e2e/**/*.test.ts'],
    globalSetup: 'test/e2e/setup.ts',
    // The processor does the drawing for all of them.
    maxWorkers: 3,
    sequence: { sequencer: LongestFirst },
    testTimeout: 5 * PATIENCE_MS,
    hookTimeout: PATIENCE_MS,
    expect: { poll: { timeout: PATIENCE_MS } },
  },
});
