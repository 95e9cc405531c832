/*
 * Tests plants and battlefields through the controllers' requests, with the answers read from the
 * client's model, the fight page and the toasts. The tests share one player and run in order, so
 * levels, deck and diamonds carry over from one to the next. The last test examines a single
 * battlefield cell outside its page.
 */
import { beforeAll, expect, test } from 'vitest';
import { Game } from '../game/Game';

const [BLOSSOM, CACTUS, PEPPER, PEA] = [10101, 10201, 10301, 11001];

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});

const deck = () => game.modules.PlantModel.getGroups(1);
const levels = () => game.words(game.find('FightMain/deck'));
const toast = () => game.text('Canvas/Message');

test('a plant levels up for cards and gold; without enough cards it says so', () => {
  const { PlantController, PlantModel } = game.modules;
  expect([PlantModel.canUpgrade(BLOSSOM), PlantModel.canUpgrade(PEPPER)]).toEqual([true, false]);
  const { gold } = game.player.assets;
  PlantController.plantUpgrade(BLOSSOM);
  game.step(200);
  // The level is part of the `bid`: 10101 becomes 10102. The plant is still found under its former
  // number.
  expect(PlantModel.getPlant(BLOSSOM)).toMatchObject({ bid: BLOSSOM + 1, num: 2 });
  expect(game.player.assets.gold).toBe(gold - 50);
  expect(levels()).toEqual(['Lv.2', 'Lv.1', 'Lv.1', 'Lv.1', 'Lv.1']);

  PlantController.plantUpgrade(PEPPER);
  game.step(200);
  expect(PlantModel.getPlant(PEPPER)?.bid).toBe(PEPPER);
  expect(toast()).toMatch(/卡片不足|Not enough cards/);
});

test('plants of a deck trade places, a new one takes the place of another', () => {
  const { PlantController } = game.modules;
  // The pepper is already in the deck at slot 2, so it and the blossom in slot 0 change places.
  PlantController.plantBattle(PEPPER, 0);
  game.step(200);
  expect(deck()).toEqual([PEPPER, CACTUS, BLOSSOM, 10401, 10501]);
  // The pea is not in the deck yet, so it pushes the cactus out instead of trading with it.
  PlantController.plantBattle(PEA, 1);
  game.step(200);
  expect(deck()).toEqual([PEPPER, PEA, BLOSSOM, 10401, 10501]);
  // Nobody owns this one yet.
  PlantController.plantBattle(13201, 1);
  // A deck of five equal plants is refused, even though the player owns the plant.
  PlantController.send10508([PEA, PEA, PEA, PEA, PEA]);
  game.step(200);
  expect(deck()).toEqual([PEPPER, PEA, BLOSSOM, 10401, 10501]);
});

test('battlefields: bought ones are owned, and one is in use', () => {
  const { PlantController, PlantModel } = game.modules;
  expect([PlantModel.getActiveSkins(), PlantModel.skinID]).toEqual([[101], 101]);
  game.player.assets.diamond = 900;
  PlantController.send10505(105);
  // Sent without waiting for the purchase, so using the battlefield works only if the purchase is
  // handled first.
  PlantController.skinUse(105);
  game.step(300);
  expect([PlantModel.getActiveSkins(), PlantModel.skinID]).toEqual([[101, 105], 105]);
  // The purchase takes 880 of the 900 diamonds. The former battlefield falls back to status 1,
  // owned but not in use.
  expect([game.player.assets.diamond, PlantModel.getSkin(101)?.status]).toEqual([20, 1]);

  // Only 20 diamonds are left, so the toast names the price instead.
  PlantController.skinBuy(103);
  game.step(100);
  expect(toast()).toContain('600');
});

test('a battlefield shows its price until it is owned, and its bonus', async () => {
  const { PlantSkinItem } = await import('../../src/mod/plant/PlantSkinItem');
  const { resLoader } = await import('../../src/core/resLoader');
  const { PlantModel } = game.modules;
  // The prefab has to be loaded before `create` can build a cell from it.
  resLoader.loadRes('ui/prefabs/plant/PlantSkinItem', 'prefab');
  game.step(100);
  const cell = PlantSkinItem.create(game.find('Canvas'));
  const state = () => [cell.asset, cell.shade, cell.lock.node].map(({ active }) => active);
  cell.init(103);
  expect([state(), cell.isNotUsed()]).toEqual([[true, true, true], false]);
  expect(cell.baojiNum.text).toMatch(/^\+[\d.]+%$/);
  PlantModel.updateSkin(103, 1, false);
  // The model already counts 103 as owned, but a cell ignores updates for other battlefields, so
  // it still looks locked until its own number arrives.
  cell.updateView(105);
  expect(state()).toEqual([true, true, true]);
  cell.updateView(103);
  expect([state(), cell.isNotUsed()]).toEqual([[false, false, false], true]);
});
