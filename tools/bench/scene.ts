import type { Figure } from '../bench';
import { call, Workbench } from '../page/Workbench';

const PAGE = 'tools/bench/page/sprites.ts';

export async function run(): Promise<Figure[]> {
  const workbench = await Workbench.open(PAGE);
  try {
    const page = await workbench.page({ viewport: { width: 800, height: 900 } });
    const { pixi, ratio } = await call<{ pixi: number; ratio: number }>(page, PAGE, 'measure');
    const name = `2,000 moving sprites, against ${pixi.toFixed(2)} ms in bare pixi.js`;
    return [{ name, value: ratio, limit: 1.2, unit: ' ×' }];
  } finally {
    await workbench.close();
  }
}
