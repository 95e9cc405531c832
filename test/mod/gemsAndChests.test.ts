/*
 * Sends requests for evolution chests and gems through the client's controllers and checks the
 * client's models and toasts after the answers. Both tests share one player and follow the same
 * course: first a request that the player cannot pay for, then a gift through `give`, then the
 * same request with success.
 */
import { beforeAll, expect, test } from 'vitest';
import { give } from '../../server/rewards';
import { Game } from '../game/Game';

const KEY = 6000;
const COMMON_CHEST = 2081;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
  game.player.assets.max_score = 2500;
});

const toast = () => game.text('Canvas/Message');

test('evolution chests: keys open them, each stone comes once', async () => {
  const { FossilController } = await import('../../src/mod/fossil/FossilController');
  const { FossilModel } = await import('../../src/mod/fossil/FossilModel');
  FossilController.send15902();
  game.step(200);
  const unlocked = () => FossilModel.getFossilStatusDate().map(({ unlock }) => unlock);
  expect(unlocked()).toEqual([1, 0, 0, 0]);

  FossilController.send15904(COMMON_CHEST);
  game.step(200);
  expect(toast()).toContain('钥匙');

  give(game.player, [[KEY, 12]]);
  game.takeGains();
  expect(FossilModel.getFossilBoxKeyByBoxType(KEY)).toBe(12);
  // Two quick taps pay once.
  FossilController.send15904(COMMON_CHEST);
  // Both requests leave before any answer arrives. An opening costs 5 keys, so 12 become 7; paying
  // twice would leave 2.
  FossilController.send15904(COMMON_CHEST);
  game.untilOpen('UIBoxGain');
  expect(FossilModel.getFossilBoxKeyByBoxType(KEY)).toBe(7);
  // If nothing was gained, the defaults give a count of 0, and the comparison below fails instead
  // of the destructuring.
  const [[stone, count] = [0, 0]] = FossilModel.fossilArr;
  expect([FossilModel.getFossilByBid(stone), count]).toEqual([1, 1]);
  game.modules.uiManager.close(game.modules.UIID.UIBoxGain);
});

test('gems: fragments raise one, a refusal changes nothing', async () => {
  const { GemController } = await import('../../src/mod/gem/GemController');
  const { GemModel } = await import('../../src/mod/gem/GemModel');
  const levels = () => GemModel.gems.map(({ lv }) => lv);
  expect(levels()).toEqual(Array(9).fill(0));
  const [first] = GemModel.gems;
  const bid = first?.bid ?? 0;
  GemController.send12701(bid);
  game.step(200);
  // The refused request leaves the level as it was. Note that `total_lv` is a string while `lv` is
  // a number.
  expect([levels()[0], GemModel.gemList?.total_lv]).toEqual([0, '0']);
  expect(toast()).toContain('碎片');

  give(game.player, [[7001, 8]]);
  game.takeGains();
  // Eight fragments are exactly enough for the first level: the gem is marked as ready, and
  // raising it uses them up and clears the mark.
  expect([GemModel.gems[0]?.gem_assets, GemModel.getGemRedNum()]).toEqual(['8', 1]);
  GemController.send12701(bid);
  game.step(200);
  expect(GemModel.gems[0]).toMatchObject({ lv: 1, gem_assets: '0' });
  expect([GemModel.gemList?.total_lv, GemModel.getGemRedNum()]).toEqual(['1', 0]);
  expect(toast()).toBe('升级成功');
});
