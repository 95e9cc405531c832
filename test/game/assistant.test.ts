/*
 * Plays battles on a simulated client and watches for the mask view that carries a hint, which
 * `isShown` looks up among the open views. Hints can be switched on by the player's own
 * `assistantEnable` or by a message from the server, and the tests cover both. Where a hint points
 * is checked by geometry: the finger's world position has to lie within the world box of the
 * expected control.
 */
import { expect, test } from 'vitest';
import { adventure, searched } from '../../server/battle/modes';
import { SC10253 } from '../../src/proto/ProtoMessages';
import { canCall, enterMode, plantsOf, sideOf } from './fighting';
import { Game } from './Game';

const isShown = (game: Game) => game.views().includes('UIGuideMask');

test.each([
  ['versus', searched.get(1)],
  ['co-op', searched.get(2)],
  ['an adventure', adventure(1)],
])(
  'in %s, the assistant shows idle players what they could do, if they have turned it on',
  async (_, mode) => {
    const game = await Game.enter();
    if (!mode) throw new Error('There is no such battle');
    const { assistant } = game.modules.GuideManager.getInstance();
    expect(assistant.assistantEnable).toBe(false);
    assistant.assistantEnable = true;
    enterMode(game, mode);
    game.step(1000);
    // Calls are tried every 300 ms and made as soon as they are possible, so the player isn't idle
    // and no hint may be open after the third plant.
    while (plantsOf(game).length < 3) {
      if (canCall(game)) game.tap('controls/callButton');
      game.step(300);
    }
    expect(isShown(game)).toBe(false);
    // Enough for a card.
    sideOf(game).gain(100);
    // Gives up after 601 steps of 100 ms, about one minute of game time.
    for (let waited = 0; !isShown(game); waited++) {
      if (waited > 600) throw new Error('Nothing was shown');
      game.step(100);
    }
    game.step(200);
    const { x, y } = game.find('GuideMaskView/finger').toWorld();
    const cards = [0, 1, 2, 3, 4].map((i) => game.find(`roleNodes/card${i}`));
    // Exactly one of the five cards may contain the finger, so pointing beside them fails too.
    expect(cards.filter((card) => card.worldBox().contains({ x, y }))).toHaveLength(1);
    // Players who do something need no hint.
    game.tap('controls/callButton');
    game.step(100);
    expect(isShown(game)).toBe(false);
  },
);

test('players who call no plant get no energy either, and are shown how to call one', async () => {
  const game = await Game.enter();
  game.modules.GuideManager.getInstance().assistant.assistantEnable = true;
  const [versus] = searched.values();
  if (versus) enterMode(game, versus);
  game.until('the hint', () => isShown(game));
  game.step(200);
  const { x, y } = game.find('GuideMaskView/finger').toWorld();
  expect(game.find('controls/callButton').worldBox().contains({ x, y })).toBe(true);
});

test("the server turns a battle's hints on and off without changing the player's choice", async () => {
  const game = await Game.enter();
  const { assistant } = game.modules.GuideManager.getInstance();
  const [versus] = searched.values();
  if (versus) enterMode(game, versus);
  game.player.send(SC10253.of({ id: 1 }));
  game.until('the hint', () => isShown(game));
  game.player.send(SC10253.of({ id: 0 }));
  // Ten idle seconds would let the hint return if the message had merely closed it.
  game.step(10_000);
  expect([isShown(game), assistant.assistantEnable]).toEqual([false, false]);
});
