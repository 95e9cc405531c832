/*
 * Follows the chest that co-op cards fill, from the first cards through its opening to the state
 * where none are left for the day. Cards are added on the server, while the test reads the counter
 * that the player sees and that may lag behind.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { Code } from '../../../server/Code';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC10807, SC11350 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

test('co-op cards fill a chest, which needs more of them each time', async () => {
  const game = await Game.enter();
  const count = () => game.text('cardBox/progress');
  // Module n is bit n - 1, and the server sends all unlocked modules combined into one number.
  const bits = [Mod.MAIN_SHOP, Mod.MAIN_FIGHT, Mod.TEAM].map((mod) => 1 << (mod - 1));
  game.player.send(SC11350.of({ mod_bits: [bits.reduce((all, bit) => all | bit)] }));
  gain(game.player, { card: 8 });
  game.step(4000);
  expect(count()).toBe('8/30');
  // They fly in when the player can see it.
  game.tap('Main/ui_shop');
  gain(game.player, { card: 27 });
  game.step(4000);
  // The server already has 35 cards, but the counter keeps showing 8 while the shop covers it.
  expect(count()).toBe('8/30');
  game.tap('Main/ui_fight');
  game.step(4000);
  expect(count()).toBe('35/30');
  game.tap('cardBox');
  game.untilOpen('UIBoxTip');
  game.tap('BoxTip/confirmNode');
  game.untilOpen('UIBoxGain');
  // Opening takes 30 of the 35 cards, and the next chest needs 60.
  expect([count(), game.player.assets.card]).toEqual(['5/60', 5]);
  game.step(1000);
  game.tap('BoxGain');
  game.step(3500);
  game.tap('BoxGain/okNode');
  game.step(300);
  game.tap('DescTip');

  // No more chests are left today.
  game.player.send(SC10807.of({ chest_id: 1005, cards: 0, code: Code.DONE }));
  game.step(300);
  expect(count()).toBe('已售罄');
  const left = game.server.midnight - game.server.seconds;
  game.tap('cardBox');
  game.untilOpen('UIDescTip');
  const [hours, minutes] = game.text('DescTip/desc').match(/\d+/g) ?? [];
  // The text is one second behind: with 3600 seconds left it shows 59 minutes, the whole minutes
  // in 3599 seconds.
  expect(Number(hours) * 60 + Number(minutes)).toBe(Math.floor((left - 1) / 60));
});
