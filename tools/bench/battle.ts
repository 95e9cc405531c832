import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { openBattle } from '../../test/fight/openBattle';
import type { Figure } from '../bench';
import { call, Workbench } from '../page';
import { Crowd } from './page/crowd';

const PAGE = 'tools/bench/page/battle.ts';
const FRAME = 1000 / 60;
const MINUTE = 3600;
const MINUTES = 10;

/** Megabytes that are in use, without what nobody needs any more. */
function heap(): number {
  setFlagsFromString('--expose_gc');
  const collect = runInNewContext('gc') as () => void;
  collect();
  return process.memoryUsage().heapUsed / 2 ** 20;
}

/** The scripts of a frame with its drawing, on a phone's screen. */
async function drawn(): Promise<Figure> {
  const workbench = await Workbench.open();
  try {
    const page = await workbench.page({ viewport: { width: 390, height: 844 } });
    await call(page, PAGE, 'openCrowd');
    await page.waitForTimeout(2000);
    const value = await call<number>(page, PAGE, 'frameTime', 300);
    return { name: 'The same in Chromium, drawing calls included', value, limit: 4, unit: ' ms' };
  } finally {
    await workbench.close();
  }
}

/** Ten minutes of a crowded battle, without drawing; then some seconds of it on a screen. */
export async function run(): Promise<Figure[]> {
  const battle = await openBattle();
  const crowd = new Crowd((message) => battle.receive(message));
  crowd.open();
  /** The middle one of a minute's frames: those that other programs held up are none of ours. */
  const minute = () => {
    const times = new Float64Array(MINUTE);
    for (let i = 0; i < MINUTE; i++) {
      crowd.step();
      const start = performance.now();
      battle.step(FRAME);
      times[i] = performance.now() - start;
      battle.sent.length = 0;
    }
    return times.sort()[MINUTE >> 1] ?? 0;
  };
  minute();
  const before = heap();
  const times = Array.from({ length: MINUTES - 1 }, minute);
  const grown = heap() - before;
  return [
    { name: 'A frame of a crowded battle', value: Math.min(...times), limit: 1, unit: ' ms' },
    { name: 'What ten minutes of it leave behind', value: grown, limit: 1, unit: ' MB' },
    await drawn(),
  ];
}
