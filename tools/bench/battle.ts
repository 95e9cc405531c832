import type { Figure } from '../bench';
import { heldMemory } from '../heldMemory';
import { call, Workbench } from '../page/Workbench';
import { Meter } from './measure/Meter';
import { median, quietTime } from './measure/quiet';
import { openCrowd, pass, refill, run as stepBattle } from './page/crowdedBattle';

const PAGE = 'tools/bench/page/crowdedBattle.ts';
const FRAMES_A_MINUTE = 3600;
const MINUTES = 10;
/** The number of plants and monsters at the height of a long battle, and in most rounds. */
const CROWD = [30, 200] as const;
const USUAL = [20, 40] as const;
/** How many times slower a phone is. */
const PHONE = 5;
const WARM_UP = 1500;
const SAMPLES = 40;
/** The frames per sample, since each call into the page has a cost of its own. */
const FRAMES = 5;

/** Few pixels: only script time counts, and here the processor does the drawing, too. */
const SCREEN = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 0.25 };

/** The script time of a frame, including its drawing. */
async function drawn(workbench: Workbench, crowd: readonly [number, number]): Promise<number> {
  const page = await workbench.page(SCREEN);
  const meter = await Meter.of(page);
  await call(page, PAGE, 'openCrowd', ...crowd);
  // By then all labels and effects have been created once, and the browser has compiled the hot
  // code.
  await call(page, PAGE, 'pass', WARM_UP);
  const spent: number[] = [];
  for (let i = 0; i < SAMPLES; i++) {
    await call(page, PAGE, 'refill', FRAMES);
    spent.push(await meter.spend(() => call(page, PAGE, 'run', FRAMES)));
  }
  const time = meter.quiet(median(spent)) / FRAMES;
  await page.close();
  return time;
}

async function inChromium(): Promise<Figure[]> {
  const workbench = await Workbench.open(PAGE);
  try {
    const crowded = await drawn(workbench, CROWD);
    const usual = PHONE * (await drawn(workbench, USUAL));
    return [
      { name: 'The same in Chromium, with drawing', value: crowded, limit: 4, unit: ' ms' },
      { name: 'A frame of a usual round on a phone', value: usual, limit: 10, unit: ' ms' },
    ];
  } finally {
    await workbench.close();
  }
}

/** Ten minutes of a crowded battle without drawing, then a few seconds of it on a screen. */
export async function run(): Promise<Figure[]> {
  await openCrowd(...CROWD);
  pass(FRAMES_A_MINUTE);
  const before = await heldMemory();
  const time = quietTime(FRAMES_A_MINUTE, stepBattle, refill);
  pass((MINUTES - 2) * FRAMES_A_MINUTE);
  const grown = (await heldMemory()) - before;
  return [
    { name: 'A frame of a crowded battle', value: time, limit: 1, unit: ' ms' },
    { name: 'Memory left behind by ten minutes of it', value: grown, limit: 0.25, unit: ' MB' },
    ...(await inChromium()),
  ];
}
