import { expect, onTestFinished, test } from 'vitest';
import { PagePlayer } from '../../tools/PagePlayer';
import { serveBuild } from '../../tools/serve';
import { openPage } from './browser';
import { Gardener } from './Gardener';
import { Newcomer } from './Newcomer';

/** Both battles of the tutorial end early: the opponents have one life, and give up. */
const trial = { lives: 1, restful: true };

/** Something new must have opened after this many looks. On a busy machine, each takes longer. */
const MOST_LOOKS = 100;

test('tapping only where the hand points leads from the empty page to the first opponent', async () => {
  const site = await serveBuild(0, undefined, trial);
  onTestFinished(() => site.close());
  const viewport = { width: 320, height: 568 };
  const page = await openPage('sounds.json', { locale: 'en', hasTouch: true, viewport });
  await page.goto(site.url);
  const player = new PagePlayer(page);
  await player.untilOpen('UILoginSDK');
  const newcomer = new Newcomer(new Gardener(player, 'MapPVP'));
  const isSought = () => player.isOpen('UIFightMatchView');
  let open = '';
  for (let looks = 0; !(await isSought()); looks++) {
    const views = String(await page.evaluate(() => window.game.views()));
    if (views !== open) looks = 0;
    open = views;
    expect(looks, `open: ${open}`).toBeLessThan(MOST_LOOKS);
    await newcomer.goOn();
    await page.waitForTimeout(400);
  }
  expect(await player.isOpen('UIGuideMask')).toBe(false);
});
