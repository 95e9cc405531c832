/*
 * Plays the windows for packs and payment gifts as a user would, with a client and its server in
 * one `Game`. Tests set the balance on the server, offer packs there, let game time pass with
 * `step` and tap nodes by their path, then compare the open views with the player's assets. `last`
 * has to follow the number of packs offered, since the helpers work out pack ids from it.
 */
import { beforeEach, expect, test } from 'vitest';
import { did } from '../../../server/deeds';
import { timed } from '../../../server/features/market/packFamilies';
import { findOffer, offerPack, tellPacks } from '../../../server/features/market/packOffers';
import { sendUnlocks } from '../../../server/unlocks';
import { SC10302 } from '../../../src/proto/ProtoMessages';
import { UILayer } from '../../../src/ui/UILayer';
import { Game } from '../../game/Game';
import { cuts } from '../../game/lineCut';

/** The pack rises, stays and flies to its icon. */
const ARRIVAL_MS = 4000;

let game: Game;
/** How many packs have been offered. */
let last: number;
beforeEach(async () => {
  game = await Game.enter();
  last = 0;
  Object.assign(game.server.trial, { unpaid: true });
  own(1000, 400);
  // The new tier is celebrated first.
  game.step(6000);
});

function own(diamond: number, score: number): void {
  // Gold starts at zero, so any gold found later came from a pack.
  Object.assign(game.player.assets, { diamond, gold: 0, score, max_score: score });
  sendUnlocks(game.player);
  // The assignment changes only the server's side. The client learns its new balance from this
  // message, and the step gives it time to show it.
  game.player.send(SC10302.of({ asset: game.player.assets }));
  game.step(300);
}

/** Closes the displays of everything won. */
function rest(): void {
  const { uiManager } = game.modules;
  game.step(1000);
  // Up to three open views count as the resting state. The limit of 20 turns ends the loop even if
  // a window refuses to close.
  for (let i = 0; i < 20 && game.views().length > 3; i++) {
    uiManager.closeLayer(UILayer.TopWindow);
    uiManager.closeLayer(UILayer.Window);
    game.step(300);
  }
}

const icon = () => game.find(`FightMain/leftTopItems/${timed.feature}`).live;

/** The first of two packs is for money, the second for diamonds. */
function offerForDiamonds(hours = timed.hours): void {
  // With `last` at 0 this offers packs 1 and 2, takes away number 1, which is for money, and sets
  // `last` to 2. From then on `last` is the number of the pack for diamonds, which the tests pass
  // to `take`.
  for (const _ of ['money', 'diamonds']) offerPack(game.player, { ...timed, hours });
  take(last + 1);
  last += 2;
}

/** Takes the pack away from the player. */
function take(number: number): void {
  const offer = findOffer(game.player, timed, 10_000 * timed.feature + number);
  // Marks the offer as bought without payment or delivery, then sends the client the new list.
  if (offer) offer.isBought = true;
  tellPacks(game.player);
}

test('a new pack flies to its icon and opens; once paid for, it is delivered, and both disappear', () => {
  expect(icon()).toBe(false);
  offerPack(game.player, timed);
  game.step(100);
  expect([icon(), game.views()]).toEqual([true, expect.arrayContaining(['UIPushGiftOpen'])]);
  game.step(ARRIVAL_MS);
  expect(game.views()).toContain('UIPushGift');
  game.tap('PushGift/buyNode');
  game.step(500);
  expect(game.player.assets.gold).toBeGreaterThanOrEqual(1500);
  expect([icon(), game.views().includes('UIPushGift')]).toEqual([false, false]);
  rest();
  // Waits as long as an arrival takes, so that a second flight would have shown up.
  game.step(ARRIVAL_MS);
  expect(game.views(), 'it flies once').not.toContain('UIPushGiftOpen');
});

test('wherever the connection breaks, a pack is paid for and delivered once, or neither', () => {
  for (const cut of Object.values(cuts)) {
    // Losing the request and losing the answer are different cases: in the second, the server may
    // already have sold the pack without the client knowing.
    for (const lost of ['CS12301', 'SC12301']) {
      own(1000, 400);
      offerForDiamonds();
      game.step(ARRIVAL_MS);
      game.network.carry = (deliver, socket, message) => {
        if (message !== lost) return deliver();
        // The hook removes itself before the line is cut, so it strikes once, and whatever the
        // client sends after reconnecting passes.
        game.network.carry = (go) => go();
        cut(deliver, socket);
      };
      game.tap('PushGift/buyNode');
      game.step(4000);
      const { diamond, gold } = game.player.assets;
      // Either nothing happened, with 1000 diamonds and no gold, or exactly 100 diamonds are gone
      // and the gold has come. A double charge would leave 800 and fail.
      expect(diamond === 1000 ? gold === 0 : diamond === 900 && gold >= 1500).toBe(true);
      expect(icon()).toBe(diamond === 1000);
      rest();
      // Removes the pack if it was not bought, so that the next turn starts without an old offer.
      take(last);
    }
  }
});

test('players with too little are led to more; a pack that expires under its open window costs nothing', () => {
  own(50, 400);
  // 20 / 3600 of an hour makes the offer last 20 seconds.
  offerForDiamonds(20 / 3600);
  game.step(ARRIVAL_MS);
  game.tap('PushGift/buyNode');
  game.step(300);
  expect(game.views()).toContain('UINotify');
  game.modules.uiManager.close(game.modules.UIID.UINotify);
  // Now she could afford the pack, so if the diamonds stay at 1000, only the expiry can be the
  // reason.
  own(1000, 400);
  game.until('its end', () => !icon());
  game.tap('PushGift/buyNode');
  game.step(300);
  expect([game.views().includes('UIPushGift'), game.player.assets.diamond]).toEqual([false, 1000]);
});

test('the counters over a pack lead to where more is sold', () => {
  for (const [counter, panel] of [
    ['gold', 'ShopGold'],
    ['diamond', 'ShopDiamond'],
  ]) {
    offerForDiamonds();
    game.step(ARRIVAL_MS);
    game.tap(`PushGift/${counter}`);
    game.step(2000);
    expect(game.views()).not.toContain('UIPushGift');
    const { y, height } = game.find(`ShopMain/${panel}`).worldBox();
    const page = game.find('ShopMain/offers').worldBox();
    // The panel must lie within the visible page from edge to edge, so opening the shop without
    // scrolling to the right place is not enough.
    expect([panel, y >= page.y, y + height <= page.y + page.height]).toEqual([panel, true, true]);
    take(last);
    game.tap('Main/ui_fight');
    game.step(1000);
  }
});

test('each payment counts; another day opens at midnight, even under the open window', () => {
  const { uiManager, UIID } = game.modules;
  const button = () => game.text('RechargeGift/chargeDesc');
  uiManager.open(UIID.UIRechargeGiftView);
  game.untilOpen('UIRechargeGiftView');
  // The button reads "go and buy" before a payment, "claim the reward" after it, and "available
  // tomorrow" once the reward is claimed.
  expect(button()).toBe('前往购买');
  did(game.player, { kind: 'pay', yuan: 30 });
  game.step(100);
  expect(button()).toBe('领取奖励');
  const { gold_key: keys } = game.player.assets;
  // The second tap must bring nothing, so the number of keys grows by one in total.
  for (const _ of ['claimed', 'refused']) {
    game.tap('RechargeGift/chargeNode');
    game.step(300);
    game.modules.uiManager.close(UIID.UIPushGain);
  }
  expect([game.player.assets.gold_key, button()]).toEqual([keys + 1, '明天可领']);
  // The server counts in seconds, while `pass` takes milliseconds.
  game.pass(1000 * (game.server.midnight - game.server.seconds));
  game.step(1000);
  expect(button()).toBe('领取奖励');
});

test('new players see the gifts for payments once per session, after their login reward', async () => {
  own(1000, 200);
  game = await game.restart();
  game.arrive();
  game.untilOpen('UILoginWelfareWin');
  game.step(1000);
  game.tap('LoginWelfare/closeNode');
  game.untilOpen('UIRechargeGiftView');
  game.tap('RechargeGift/closeNode');
  game.step(2000);
  expect(game.views()).not.toContain('UIRechargeGiftView');
});
