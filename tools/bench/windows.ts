import type { Page } from 'playwright-core';
import type { Figure } from '../bench';
import { call, Workbench } from '../page/Workbench';
import { Meter } from './measure/Meter';
import { playUntil, sum } from './measure/playUntil';
import { median } from './measure/quiet';

const GAME = 'tools/page/play.ts';
const WINDOWS = 'tools/bench/page/windows.ts';
const FRAME = 1000 / 60;
/** A window is complete once nothing new has appeared for this many frames. */
const STILL = 40;
/** Tolerates a node or two that animations below the window bring onto the screen. */
const GROWS = 1.01;
const SCROLLED = 60;
/** Few pixels, since the processor draws them here. */
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 0.25, locale: 'en' };

/** Milliseconds from the tap until everything is visible. */
async function opening(page: Page, meter: Meter): Promise<number> {
  let [largest, still] = [0, 0];
  const tap = await meter.spend(() => call(page, WINDOWS, 'enterList'));
  const frames = await playUntil(page, meter, async () => {
    const size = await call<number>(page, GAME, 'size');
    still = size > GROWS * largest ? 0 : still + 1;
    largest = Math.max(largest, size);
    return still === STILL;
  });
  return meter.quiet(tap) + sum(frames.slice(0, -STILL));
}

/** The median of the frames in which the list scrolls down and up again. */
async function scrolling(page: Page, meter: Meter): Promise<number> {
  const spent: number[] = [];
  for (const edge of ['bottom', 'top']) {
    await call(page, GAME, 'scroll', edge, (SCROLLED * FRAME) / 1000);
    for (let i = 0; i < SCROLLED; i++) {
      spent.push(await meter.spend(() => call(page, GAME, 'drawFrame')));
    }
  }
  return meter.quiet(median(spent));
}

async function measure(workbench: Workbench, name: string): Promise<Figure[]> {
  const page = await workbench.page(PHONE);
  try {
    await call(page, WINDOWS, 'approach', name);
    const meter = await Meter.of(page);
    const [opens, frame] = [await opening(page, meter), await scrolling(page, meter)];
    return [
      { name: `${name} opens`, value: opens, limit: 300, unit: ' ms' },
      { name: '  a frame while it scrolls', value: frame, limit: 4, unit: ' ms' },
    ];
  } catch (cause) {
    throw new Error(`${name} can't be measured`, { cause });
  } finally {
    await page.close();
  }
}

/** All of `windows`, each in a page of its own. */
export async function run(): Promise<Figure[]> {
  const workbench = await Workbench.open(GAME, WINDOWS);
  try {
    const figures: Figure[] = [];
    const names = await call<string[]>(await workbench.page(), WINDOWS, 'names');
    for (const name of names) figures.push(...(await measure(workbench, name)));
    return figures;
  } finally {
    await workbench.close();
  }
}
