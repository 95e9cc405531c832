import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC11350 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

test('co-op cards fill a chest, which takes more of them each time', async () => {
  const game = await Game.enter();
  const count = () => game.text('cardBox/progress');
  const bits = (1 << (Mod.MAIN_FIGHT - 1)) | (1 << (Mod.TEAM - 1));
  game.player.send(SC11350.of({ mod_bits: [bits] }));
  gain(game.player, { card: 8 });
  game.step(4000);
  expect(count()).toBe('8/30');
  gain(game.player, { card: 27 });
  game.step(4000);
  expect(count()).toBe('35/30');
  game.tap('cardBox');
  game.untilOpen('UIBoxTip');
  game.tap('BoxTip/confirmNode');
  game.untilOpen('UIBoxGain');
  expect([count(), game.player.assets.card]).toEqual(['5/60', 5]);
});
