/*
 * Checks that views request their wide pictures while still closed, by recording the requests and
 * comparing them with what the open view shows.
 */
import { expect, test } from 'vitest';
import type { Sprite, Texture } from '../../engine';
import { gain } from '../../server/assets';
import { Game } from './Game';

/** Wide enough to leave a hole in the window. */
const WIDE = 600;

test.each([
  ['the road of the season', 'UIIntegral', 'IntegralView'],
  ['the map of the adventure', 'UIRiskMain', 'Risk'],
])('%s asks for its wide pictures before it opens', async (_name, view, root) => {
  const game = await Game.enter();
  gain(game.player, { score: 2000 });
  const { gameConsole, Texture } = game.modules;
  const asked: Texture[] = [];
  // `push` returns the new length, which is at least 1, so each request is noted and answered with
  // false.
  Texture.fetch = (page) => !asked.push(page);
  gameConsole.open(view);
  game.step(300);
  expect(game.views()).not.toContain(view);
  // Copied now, because `asked` keeps growing while the view opens.
  const before = asked.map(({ path }) => path);
  game.untilOpen(view);
  game.step(1000);
  const sprites = game.find(root).getComponentsInChildren<Sprite>('Sprite');
  const wide = sprites.flatMap(({ node, frame }) =>
    node.live && frame && frame.width > WIDE ? frame.page.path : [],
  );
  // An empty list would make the next comparison pass without proof.
  expect(wide.length).toBeGreaterThan(0);
  expect(before).toEqual(expect.arrayContaining(wide));
});
