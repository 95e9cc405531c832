/*
 * Plays through the shop page with a complete client and a server that the tests can reach into
 * directly, and compares what the page shows with what the server has booked. A new game is led to
 * the open shop page before each test; helpers then address goods by shop and by place, counted
 * from 1. Nothing waits by itself, so the helpers include the steps of time that their effects
 * need. Tests often write assets or stock straight into the server's player and then send them to
 * the client, as both must start from the same numbers. Several tests delay, lose or cut messages
 * and count what was paid and delivered.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Node } from '../../../engine';
import { boxStock } from '../../../server/features/market/boxShop';
import { dailyStock, refresh } from '../../../server/features/market/dailyShop';
import { showShop as shopOf } from '../../../server/features/market/shownGoods';
import { rowOf, shops } from '../../../server/features/market/stocks';
import { endOf, type Period } from '../../../server/periods';
import { addCard } from '../../../server/privileges';
import { give } from '../../../server/rewards';
import { sendUnlocks } from '../../../server/unlocks';
import { EVOLUTION_KEY } from '../../../src/dataEnum/FossilEnum';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import { MainMenuID } from '../../../src/features/main/main/MainEnum';
import { CS10317, SC10302, SC11303 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';
import { cuts } from '../../game/lineCut';
import { slowDown, withhold } from '../../game/withhold';

/**
 * Latency of the slow connection in milliseconds. The wait afterwards is derived from it: three
 * times as long, 2400 ms.
 */
const SLOW_MS = 800;
/** The smallest pile of gold, and its price. */
const { num: GOLD = 0, asset_val: COST = 0 } = rowOf(6001) ?? {};

/**
 * Builds a new object, so a snapshot taken before a purchase keeps its numbers while the live
 * assets change. Other assets are left out, so they can't disturb a comparison.
 */
const pick = ({ diamond, gold }: { diamond: number; gold: number }) => ({ diamond, gold });
/**
 * The node name of each shop's panel below the page's content. It is partial because
 * ShopType.Exchange has no entry: the exchange is a separate part of ShopMain.
 */
const panels: Partial<Record<ShopType, string>> = {
  [ShopType.Daily]: 'ShopDaily',
  [ShopType.Limit]: 'ShopLimit',
  [ShopType.Free]: 'ShopFree',
  [ShopType.Box]: 'ShopBox',
  [ShopType.Legend]: 'ShopLegend',
  [ShopType.High]: 'ShopHigh',
  [ShopType.Diamond]: 'ShopDiamond',
  [ShopType.Gold]: 'ShopGold',
};

/**
 * The helpers read this variable when they are called, so a test that assigns another game
 * redirects them as well. It is still undefined when enterAnew receives it for the first time.
 */
let game: Game;
/**
 * Assigned by toShops, which has to run before anything calls this or `tap`.
 */
let showShop: (type: ShopType) => void;

/** A player with all shops open looks at them. */
async function toShops(): Promise<void> {
  const { ShopEvent } = await import('../../../src/features/market/shop/ShopEvent');
  showShop = (type) => {
    game.modules.EventMgr.emit(ShopEvent.TO_SHOP, { type });
    // A tap counts for a good only after the player has had time to see it.
    game.step(1600);
  };
  Object.assign(game.server.trial, { unpaid: true });
  Object.assign(game.player.assets, { score: 1500, max_score: 1500 });
  // Nobody may invite the player to a battle meanwhile.
  game.modules.RoomController.send12111(0);
  sendUnlocks(game.player);
  game.passMilestone();
  // Changes no amount when called like this, but clears the gold bought so far and sends stock and
  // assets to the client before the page is opened.
  own({});
  game.tap('Main/ui_shop');
  game.step(3000);
}

beforeEach(async () => {
  game = await Game.enterAnew(game);
  await toShops();
});

/**
 * Finds a good by its place among the live children; hidden nodes are skipped, so place 1 is the
 * first visible cell. A missing cell throws with the shop and the place, which says more than a
 * later failure on undefined.
 */
function cell(shop: ShopType, place: number) {
  const { children } = game.find(`ShopMain/offers/content/${panels[shop]}/itemsNode`);
  const found = children.filter(({ live }) => live)[place - 1];
  if (!found) throw new Error(`${panels[shop]} has no cell ${place}`);
  return found;
}

/**
 * Looks up the cell at each call, so the words are current even if the page has replaced its nodes
 * in between.
 */
const read = (shop: ShopType, place: number) => game.words(cell(shop, place));

/**
 * Clears away open views first, then goes to the shop, and looks for the cell last, when the page
 * has settled. The steps in showShop are what makes the tap count, so a second tap that must
 * follow quickly can't use this helper.
 */
function tap(shop: ShopType, place: number): void {
  rest();
  showShop(shop);
  game.modules.tapNode(cell(shop, place));
  game.step(50);
}

/** Looks at the gains, with a new plant after its chest. */
function rest(ms = 300): void {
  const { UIID, uiManager } = game.modules;
  // The wait comes first, so that answers still on their way can open their views before these are
  // looked for.
  game.step(ms);
  if (game.views().includes('UIPushGain')) game.takeGains();
  uiManager.close(UIID.UIBoxTip);
  // The order matters: closing the chest's view may bring up the new plant, and the 300 ms after
  // it give that view time to open before the second round looks for it.
  for (const view of [UIID.UIBoxGain, UIID.UIObtainPlantSkin]) {
    if (!uiManager.isOpen(view)) continue;
    uiManager.close(view);
    game.step(300);
  }
}

/** As much gold is on sale as at the beginning of a week. */
function own(assets: { gold?: number; diamond?: number }): void {
  // Changes the server's numbers only; the two messages below tell the client. A currency that
  // isn't given keeps its amount.
  Object.assign(game.player.assets, assets);
  shops.get(Gold)?.stockOf(game.player).bought.clear();
  game.player.send(shopOf(game.player, Gold));
  game.player.send(SC10302.of({ asset: game.player.assets }));
  rest();
}

/**
 * Maps the view of each question about a price to the path of its confirming button. Where several
 * are open, `agree` takes the first in this order.
 */
const questions = {
  UIBoxTip: 'BoxTip/confirmNode',
  UIItemCostTip: 'ItemCostTip/confirmBtn',
  UINotify: 'Notify/buttons/confirmBtn',
};

/** Accepts the price as soon as the question appears. */
function agree(): void {
  const asked = () => Object.entries(questions).find(([view]) => game.views().includes(view));
  game.until('a question', () => !!asked());
  // A button that has only just appeared doesn't accept a tap, hence a little more than a second
  // of waiting.
  game.step(1050);
  // Looks for the question again, so the button belongs to the view that is open now and not to
  // one seen before the wait.
  game.tap(asked()?.[1] ?? '');
}

/**
 * Meant for goods that ask before they are paid for. Goods without a question need `tap` alone,
 * because `agree` waits for one to appear.
 */
function buy(shop: ShopType, place: number): void {
  tap(shop, place);
  agree();
}

/**
 * `own` uses Gold although it stands above this line. That works because it is called only once
 * the whole module has been evaluated.
 */
const { Daily, Limit, Free, Box, Legend, High, Diamond, Gold } = ShopType;

test('a player led to a shop stays there while others load', async () => {
  // Nothing is loaded yet, and one of the shops can't be fetched at first.
  game = await Game.enter();
  // Has to come before toShops, which opens the page and so starts loading its panels.
  const comeBack = withhold(game, 'ui/prefabs/shop/ShopLimit');
  await toShops();
  /** How far the diamonds are below the page's upper edge. */
  const way = () => {
    const shop = game.find('ShopMain/offers/content/ShopDiamond');
    return game.find('ShopMain/offers').worldBox().top - shop.worldBox().top;
  };
  showShop(Diamond);
  const before = way();
  // Seven of the eight panels, as ShopLimit is still held back.
  expect(game.find('ShopMain/offers/content').children).toHaveLength(7);
  comeBack();
  game.step(5000);
  expect(game.find('ShopMain/offers/content').children).toHaveLength(8);
  // ShopLimit stands above the diamonds, so its late arrival pushes them down. Their distance from
  // the upper edge stays the same only if the page scrolls along by the same amount.
  expect(way()).toBeCloseTo(before);
});

test('the chosen pack stays when the player returns from elsewhere, and says when it is on sale again', () => {
  showShop(Limit);
  const time = () => game.text('ShopLimit/time');
  expect(time()).toMatch(/：\d\d:\d\d/);
  const menus = () =>
    cell(Limit, 1)
      .find('menus')
      ?.children.filter(({ live }) => live) ?? [];
  game.modules.tapNode(menus()[2] as Node);
  game.step(100);
  expect(read(Limit, 1)).toContain('¥30');
  // This pack's remaining time is given in days, from 1 to 6, while the pack shown at first had a
  // clock with hours and minutes.
  expect(time()).toMatch(/[1-6]天/);
  game.hide();
  game.step(1000);
  game.show();
  game.step(1000);
  expect(read(Limit, 1)).toContain('¥30');
});

test('all shops are in their order, and free goods are taken with a tap', () => {
  const { children } = game.find('ShopMain/offers/content');
  expect(children.map(({ name }) => name)).toEqual(
    [Daily, Limit, Free, Box, Legend, High, Diamond, Gold].map((shop) => panels[shop]),
  );
  // Copies the number now, since the purchase changes the asset object itself.
  const { gold } = game.player.assets;
  expect(read(Daily, 1)).toEqual(['金币', 'x100', '免费获得']);
  tap(Daily, 1);
  rest(300);
  expect(read(Daily, 1)).toEqual(['金币', 'x100', '售罄']);
  expect(game.player.assets.gold).toBe(gold + 100);
});

test('a chest for several videos asks for no more once it is claimed', () => {
  const CHEST = 3;
  // One video is watched per round, so the label counts down 4, 3, 2, 1.
  for (let left = 4; left > 0; left--) {
    expect(read(Free, CHEST)).toContain(`还需观看${left}次`);
    buy(Free, CHEST);
    rest();
  }
  // Uses `tap` instead of `buy`, because no further question may appear here.
  tap(Free, CHEST);
  rest();
  expect(read(Free, CHEST)).toEqual(expect.arrayContaining(['0/1', '已领完']));
});

test('players with too little are told so and led to more, even where it costs money', () => {
  const { assets } = game.player;
  own({ gold: 0, diamond: 0 });
  tap(Daily, 4);
  game.untilOpen('UINotify');
  expect(game.text('Notify/body/desc')).toContain('金币不足');
  game.tapText('前往');
  rest(600);
  // Taps the cell directly: `tap` would lead to the shop by itself and so hide a button that had
  // led nowhere.
  game.modules.tapNode(cell(Gold, 1));
  game.untilOpen('UINotify');
  expect(game.text('Notify/body/desc')).toContain('钻石不足');
  game.tapText('前往');
  rest(600);
  game.modules.tapNode(cell(Diamond, 1));
  rest(500);
  // The first purchase is doubled.
  expect(assets.diamond).toBe(120);
  buy(Gold, 1);
  rest(500);
  expect([assets.diamond, assets.gold]).toEqual([120 - COST, GOLD]);
});

test.each([
  ['gold', Gold],
  ['diamond', Diamond],
])('the counter of %s leads to where more is sold', (counter, shop) => {
  // True only if the whole cell lies between the page's edges; a cell that is partly cut off
  // doesn't count.
  const isInView = () => {
    const page = game.find('ShopMain/offers').worldBox();
    const { y, height } = cell(shop, 1).worldBox();
    return page.y < y && y + height < page.y + page.height;
  };
  showShop(Daily);
  game.tap('Main/ui_fight');
  rest(1000);
  // Makes sure that the cell starts out of view. Otherwise the last check would pass even if the
  // counter did nothing.
  expect(isInView()).toBe(false);
  game.tap(`Main/${counter}`);
  rest(1000);
  expect(isInView()).toBe(true);
});

test('two quick taps on a slow connection pay once', () => {
  const { assets } = game.player;
  own({ gold: 5000 });
  const before = assets.gold;
  // Set after `own`, whose wait of 300 ms is too short for messages that take 800 ms.
  game.network.sockets.latency = SLOW_MS;
  showShop(Daily);
  // Each round taps the cell directly. `buy` would add 1900 ms through `rest` and showShop, time
  // in which the first answer could arrive and spoil the double purchase.
  for (const _ of ['first', 'second']) {
    game.modules.tapNode(cell(Daily, 4));
    agree();
  }
  rest(3 * SLOW_MS);
  game.network.sockets.latency = 0;
  // Index 3 is place 4: the stock counts from 0, the cells from 1.
  expect(before - assets.gold).toBe(rowOf(dailyStock(game.player).goods[3])?.asset_val);
  expect(read(Daily, 4)).toContain('售罄');
});

/** Cuts the connection at the next message of that name. */
function cutAt(name: string, how: keyof typeof cuts): void {
  // Remembers the original function and puts a wrapper in its place. Messages of other names are
  // delivered unchanged; at the first match, `how` picks the kind of cut, which gets both the
  // delivery and the line.
  const { carry } = game.network;
  game.network.carry = (deliver, line, message) => {
    if (message !== name) {
      deliver();
      return;
    }
    // Restored before the cut, so the same message gets through when the client repeats it on its
    // new connection.
    game.network.carry = carry;
    cuts[how](deliver, line);
  };
}

/** When a connection can break, and what the server has received by then. */
const losses = [
  ['CS10701', 'lost by the client with', 0],
  ['CS10701', 'closed by the server after', 1],
  ['SC10701', 'lost by the client with', 1],
] as const;

// The third column is the number of purchases the server has made, and the factor in the expected
// sums: with 0 neither price nor gold moves, with 1 the player pays COST and receives GOLD.
test.each(losses)(
  'connection cut at %s (%s it): %i purchases are paid for and delivered, and the player sees so',
  (name, how, count) => {
    const { assets } = game.player;
    own({ diamond: 1000 });
    const before = { ...pick(assets) };
    cutAt(name, how);
    buy(Gold, 1);
    rest(6000);
    const after = pick(assets);
    expect([before.diamond - after.diamond, after.gold - before.gold]).toEqual([
      COST * count,
      GOLD * count,
    ]);
    // The sums above come from the server. This compares them with the client's own figures, which
    // could still be outdated after the lost connection.
    expect(pick(game.modules.RoleModel.asset)).toEqual(after);
    // The next purchase works as usual.
    buy(Gold, 1);
    rest(300);
    expect(assets.diamond).toBe(after.diamond - COST);
  },
);

test('an order for money is delivered once, even if it and its answer get lost on the way', () => {
  const { assets } = game.player;
  // What gets lost in three successive attempts: first the request itself, then twice the answer
  // to a request that the server has handled.
  const lost = ['order', 'answer', 'answer'];
  game.network.web.reply('http://localhost:8080/order', ({ headers, body }) => {
    const what = lost.shift();
    const request = { origin: '', path: '/order', query: new URLSearchParams(), headers };
    // A lost order doesn't reach the server at all, while a lost answer is computed and then
    // dropped. Once the list is empty, shift() returns undefined and the answer goes through.
    const answer = what === 'order' ? '' : game.server.answer({ ...request, body: body ?? '' });
    return what || !answer ? { failure: 'error' } : answer;
  });
  const { diamond } = assets;
  tap(Diamond, 1);
  // Leaves time for the client's own repetitions, which use up the list of losses. The second
  // attempt delivers the diamonds; the third carries the same order and must add nothing.
  rest(6000);
  // The first purchase is doubled.
  expect([lost, assets.diamond]).toEqual([[], diamond + 120]);
  // All attempts failed. The next tap repeats the same order, and only the one after it buys more.
  tap(Diamond, 1);
  rest(1000);
  expect(assets.diamond).toBe(diamond + 120);
  tap(Diamond, 1);
  rest(1000);
  // 120 from the first order and 60 from this one, as the doubling applies once.
  expect(assets.diamond).toBe(diamond + 180);
});

test('a limited-time card says that it is owned', () => {
  // Joined into one string, so the phrase is also found as part of a longer label; in an array it
  // would have to be a whole element.
  expect(read(High, 2).join()).not.toContain('你已是VIP');
  tap(High, 2);
  rest(1000);
  expect(read(High, 2).join()).toContain('你已是VIP');
});

test('a double tap on a price in money pays once', () => {
  const { assets } = game.player;
  const { diamond } = assets;
  tap(Diamond, 2);
  // With the 50 ms at the end of `tap`, the second tap follows 200 ms after the first.
  game.step(150);
  game.modules.tapNode(cell(Diamond, 2));
  rest(2000);
  expect(assets.diamond).toBe(diamond + 640);
});

test('a question from before a lost connection is closed, and so is one about replaced goods', () => {
  const { assets } = game.player;
  tap(Gold, 1);
  game.untilOpen('UINotify');
  game.network.sockets.connections.at(-1)?.drop();
  rest(3000);
  expect(game.views()).not.toContain('UINotify');

  own({ gold: 5000 });
  const { gold } = assets;
  tap(Daily, 5);
  game.untilOpen('UIItemCostTip');
  const asked = dailyStock(game.player).goods[4];
  // A refresh may offer the same good in this place again, so it is repeated until a different one
  // is there.
  while (dailyStock(game.player).goods[4] === asked) refresh(game.player);
  // The refresh above changed the server's stock; this message shows the new goods to the client
  // while the question is still open.
  game.player.send(shopOf(game.player, Daily));
  rest(300);
  game.tap(questions.UIItemCostTip);
  rest(300);
  expect([assets.gold, game.text('Canvas/Message')]).toEqual([gold, '商店已刷新']);
});

test('agreeing to one price does not pay another: the player is asked again', () => {
  const { assets } = game.player;
  own({ diamond: 5000 });
  tap(Box, 2);
  game.untilOpen('UIBoxTip');
  const asked = () => game.text(questions.UIBoxTip);
  expect(asked()).toBe('50');
  // Taps the confirming button once and returns the diamonds, the keys and whether the question is
  // still open.
  const answer = () => {
    // A tap on a price that has only just changed doesn't count as agreement.
    game.step(1000);
    game.tap(questions.UIBoxTip);
    // A button that has just appeared under the finger doesn't pay at once.
    game.step(1500);
    return [assets.diamond, assets.sliver_key, game.views().includes('UIBoxTip')];
  };
  assets.sliver_key = 1;
  game.player.send(SC10302.of({ asset: assets }));
  // The question was about 50 diamonds, but a key has arrived, so the price has become 1 key. The
  // first tap pays nothing and leaves the question open; the second pays the key. The array is
  // evaluated from left to right, so asked() reads the price after the first answer.
  expect([answer(), asked()]).toEqual([[5000, 1, true], '1']);
  expect(answer()).toEqual([5000, 0, false]);

  // Ten draws cost less while the month card is valid.
  const price = () => game.text('ShopBoxTenDrawsItem/tenDrawsBtn');
  const before = price();
  addCard(game.player, 'month');
  rest();
  expect([before, price()]).toEqual(['450', '400']);
  game.tap('ShopBoxTenDrawsItem/tenDrawsBtn');
  game.untilOpen('UIBoxTip');
  // Tells the client that the month card has run out while a question about 400 is open. The price
  // returns to 450, and the tap must pay neither amount.
  game.player.send(SC11303.of({ month_card_timeout: 0 }));
  expect([answer(), price(), asked()]).toEqual([[5000, 0, true], '450', '450']);
  rest();
});

test('the exchange includes what the shop itself has just sold', () => {
  // Returns to the goods afterwards, so that each call opens the exchange anew.
  const look = () => {
    game.tapText('兑换');
    rest(1000);
    const words = game.words(game.find('ShopMain/exchange'));
    game.tapText('商品');
    return words;
  };
  expect(look()).not.toContain('8/8');
  give(game.player, [[EVOLUTION_KEY, 8]]);
  rest();
  expect(look()).toContain('8/8');
  // Goods used up for this week keep their place.
  shops.get(ShopType.Exchange)?.stockOf(game.player).bought.set(2, 3);
  expect(look()).toEqual(expect.arrayContaining(['金钥匙', '售罄']));
});

/** Advances the clocks to the end of the period while the client stays connected. */
function passTo(period: Period): void {
  // Each round of the loop passes one midnight: it skips to 60 seconds before it, then advances
  // two single minutes, one up to midnight and one beyond. If the period ends three midnights from
  // now, there are three rounds.
  const { server, modules } = game;
  const end = endOf(server, period);
  while (server.seconds < end) {
    game.skip((server.midnight - server.seconds - 60) * 1000);
    for (let minutes = 0; minutes < 2; minutes++) {
      game.pass(60_000);
      modules.protoLib.send(new CS10317());
      game.step(20);
    }
  }
  // Sets the client's clock to that of the server after the skipped hours, so that remaining times
  // are counted from the same moment.
  modules.ServerTime.init(server.seconds, 0);
  rest(1000);
}

/** The contents of each panel after a purchase, and as soon as the period has ended. */
const renewals: [ShopType, bought: string, fresh: string, period: Period][] = [
  [Daily, '售罄', '免费获得', 'day'],
  [Limit, '限购0次', '限购1次', 'day'],
  [Free, '1/2', '2/2', 'day'],
  [Box, '下个视频', '今日还剩3个', 'day'],
  [Legend, '售罄', '限购2次', 'week'],
];

test.each<Period>(['day', 'week', 'season'])(
  'when the %s ends, each panel of the open page shows the new goods and limits by itself',
  (period) => {
    // Resets anything bought earlier.
    passTo('week');
    own({ gold: 9000, diamond: 9000 });
    // The first goods of Daily and Limit are had with a tap alone, while the others ask a question
    // first.
    for (const [shop] of renewals) {
      if (shop === Daily || shop === Limit) tap(shop, 1);
      else buy(shop, 1);
      rest();
    }
    // Two purchases are allowed per week, so it takes this second one for the panel to show that
    // it is sold out.
    buy(Legend, 1);
    rest();
    const state = () => renewals.map(([shop]) => read(shop, 1).join());
    const bought = renewals.map(([, words]) => expect.stringContaining(words));
    expect(state()).toEqual(bought);
    passTo(period);
    // Weekly goods stay used up when just a day has ended. The test began right after the start of
    // a week, so the next midnight isn't the end of that week too.
    const expected = renewals.map(([, old, fresh, each]) =>
      expect.stringContaining(each === 'week' && period === 'day' ? old : fresh),
    );
    expect(state()).toEqual(expected);
  },
);

test.each(losses)(
  'purchases paid for by a video are delivered once at no further cost, with the connection cut at %s (%s it)',
  (name, how) => {
    const { assets } = game.player;
    passTo('day');
    own({ diamond: 1000 });
    Object.assign(assets, { friend_value: 100 });
    cutAt(name, how);
    buy(Box, 1);
    rest(9000);
    expect([assets.diamond, assets.friend_value]).toEqual([1000, 100]);
    // Unlike a purchase with diamonds, this one counts in all three cases: even a request that was
    // lost with the connection is delivered afterwards, and one that had arrived isn't booked
    // twice.
    expect(boxStock(game.player).bought.get(1)).toBe(1);

    // Turns CS10701 into CS10750 and SC10701 into SC10750, so the same cuts hit another pair of
    // messages. One counted video lowers the chest from 4 to 3.
    cutAt(name.replace('10701', '10750'), how);
    buy(Free, 3);
    rest(9000);
    expect(read(Free, 3)).toContain('还需观看3次');
  },
);

test('a player led to a shop before the page has loaded finds it there', async () => {
  game = await game.restart();
  slowDown(game, 'ui/prefabs/shop/ShopMain', 8000);
  game.login('Rose');
  game.chooseServer();
  game.untilOpen('UIMain');
  const { toShop } = await import('../../../src/features/market/shop/toShop');
  const { MainModel } = await import('../../../src/features/main/main/MainModel');
  toShop(ShopType.Gold);
  game.step(1000);
  // The menu changes at once, although the page takes 8 seconds to load. The wanted shop has to be
  // remembered until then.
  expect(MainModel.menuID).toBe(MainMenuID.Shop);
  game.step(12_000);
  const page = game.find('ShopMain/offers').worldBox();
  const { y, height } = cell(ShopType.Gold, 1).worldBox();
  expect(page.y < y && y + height < page.y + page.height).toBe(true);
});

test('a video with a pause of more than an hour says so', async () => {
  const { nextVideo } = await import('../../../src/features/market/shop/nextVideo');
  const { ServerTime } = game.modules;
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds; 125 seconds are 2 minutes and 5 seconds,
  // shown without hours. The pattern takes just the clock at the end of the text.
  const shown = [3725, 125].map((left) => nextVideo(ServerTime.now + left).match(/[\d:]+$/)?.[0]);
  expect(shown).toEqual(['01:02:05', '02:05']);
});
