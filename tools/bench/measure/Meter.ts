import { readFileSync } from 'node:fs';
import type { CDPSession, Page } from 'playwright-core';
import { median, YARDSTICK } from './quiet';

const source = readFileSync('tools/bench/measure/yardstick.js', 'utf8');
const WARM_UP = 'for (let i = 0; i < 100; i++) yardstick()';

/**
 * Tells how many milliseconds the scripts of a page take on a quiet machine. It counts time of the processor,
 * so it doesn't matter who else waits for that, and measures the yardstick in the same page by turns, so it
 * doesn't matter how fast the processor is today.
 */
export class Meter {
  private readonly yardsticks: number[] = [];
  /** Calls into the page that do nothing. */
  private readonly empty: number[] = [];

  private constructor(
    private readonly page: Page,
    private readonly session: CDPSession,
  ) {}

  static async of(page: Page): Promise<Meter> {
    const session = await page.context().newCDPSession(page);
    await session.send('Performance.enable', { timeDomain: 'threadTicks' });
    return new Meter(page, session);
  }

  /** Milliseconds of the processor. `quiet` makes others of them. */
  async spend(run: () => Promise<unknown>): Promise<number> {
    const before = await this.spent();
    await run();
    const spent = (await this.spent()) - before;
    await this.compare();
    return spent;
  }

  /** The same work on a quiet machine. Ask for it after all measurements, since each makes it truer. */
  quiet(spent: number): number {
    const empty = median(this.empty);
    return ((spent - empty) * YARDSTICK) / (median(this.yardsticks) - empty);
  }

  /** Where there are few measurements, it takes more comparisons. */
  async compareOften(): Promise<void> {
    for (let i = 0; i < 20; i++) await this.compare();
  }

  private async compare(): Promise<void> {
    const { page } = this;
    // A page that was opened meanwhile has none.
    if (!(await page.evaluate(() => 'yardstick' in globalThis))) {
      await page.evaluate(source);
      await page.evaluate(WARM_UP);
    }
    const start = await this.spent();
    await page.evaluate('yardstick()');
    const between = await this.spent();
    await page.evaluate('0');
    this.yardsticks.push(between - start);
    this.empty.push((await this.spent()) - between);
  }

  private async spent(): Promise<number> {
    const { metrics } = await this.session.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN);
  }
}
