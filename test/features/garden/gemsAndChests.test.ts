/*
 * Follows keys and fragments from the server to the plant page: keys pay for evolution chests,
 * fragments raise gems, and packs of either can be bought. Some tests send requests through the
 * controllers and read the models, others tap through the windows and read their texts. Before
 * each test a new game gets its trophies and the unlocks that follow, then goes to the plant page,
 * where the helpers expect to start.
 */
import { beforeEach, expect, test } from 'vitest';
import { tellEvolutionChests } from '../../../server/features/garden/fossil';
import { deliver } from '../../../server/features/market/charge';
import { give } from '../../../server/rewards';
import { sendUnlocks } from '../../../server/unlocks';
import { Game } from '../../game/Game';

const KEY = 6000;
const COMMON_CHEST = 2081;

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  game.player.assets.max_score = 2500;
  // The server tells the client what the new trophies unlock, and passMilestone deals with what
  // that brings up before the plant page is tapped.
  sendUnlocks(game.player);
  tellEvolutionChests(game.player);
  game.passMilestone();
  game.tap('Main/ui_plant');
  game.step(1500);
});

function giveNow(...items: readonly [bid: number, count: number][]): void {
  give(game.player, items);
  // The window of the gain would otherwise cover the page and catch the taps that follow.
  game.takeGains();
}

/** Goes from the plant page to the common chest. */
function openChest(): void {
  game.tapText('进化药剂');
  game.tap('PlantMain/fossilDeck/ruleBtn');
  game.untilOpen('UIFossilGiftCondition');
  game.tapText('前往');
  game.untilOpen('UIFossilBox');
}

const toast = () => game.text('Canvas/Message');

test('evolution chests: keys open them, and each stone is found once', async () => {
  const { FossilController } = await import('../../../src/features/garden/fossil/FossilController');
  const { FossilModel } = await import('../../../src/features/garden/fossil/FossilModel');
  FossilController.send15902();
  game.step(200);
  const unlocked = () => FossilModel.getFossilStatusDate().map(({ unlock }) => unlock);
  // Of the four chests, just the first is open to this player. The requests below use it for that
  // reason.
  expect(unlocked()).toEqual([1, 0, 0, 0]);

  // Without keys the request is refused, and the message names what is missing.
  FossilController.send15904(COMMON_CHEST);
  game.step(200);
  expect(toast()).toContain('钥匙');

  giveNow([KEY, 12]);
  expect(FossilModel.getFossilBoxKeyByBoxType(KEY)).toBe(12);
  // Two quick taps pay once.
  FossilController.send15904(COMMON_CHEST);
  FossilController.send15904(COMMON_CHEST);
  game.untilOpen('UIBoxGain');
  // A chest costs 5 keys, so 12 become 7. If the second request had been paid as well, 2 would be
  // left.
  expect(FossilModel.getFossilBoxKeyByBoxType(KEY)).toBe(7);
  const [[stone, count] = [0, 0]] = FossilModel.fossilArr;
  // The stone that the chest reported is also in the collection, with a count of 1.
  expect([FossilModel.getFossilByBid(stone), count]).toEqual([1, 1]);
});

test('gems: fragments raise one, and a refusal changes nothing', async () => {
  const { GemController } = await import('../../../src/features/garden/gem/GemController');
  const { GemModel } = await import('../../../src/features/garden/gem/GemModel');
  const levels = () => GemModel.gems.map(({ lv }) => lv);
  expect(levels()).toEqual(Array(9).fill(0));
  const [first] = GemModel.gems;
  const bid = first?.bid ?? 0;
  // The player has no fragments yet, so the server refuses. The level and the total must stay at
  // zero, which shows that the client doesn't raise the gem ahead of the answer.
  GemController.send12701(bid);
  game.step(200);
  expect([levels()[0], GemModel.gemList?.total_lv]).toEqual([0, '0']);
  expect(toast()).toContain('碎片');

  giveNow([7001, 8]);
  // Eight fragments are exactly the price of the first level, so one gem now asks for attention.
  // The upgrade uses them all and the red point goes with them.
  expect([GemModel.gems[0]?.gem_assets, GemModel.getGemRedNum()]).toEqual(['8', 1]);
  GemController.send12701(bid);
  game.step(200);
  expect(GemModel.gems[0]).toMatchObject({ lv: 1, gem_assets: '0' });
  expect([GemModel.gemList?.total_lv, GemModel.getGemRedNum()]).toEqual(['1', 0]);
  expect(toast()).toBe('升级成功');
});

test('the gem windows stay up to date', async () => {
  const { GemController } = await import('../../../src/features/garden/gem/GemController');
  const { GemModel } = await import('../../../src/features/garden/gem/GemModel');
  const tip = (name: string) => game.find(`GemTips/${name}`);
  // Prepares two different states: the first gem is raised to level 1 with nothing left, and the
  // second has 10 fragments but is still locked.
  giveNow([7001, 8]);
  GemController.send12701(GemModel.gems[0]?.bid ?? 0);
  game.step(200);
  giveNow([7002, 10]);
  expect(game.text('PlantMain/gemEntry/RedPoint')).toBe('1');
  game.tap('PlantMain/gemEntry');
  game.untilOpen('UIGemMain');
  // The next level costs 16 after the first cost 8. The second gem could pay 8 out of its 10 and
  // has the mark, while the ninth waits for a total of 12 levels.
  expect(game.words(game.find('GemMain/gemBase1'))).toEqual(['1级', '0/16']);
  expect(game.words(game.find('GemMain/gemBase2'))).toEqual(['未解锁', '10/8', '!']);
  expect(game.text('GemMain/gemBase9/baseLabel')).toBe('宝石总级数到达12级');

  game.tap('GemMain/gemBase2/GemItem');
  game.untilOpen('UIGemTips');
  // A locked gem has no current effect to compare with, so the part for the next level is hidden
  // until it has been unlocked.
  expect([tip('next').live, tip('btns').live]).toEqual([false, true]);
  game.tap('GemTips/btn2');
  game.step(1500);
  expect(game.text('GemTips/label01')).toBe('当前效果');
  expect([game.text('GemTips/desc01'), game.text('GemTips/desc02')]).toEqual([
    '所有植物伤害+0.4%',
    '所有植物伤害+0.8%',
  ]);
  // The total counts both gems, 1 + 1. Of the 10 fragments, 2 are left, which is too few for
  // another level, so the same button is now refused.
  expect(game.text('GemMain/levelLabel')).toBe('2');
  game.tap('GemTips/btn2');
  expect(toast()).toBe('道具不足');
  // Its fragments have the same sources at every level.
  game.tap('GemTips/btn1');
  game.untilOpen('UIPlantSource');
  expect(game.find('PlantSourceView/jumpBtn').live).toBe(true);
  game.modules.uiManager.close(game.modules.UIID.UIPlantSource);
  game.step(300);
  game.tap('GemTips/closeNode');
  game.tap('GemMain/btnNode');
  game.untilOpen('UIGemInfoTips');
  expect(game.find('GemInfoTips/layout').childCount).toBe(9);
});

test('the chests are on the plant page, each with its requirements', () => {
  giveNow([KEY, 7]);
  game.tapText('进化药剂');
  const chests = game.find('PlantMain/fossilDeck/items');
  // The number is the price in keys. With 7 keys the common chest at 5 has the mark, while the
  // others are locked whatever the player holds.
  expect(chests.children.map((chest) => game.words(chest))).toEqual([
    ['普通进化石', '5', '!'],
    ['稀有进化石', '8', '未解锁'],
    ['史诗进化石', '12', '未解锁'],
    ['传说进化石', '18', '未解锁'],
  ]);
  game.tap('PlantMain/fossilDeck/ruleBtn');
  game.untilOpen('UIFossilGiftCondition');
  const [common, rare] = game.find('FossilGiftCondition/collectedItems').children;
  expect(common && game.words(common)).toContain('前往');
  expect(rare && game.words(rare)).toEqual(
    expect.arrayContaining(['1.奖杯达到1,200', '2.进化2株植物', '未达成']),
  );
  game.tapText('前往');
  game.untilOpen('UIFossilBox');
  expect([game.text('FossilBox/keyNum'), game.text('FossilBox/costNum')]).toEqual(['7', '5']);
  game.tap('FossilBox/open');
  game.untilOpen('UIBoxGain');
  // The number of keys behind the open box is already up to date: 7 - 5 = 2.
  expect(game.text('FossilBox/keyNum')).toBe('2');
});

test('packs of keys: one for each open chest, once a week, and none without a payment', () => {
  const packs = () => game.find('FossilGift/itemNode').children.map((pack) => game.words(pack));
  const keys = () => Number(game.text('FossilBox/keyNum'));
  const buttons = () => packs().map((words) => words.at(-1));
  giveNow([KEY, 2]);
  openChest();
  // Too few keys for another chest: more are offered.
  game.tap('FossilBox/open');
  game.untilOpen('UINotify');
  game.tapText('确定');
  game.untilOpen('UIFossilGift');
  // Just the common chest is open, so one pack has a price and the other three say that their
  // condition isn't met.
  expect(buttons()).toEqual(['¥12', '未达成', '未达成', '未达成']);
  expect(packs()[0]?.[0]).toBe('10把钥匙：可开2个普通宝箱');

  const before = keys();
  game.tapText('¥12');
  game.step(500);
  // The payment fails, and the keys are counted again to show that none were handed out in
  // advance.
  expect([toast(), keys()]).toEqual(['充值失败', before]);

  // Without a payment system, orders are delivered at once.
  Object.assign(game.network.server.trial, { unpaid: true });
  game.tapText('¥12');
  game.takeGains();
  expect([keys(), buttons()[0]]).toEqual([before + 10, '已售罄']);
  game.pass(7 * 24 * 3600 * 1000);
  // The week has passed on the clock, but the client learns of it when it comes back to the front.
  // The pack is then for sale again.
  game.hide();
  game.show();
  game.step(500);
  expect(buttons()[0]).toBe('¥12');
});

test('packs of fragments are sold as long as a gem can use more', async () => {
  const { GemModel } = await import('../../../src/features/garden/gem/GemModel');
  const order = { product: 'gemPack1', pack: 0, price: 600 };
  const left = () => game.words(game.find('StarGift')).filter((words) => words.startsWith('剩余'));
  // All levels of all six gems take 2640.
  give(game.player, [[7000, 2620]]);
  game.takeGains();
  game.modules.uiManager.open(game.modules.UIID.UIStarGift);
  game.untilOpen('UIStarGift');
  expect([GemModel.needsFragments, left()]).toEqual([true, Array(3).fill('剩余1次')]);
  expect(deliver(game.player, order)).toBe(true);
  game.takeGains();
  // All three packs show nothing left, although just one was bought, because no gem could use what
  // the others hold.
  expect([GemModel.needsFragments, left()]).toEqual([false, Array(3).fill('剩余0次')]);
  // The server has to refuse as well, since an order may arrive after the need has gone.
  expect(deliver(game.player, { ...order, product: 'gemPack2', price: 1800 })).toBe(false);
});
