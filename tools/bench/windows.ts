import type { Page } from 'playwright-core';
import type { Figure } from '../bench';
import { call, Workbench } from '../page/Workbench';

const PAGE = 'tools/bench/page/windows.ts';
/** What other programs held up is none of ours. */
const RUNS = 3;

/** Milliseconds for which the page has worked: what other programs and the graphics take is none of that. */
async function workOf(page: Page): Promise<() => Promise<number>> {
  const client = await page.context().newCDPSession(page);
  await client.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await client.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN);
  };
}

/** Windows with their lists full. Others stand in the page's module. */
export async function run(): Promise<Figure[]> {
  const workbench = await Workbench.open(PAGE);
  const measure = async (name: string) => {
    const page = await workbench.page({ viewport: { width: 390, height: 844 } });
    const worked = await workOf(page);
    await call(page, PAGE, 'prepare', name);
    const before = await worked();
    await call(page, PAGE, 'openWindow', name);
    const opening = (await worked()) - before;
    const frame = await call<number>(page, PAGE, 'scrollTime', 200);
    await page.close();
    return { opening, frame };
  };
  try {
    const page = await workbench.page();
    const figures: Figure[] = [];
    for (const name of await call<string[]>(page, PAGE, 'listWindows')) {
      const runs: Awaited<ReturnType<typeof measure>>[] = [];
      for (let i = 0; i < RUNS; i++) runs.push(await measure(name));
      const best = (figure: 'opening' | 'frame') => Math.min(...runs.map((each) => each[figure]));
      figures.push(
        { name: `${name} opens`, value: best('opening'), limit: 300, unit: ' ms' },
        { name: `A frame while it scrolls`, value: best('frame'), limit: 4, unit: ' ms' },
      );
    }
    return figures;
  } finally {
    await workbench.close();
  }
}
