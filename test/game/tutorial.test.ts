import { expect, test } from 'vitest';
import { Game } from './Game';

test('probe', async () => {
  const game = await Game.startUntaught();
  game.login();
  game.chooseServer();
  const log = (what: string) => console.log(what, game.views(), game.modules.GuideManager.getInstance()['steps']['chapter']?.id, game.modules.GuideManager.getInstance()['steps']['index']);
  for (let i = 0; i < 14; i++) { game.step(1000); log(`t${i}`); if (game.views().includes('UIGuideDramaView') && i > 6) break; }
  game.tap('GuideDramaView/confim');
  for (let i = 0; i < 16; i++) { game.step(1000); log(`n${i}`); }
  expect(1).toBe(1);
});
