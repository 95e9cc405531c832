import { openBattle } from '../../test/fight/openBattle';
import type { Figure } from '../bench';
import { heldMemory } from '../heldMemory';
import { call, Workbench } from '../page/Workbench';
import { Crowd } from './page/crowd';

const PAGE = 'tools/bench/page/battle.ts';
const FRAME = 1000 / 60;
const MINUTE = 3600;
const MINUTES = 10;
/** Plants and monsters at the height of a long battle, and in most rounds. */
const CROWD = [30, 200] as const;
const USUAL = [20, 40] as const;
/** A phone is so many times slower. */
const PHONE = 5;
const WARM_UP = 300;
const FRAMES = 300;

/** Few pixels: only the time of the scripts counts, and here the processor draws, too. */
const SCREEN = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 0.25 };

/** The scripts of a frame with its drawing, in a page that is so many times slower than this machine. */
async function drawn(
  workbench: Workbench,
  [plants, monsters]: readonly [number, number],
  slowness = 1,
): Promise<number> {
  const page = await workbench.page(SCREEN);
  await call(page, PAGE, 'openCrowd', plants, monsters);
  // Until all labels and effects have been made once.
  await call(page, PAGE, 'frameTime', WARM_UP);
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  const time = await call<number>(page, PAGE, 'frameTime', FRAMES);
  await page.close();
  return time;
}

async function inChromium(): Promise<Figure[]> {
  const workbench = await Workbench.open(PAGE);
  try {
    const crowded = await drawn(workbench, CROWD);
    const usual = await drawn(workbench, USUAL, PHONE);
    return [
      { name: 'The same in Chromium, with its drawing', value: crowded, limit: 4, unit: ' ms' },
      { name: 'A usual round on a phone', value: usual, limit: 10, unit: ' ms' },
    ];
  } finally {
    await workbench.close();
  }
}

/** Ten minutes of a crowded battle, without drawing; then some seconds of it on a screen. */
export async function run(): Promise<Figure[]> {
  const battle = await openBattle();
  const crowd = new Crowd((message) => battle.receive(message), ...CROWD);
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
  const before = await heldMemory();
  const times = Array.from({ length: MINUTES - 1 }, minute);
  const grown = (await heldMemory()) - before;
  return [
    { name: 'A frame of a crowded battle', value: Math.min(...times), limit: 1, unit: ' ms' },
    { name: 'What ten minutes of it leave behind', value: grown, limit: 0.25, unit: ' MB' },
    ...(await inChromium()),
  ];
}
