/*
 * Checks how the loading view ties its bar, its callback and its closing together. The helper
 * opens the view for a single file with a chosen delay, and the tests then advance the clock and
 * compare the percentage with the callback.
 */
import { expect, test } from 'vitest';
import { Game } from '../../game/Game';

const PATH = 'ui/images/slow';

async function load(ms: number, autoClose = true) {
  const game = await Game.start();
  game.untilOpen('UILoginSDK');
  const { UIID, resources, uiManager } = game.modules;
  resources.install([{ kind: 'text', path: PATH, load: () => 'there' }]);
  game.client.assets.delays[PATH] = ms;
  let done = false;
  const callback = () => {
    done = true;
  };
  uiManager.open(UIID.UILoad, { urls: [PATH], callback, autoClose });
  game.until('the view', () => uiManager.isOpen(UIID.UILoad));
  return {
    game,
    isDone: () => done,
    percent: () => Number.parseInt(game.text('Load/progress'), 10),
  };
}

test('the bar waits at 90 % for slow files, and reaches its end before the game continues', async () => {
  const { game, isDone, percent } = await load(3000);
  // The steps add up, so the bar is read 200, 900 and 2400 ms after opening, each time before the
  // file's 3000 ms are over.
  const shown = [200, 700, 1500].map((ms) => {
    game.step(ms);
    return percent();
  });
  expect(shown[0]).toBeGreaterThan(10);
  expect(shown[0]).toBeLessThan(60);
  expect([shown[1], shown[2], isDone()]).toEqual([90, 90, false]);
  game.step(1000);
  expect([isDone(), game.views().includes('UILoad')]).toEqual([true, false]);
});

test('the bar reaches its end even if everything is there at once; a closed view calls nothing', async () => {
  // Without automatic closing, the bar can still be read after the callback.
  const quick = await load(0, false);
  quick.game.step(400);
  expect(quick.isDone()).toBe(false);
  quick.game.step(700);
  expect([quick.isDone(), quick.percent()]).toEqual([true, 100]);

  // The view is closed before the file's 500 ms have passed.
  const closed = await load(500);
  closed.game.modules.uiManager.close(closed.game.modules.UIID.UILoad);
  closed.game.step(3000);
  expect(closed.isDone()).toBe(false);
});
