/*
 * Compares the script time of the engine with that of bare pixi.js for the same moving sprites.
 * One page holds both scenes, and the result is the ratio of their medians, so the limit depends
 * less on the machine's speed.
 */
import type { Figure } from '../bench';
import { call, Workbench } from '../page/Workbench';
import { Meter } from './measure/Meter';
import { median } from './measure/quiet';

const PAGE = 'tools/bench/page/sprites.ts';
const ROUNDS = 60;
const WARM_UP = 10;
const FRAMES = 15;

export async function run(): Promise<Figure[]> {
  const workbench = await Workbench.open(PAGE);
  try {
    const page = await workbench.page({ viewport: { width: 800, height: 900 } });
    await call(page, PAGE, 'prepare');
    const meter = await Meter.of(page);
    const spent = { bare: [] as number[], own: [] as number[] };
    // Rounds -10 to -1 run but are not recorded. Both sides take turns within a round, so a slow
    // spell tends to hit both.
    for (let round = -WARM_UP; round < ROUNDS; round++) {
      for (const which of ['bare', 'own'] as const) {
        const ms = await meter.spend(() => call(page, PAGE, 'draw', which, FRAMES));
        if (round >= 0) spent[which].push(ms);
      }
    }
    const bare = meter.quiet(median(spent.bare));
    const own = meter.quiet(median(spent.own));
    const name = `2,000 moving sprites, against ${(bare / FRAMES).toFixed(2)} ms in bare pixi.js`;
    return [{ name, value: own / bare, limit: 1.2, unit: ' ×' }];
  } finally {
    await workbench.close();
  }
}
