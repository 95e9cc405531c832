/*
 * Walks through the shop of a game in which videos take the place of payments: the sections on
 * offer, the free gold, the way to more diamonds and the best chest, free once and then at its
 * price. It is one long test whose steps build on each other, with the diamonds and the day's free
 * chest carried from one to the next. Assets are read from the server's player, labels from the
 * client.
 */
import { expect, test } from 'vitest';
import { ShopEData } from '../../../assets/data/shop';
import { sendUnlocks } from '../../../server/unlocks';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { SC10302 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

const DAY = 86_400_000;

test('where videos replace money, the shop offers the daily gifts and its best chest for them', async () => {
  const game = await Game.start();
  // Set before entering, so the client is told from the beginning.
  Object.assign(game.server.trial, { isForVideos: true });
  game.enter();
  game.modules.RoomController.send12111(0);
  const { assets } = game.player;
  // This changes the server's side only. The messages below bring the unlocks and the new amounts
  // to the client.
  Object.assign(assets, { score: 1500, max_score: 1500, diamond: 1000, gold: 0 });
  sendUnlocks(game.player);
  game.player.send(SC10302.of({ asset: assets }));
  game.passMilestone();
  game.tap('Main/ui_shop');
  game.step(6000);
  const { children } = game.find('ShopMain/offers/content');
  expect(children.map(({ name }) => name)).toEqual([
    'DailyWelfare2',
    ...['ShopFree', 'ShopDaily', 'ShopBox', 'ShopHigh', 'ShopGold'],
  ]);

  game.tap('DailyWelfare2/freeCoinBtn');
  game.step(3000);
  expect(assets.gold).toBeGreaterThan(0);

  const { ShopController } = await import('../../../src/features/market/shop/ShopController');
  const { ShopEvent } = await import('../../../src/features/market/shop/ShopEvent');
  const { EventMgr, UIID, uiManager } = game.modules;
  const toShop = (type: ShopType) => {
    EventMgr.emit(ShopEvent.TO_SHOP, { type });
    game.step(1000);
  };
  // Players without enough diamonds are led to where a video earns some.
  toShop(ShopType.Diamond);
  const topOf = (path: string) => game.find(path).worldBox().top;
  // The shop has scrolled when the free section begins less than 100 below the top of the list.
  expect(topOf('ShopMain/offers') - topOf('ShopMain/offers/content/ShopFree')).toBeLessThan(100);
  toShop(ShopType.Box);
  const lookAway = () => {
    game.step(500);
    const gains = [UIID.UIBoxGain, UIID.UIObtainPlantSkin, UIID.UIPushGain];
    // Closing one window of gains may let another open, so it looks again after each half second
    // until none is left.
    while (gains.some((view) => uiManager.isOpen(view))) {
      for (const view of gains) uiManager.close(view);
      game.step(500);
    }
  };
  // Buys the best chest through its confirmation window and returns the diamonds it cost.
  const superBox = () => {
    const before = assets.diamond;
    game.modules.tapNode(game.find('ShopBoxTenDrawsItem/tenDrawsBtn'));
    game.untilOpen('UIBoxTip');
    game.tap('BoxTip/confirmNode');
    lookAway();
    return before - assets.diamond;
  };
  const price = () => game.words(game.find('ShopBoxTenDrawsItem/tenDrawsBtn')).join();
  // Evaluated from left to right: the price is read before the purchase and, below, once more
  // after it.
  const [free, used] = [price(), superBox()];
  expect([free, used, price()]).toEqual(['免费获得', 0, '售罄']);
  expect(game.text('ShopBoxTenDrawsItem/timeLabel')).toBe('今日还剩0个');

  // A video was just watched for another chest, so this one has its price.
  game.pass(DAY);
  game.step(15_000);
  ShopController.shopBuy(ShopType.Box, 1);
  lookAway();
  const cost = ShopEData.ShopStaticEData?.super_asset_val;
  // The price on the button and the diamonds really taken must both match the shop's data.
  expect([price(), superBox()]).toEqual([String(cost), cost]);
});
