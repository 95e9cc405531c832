import type { Figure } from '../bench';
import { call, Workbench } from '../page/Workbench';

const PAGE = 'tools/bench/page/library.ts';
/** What other programs held up is none of ours. */
const RUNS = 3;

/** The library of the plant page with every plant in it. */
export async function run(): Promise<Figure[]> {
  const workbench = await Workbench.open(PAGE);
  try {
    const openings: number[] = [];
    const frames: number[] = [];
    for (let i = 0; i < RUNS; i++) {
      const page = await workbench.page({ viewport: { width: 390, height: 844 } });
      openings.push(await call<number>(page, PAGE, 'openLibrary'));
      frames.push(await call<number>(page, PAGE, 'scrollTime', 200));
      await page.close();
    }
    return [
      {
        name: 'The library with every plant',
        value: Math.min(...openings),
        limit: 300,
        unit: ' ms',
      },
      { name: 'A frame while it scrolls', value: Math.min(...frames), limit: 4, unit: ' ms' },
    ];
  } finally {
    await workbench.close();
  }
}
