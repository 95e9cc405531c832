import { expect, test } from 'vitest';
import type { FakeMiniGame } from '../../engine/testing';
import { Game } from '../game/Game';
import { type MiniGameName, miniGames } from '../game/miniGame';

/** Starts the game inside another app. Its runtime is the last thing that `prepare` sees. */
async function startOn(name: MiniGameName, prepare = (_runtime: FakeMiniGame) => {}) {
  let runtime: FakeMiniGame | undefined;
  const game = await Game.startOn({
    name,
    prepare(fake) {
      runtime = fake;
      prepare(fake);
    },
  });
  if (!runtime) throw new Error('The runtime was not asked for');
  return { game, runtime };
}

/** Nobody types anything: the platform knows its player. */
function enter(game: Game): void {
  game.comeIn();
  game.passGreeting();
  expect(game.views()).toEqual(['UIMain', 'UIMessage', 'UIAnnounceMent']);
}

test.each(miniGames)('%s: the player logs in without typing', async (name) => {
  const { game } = await startOn(name);
  enter(game);
  expect(game.player.account).toBe('Rose');
  expect(game.modules.Config).toMatchObject({ IsXYX: true, HasSDK: true });
});
