import type { Page } from 'playwright-core';
import { call } from '../../page/Workbench';
import type { Meter } from './Meter';

const GAME = 'tools/page/play.ts';
const FRAME = 1000 / 60;
const MOST = 600;

/**
 * Plays the page's game frame by frame until the condition holds. Returns how many milliseconds
 * pass for the player on a quiet machine: a sixtieth of a second per frame, or longer if its
 * scripts take longer.
 */
export async function playUntil(
  page: Page,
  meter: Meter,
  isSo: () => Promise<boolean>,
): Promise<number[]> {
  const spent: number[] = [];
  do {
    if (spent.length === MOST) throw new Error('The page never gets there');
    spent.push(await meter.spend(() => call(page, GAME, 'drawFrame')));
  } while (!(await isSo()));
  return spent.map((ms) => Math.max(FRAME, meter.quiet(ms)));
}

export const sum = (values: readonly number[]): number => values.reduce((a, b) => a + b, 0);
