import { expect, test } from 'vitest';
import { Game } from './Game';
import { cutLineEverywhere } from './lineCut';
import { playOn } from './playOn';

/** The client shows what the server knows, and both wait for nothing. */
function isSound(game: Game): boolean {
  const { RoleModel, uiManager } = game.modules;
  const player = game.server.accounts.player(RoleModel.id);
  return (
    game.views().join() === 'UIMain,UIMessage' &&
    !uiManager.isOpening &&
    !!player?.connection &&
    player.name === 'Rosemary' &&
    RoleModel.name === player.name &&
    RoleModel.asset.gold === player.assets.gold
  );
}

test('wherever the line is cut, the player gets from the launcher into the garden', async () => {
  const game = await Game.start();
  game.untilOpen('UILoginSDK');
  const start = () => {
    game.beginAnew();
    return game.network;
  };
  const games = cutLineEverywhere(start, () => {
    playOn(game, 'the garden', () => isSound(game));
  });
  expect(games).toBeGreaterThan(50);
}, 60_000);
