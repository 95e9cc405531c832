import { expect, onTestFinished, test } from 'vitest';
import { PagePlayer } from '../../tools/PagePlayer';
import { serveBuild } from '../../tools/serve';
import { openPage } from './browser';
import { Gardener } from './Gardener';
import { Newcomer } from './Newcomer';

/** Both battles of the tutorial end early: the opponents hardly fight, and have one life. */
const trial = { lives: 1, restful: true };

test('who only taps where the hand points comes from the empty page to the first opponent', async () => {
  const site = await serveBuild(0, undefined, trial);
  onTestFinished(() => site.close());
  const viewport = { width: 320, height: 568 };
  const page = await openPage('sounds.json', { locale: 'en', hasTouch: true, viewport });
  await page.goto(site.url);
  const player = new PagePlayer(page);
  await player.untilOpen('UILoginSDK');
  const newcomer = new Newcomer(new Gardener(player, 'MapPVP'));
  const isSought = () => player.isOpen('UIFightMatchView');
  for (const end = Date.now() + 360_000; !(await isSought()); ) {
    expect(Date.now(), `open: ${await page.evaluate(() => window.game.views())}`).toBeLessThan(end);
    await newcomer.goOn();
    await page.waitForTimeout(400);
  }
  expect(await player.isOpen('UIGuideMask')).toBe(false);
}, 400_000);
