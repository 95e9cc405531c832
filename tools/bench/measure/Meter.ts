import { readFileSync } from 'node:fs';
import type { CDPSession, Page } from 'playwright-core';
import { median, YARDSTICK } from './quiet';

const source = readFileSync('tools/bench/measure/yardstick.js', 'utf8');
const WARM_UP = 'for (let i = 0; i < 100; i++) yardstick()';

/**
 * Measures how many milliseconds a page's scripts take on a quiet machine. It counts processor
 * time, so other processes don't matter, and alternates with the yardstick in the same page, so the
 * processor's current speed doesn't either.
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

  /** Returns milliseconds of processor time, which `quiet` converts. */
  async spend(run: () => Promise<unknown>): Promise<number> {
    const before = await this.spent();
    await run();
    const spent = (await this.spent()) - before;
    await this.compare();
    return spent;
  }

  /**
   * The time for the same work on a quiet machine. Call this after all measurements, since each
   * makes it more accurate.
   */
  quiet(spent: number): number {
    const empty = median(this.empty);
    return ((spent - empty) * YARDSTICK) / (median(this.yardsticks) - empty);
  }

  /** Needed when there are few measurements. */
  async compareOften(): Promise<void> {
    for (let i = 0; i < 20; i++) await this.compare();
  }

  private async compare(): Promise<void> {
    const { page } = this;
    // A page opened meanwhile has no yardstick.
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
