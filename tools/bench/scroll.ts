import type { Page } from 'playwright-core';
import type { Figure } from '../bench';
import { call, Workbench } from '../page/Workbench';

const MODULE = 'tools/bench/page/scroll.ts';
/** Several runs: a frame that another program held up is none of ours. */
const RUNS = 3;

/** A finger goes up the screen in so many moves: the fewer, the faster the flick. */
async function swipe(page: Page, from: number, to: number, moves: number): Promise<void> {
  await page.mouse.move(195, from);
  await page.mouse.down();
  await page.mouse.move(195, to, { steps: moves });
  await page.mouse.up();
  await page.waitForTimeout(200);
}

async function slowestFrame(workbench: Workbench): Promise<number> {
  const page = await workbench.page({ viewport: { width: 390, height: 844 } });
  await call(page, MODULE, 'openList');
  for (let i = 0; i < 8; i++) await swipe(page, 650, 200, i % 2 ? 6 : 30);
  await swipe(page, 200, 650, 6);
  await page.waitForTimeout(500);
  const slowest = await call<number>(page, MODULE, 'slowestFrame');
  await page.close();
  return slowest;
}

export async function run(): Promise<Figure[]> {
  const workbench = await Workbench.open(MODULE);
  try {
    const slowest: number[] = [];
    for (let i = 0; i < RUNS; i++) slowest.push(await slowestFrame(workbench));
    const name = '1,000 rows dragged and flicked, the slowest frame';
    return [{ name, value: Math.min(...slowest), limit: 16, unit: ' ms' }];
  } finally {
    await workbench.close();
  }
}
