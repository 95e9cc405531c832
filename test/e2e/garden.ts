/*
 * Starts a server for one test and brings players into it. `openGarden` returns the address that
 * `enter` needs, and several players can enter the same garden.
 */
import { onTestFinished } from 'vitest';
import type { Trial } from '../../server/GameServer';
import { PagePlayer } from '../../tools/PagePlayer';
import { serveBuild } from '../../tools/serve';
import { openPage } from './browser';

/** A garden without any players so far. */
export async function openGarden(trial: Trial): Promise<string> {
  // `trial` is spread last, so a test can override `isTaught`.
  const site = await serveBuild(0, undefined, { isTaught: true, ...trial });
  onTestFinished(() => site.close());
  return site.url;
}

/** A new player at the main screen. */
export async function enter(garden: string, account: string): Promise<PagePlayer> {
  const viewport = { width: 320, height: 568 };
  // Loads a plain file first, so the game itself starts only with the next `goto`.
  const page = await openPage('sounds.json', { locale: 'en', hasTouch: true, viewport });
  await page.goto(garden);
  const player = new PagePlayer(page);
  await player.register(account);
  return player;
}
