/*
 * Buys from every kind of shop through the game connection and checks codes, balances and limits,
 * together with what time and restarts do to them. The server compares a purchase with the goods
 * it last listed, so most tests call `look` before `buy`. `ask` sends a request, and the helpers
 * then read the latest answer of the expected type from the inbox. Gold and diamonds start at
 * zero, so a test owns just what it gives, and the clock moves only when a test moves it.
 */
import { beforeEach, expect, test } from 'vitest';
import { cardsGood } from '../../../assets/data/goods';
import { numbersOf, plantId } from '../../../assets/data/plants';
import { amountOf } from '../../../server/assets';
import { Code } from '../../../server/Code';
import { evolutionKeysOf } from '../../../server/features/garden/fossil';
import { rowOf } from '../../../server/features/market/stocks';
import { found } from '../../../server/features/people/unionBooks';
import { GameServer } from '../../../server/GameServer';
import { findPlant } from '../../../server/garden';
import { addCard } from '../../../server/privileges';
import { give } from '../../../server/rewards';
import { MemoryStore } from '../../../server/store/MemoryStore';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import {
  CS10317,
  CS10689,
  CS10700,
  CS10701,
  CS10702,
  CS10704,
  CS10705,
  CS10750,
  CS10751,
  type Message,
  SC10324,
  SC10689,
  SC10700,
  SC10701,
  SC10702,
  SC10704,
  SC10705,
  SC10750,
} from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType as Asset } from '../../../src/proto/ProtoVO';
import { ServerClock } from '../../game/ServerClock';
import { Fighter } from '../../server/Fighter';

const { Daily, Box, Gold, Legend, Exchange, Union, UnionBuild } = ShopType;
const DAY = 24 * 3600 * 1000;
const EVOLUTION_KEY = 6000;

let clock: ServerClock;
let store: MemoryStore;
let server: GameServer;
let rose: Fighter;
beforeEach(() => {
  clock = new ServerClock();
  store = new MemoryStore();
  server = new GameServer(clock, undefined, store, { trophies: 1500 });
  rose = new Fighter(server, clock, 'Rose');
  // A new player's own funds would upset the tests that expect an exact remainder.
  Object.assign(rose.player.assets, { gold: 0, diamond: 0 });
});

function ask(request: Message): Message[] {
  // Returns only the messages that this request caused, in the order they were sent.
  const before = rose.inbox.length;
  rose.game.send(request);
  return rose.inbox.slice(before);
}

function look(shop_id: ShopType) {
  ask(CS10700.of({ shop_id }));
  return rose.last(SC10700);
}

function buy(shop_id: ShopType, index: number, num = 1) {
  ask(CS10701.of({ shop_id, index, num }));
  return rose.last(SC10701).code;
}

/** Lets time pass while the client stays connected. */
function pass(ms: number): void {
  // Advances at most a minute at a time, with a message after each step. A single long jump would
  // leave the client silent all that while.
  for (let left = ms; left > 0; left -= 60_000) {
    clock.advance(Math.min(left, 60_000));
    rose.game.send(new CS10317());
  }
}

const held = (item: number) =>
  item === EVOLUTION_KEY ? evolutionKeysOf(rose.player) : amountOf(rose.player, item);

/** The shop, the index, the means of payment, and the code if the player has one too few. */
const prices: [ShopType, number, item: number, lack: number][] = [
  [Daily, 2, Asset.GOLD, Code.TOO_LITTLE_GOLD],
  [Daily, 4, Asset.GOLD, Code.TOO_LITTLE_GOLD],
  [Daily, 5, Asset.GOLD, Code.TOO_LITTLE_GOLD],
  [Daily, 6, Asset.GOLD, Code.TOO_LITTLE_GOLD],
  [Box, 2, Asset.SLIVER_KEY, Code.TOO_FEW_DIAMONDS],
  [Box, 2, Asset.DIAMOND, Code.TOO_FEW_DIAMONDS],
  [Box, 3, Asset.GOLD_KEY, Code.TOO_FEW_DIAMONDS],
  [Box, 3, Asset.DIAMOND, Code.TOO_FEW_DIAMONDS],
  [Gold, 1, Asset.DIAMOND, Code.TOO_FEW_DIAMONDS],
  [Gold, 3, Asset.DIAMOND, Code.TOO_FEW_DIAMONDS],
  [Legend, 1, Asset.DIAMOND, Code.TOO_FEW_DIAMONDS],
  [Exchange, 1, Asset.UNION_COIN, Code.TOO_FEW_UNION_COINS],
  [Exchange, 2, EVOLUTION_KEY, Code.TOO_FEW_ITEMS],
  [Exchange, 3, Asset.ARENA_TICKETS, Code.TOO_FEW_TICKETS],
  [Union, 1, Asset.UNION_COIN, Code.TOO_FEW_UNION_COINS],
  [Union, 4, Asset.UNION_COIN, Code.TOO_FEW_UNION_COINS],
  [UnionBuild, 2, Asset.DIAMOND, Code.TOO_FEW_DIAMONDS],
];

test.each(prices)(
  'shop %i, good %i is paid for with %i, and nothing is taken when one is missing',
  (shop, place, item, lack) => {
    // The shops for union members refuse everybody else, so she founds a union first. For the
    // other shops it makes no difference.
    found(rose.player, 'Roses', { icon: 10_001, desc: '', isAudited: false, minLevel: 1 });
    // Places count from 1, while the list counts from 0.
    const { asset_val, assets = [] } = rowOf(look(shop).items[place - 1]?.goods_id) ?? {};
    // A good may list several means of payment as pairs of code and amount, and the one under test
    // is preferred. Otherwise its single price applies. If neither is found, the amount is 0 and
    // the comparison with -1 below fails, so a wrong row in the table cannot pass.
    const amount = assets.find(([code]) => code === item)?.[1] ?? asset_val ?? 0;
    // First she gets one less than the price: for a price of 100 she holds 99, is refused and
    // keeps them. One more makes exactly 100, and the purchase leaves 0.
    if (amount > 1) give(rose.player, [[item, amount - 1]]);
    expect([buy(shop, place), held(item)]).toEqual([lack, amount - 1]);
    give(rose.player, [[item, 1]]);
    expect([buy(shop, place), held(item)]).toEqual([Code.BOUGHT, 0]);
  },
);

test('goods that are sold out, locked, closed or unknown are refused', () => {
  Object.assign(rose.player.assets, { gold: 5000, score: 799 });
  look(Daily);
  // The gold is free, once.
  expect([buy(Daily, 1), buy(Daily, 1)]).toEqual([Code.BOUGHT, Code.SOLD_OUT]);
  // Good 5 is locked at this score, places 7 and 0 lie outside the list of six, and good 2 is not
  // sold three at a time.
  expect([buy(Daily, 5), buy(Daily, 7), buy(Daily, 0), buy(Daily, 2, 3)]).toEqual([
    Code.PLACE_LOCKED,
    Code.NOT_FOR_SALE,
    Code.NOT_FOR_SALE,
    Code.BAD_REQUEST,
  ]);
  // Below a certain highest score the whole shop is closed, which is reported before anything
  // about the good.
  rose.player.assets.max_score = 149;
  expect(buy(Daily, 2)).toBe(Code.NOT_OPEN);
});

test('a purchase refers to the goods that the client shows', async () => {
  Object.assign(rose.player.assets, { gold: 5000, diamond: 5000 });
  // Nothing has been listed yet, so the purchase is refused. The second refusal shows that a
  // failed attempt does not count as having seen the goods.
  expect([buy(Daily, 2), buy(Daily, 2)], 'told after the first').toEqual([
    Code.GOODS_CHANGED,
    Code.GOODS_CHANGED,
  ]);
  look(Legend);
  look(Daily);
  // Stops exactly at midnight, when the server sends the new list by itself. A purchase arriving
  // at that moment may have been tapped while the old goods were still shown, so it is refused;
  // two seconds later it is accepted.
  pass(server.midnight * 1000 - clock.now());
  expect(rose.last(SC10700).shop_id, 'new at midnight').toBe(Daily);
  expect(buy(Daily, 2), 'meant for the old ones').toBe(Code.GOODS_CHANGED);
  pass(2000);
  expect(buy(Daily, 2)).toBe(Code.BOUGHT);
  // Legends stay until Monday, and so does the gold.
  expect([buy(Legend, 1), buy(Legend, 1), buy(Legend, 1)]).toEqual([
    Code.BOUGHT,
    Code.BOUGHT,
    Code.SOLD_OUT,
  ]);
  look(Gold);
  expect([buy(Gold, 3), buy(Gold, 3)]).toEqual([Code.BOUGHT, Code.SOLD_OUT]);

  // The new server shares only the store with the old one, so what was sold must come from the
  // records. Both shops are then listed again, or the answer would be that the goods have changed.
  await server.records.save();
  server = new GameServer(clock, undefined, store);
  rose = new Fighter(server, clock, 'Rose');
  look(Daily);
  look(Legend);
  expect([buy(Daily, 2), buy(Legend, 1)], 'after a restart').toEqual([
    Code.SOLD_OUT,
    Code.SOLD_OUT,
  ]);
  // Seven days always include a Monday, so the legends have been replaced whatever the weekday
  // was.
  pass(7 * DAY);
  look(Legend);
  expect(buy(Legend, 1)).toBe(Code.BOUGHT);
});

test('a wooden box costs a video, then hearts, then diamonds; others have a daily limit for diamonds', () => {
  Object.assign(rose.player.assets, { diamond: 1000, friend_value: 50 });
  look(Box);
  const pay = (place: number) => [buy(Box, place), held(Asset.FRIEND_VALUE), held(Asset.DIAMOND)];
  // The four results show the order of payment: nothing is deducted for the video, then all 50
  // hearts go, then 10 diamonds, and then the box is sold out for the day.
  expect([pay(1), pay(1), pay(1), pay(1)]).toEqual([
    [Code.BOUGHT, 50, 1000],
    [Code.BOUGHT, 0, 1000],
    [Code.BOUGHT, 0, 990],
    [Code.SOLD_OUT, 0, 990],
  ]);
  expect([pay(2), pay(2), pay(2)].map(([code]) => code)).toEqual([
    Code.BOUGHT,
    Code.BOUGHT,
    Code.BOUGHT_ALL,
  ]);
  expect(look(Box).items.map(({ goods_num }) => goods_num)).toEqual([0, -1, 1]);
  // The daily limit concerns purchases for diamonds. With a key in hand, the same box is sold
  // again after the limit was reached.
  give(rose.player, [[Asset.SLIVER_KEY, 1]]);
  expect(pay(2)[0], 'keys have no limit').toBe(Code.BOUGHT);
});

test('the answer comes before a list that already includes the purchase', () => {
  give(rose.player, [[Asset.UNION_COIN, 200]]);
  look(Exchange);
  // The types of the messages, in the order received. The list must follow the answer, and its
  // counter must already contain the purchase.
  const ids = ask(CS10701.of({ shop_id: Exchange, index: 1, num: 1 })).map((each) => each.getPid());
  expect(ids.indexOf(10701)).toBeLessThan(ids.lastIndexOf(10700));
  expect(rose.last(SC10700).items[0]).toMatchObject({ goods_num: 100, bought_times: 1 });
});

test('new daily goods: a few times a day, for a video or diamonds, with a pause; VIPs have more', () => {
  rose.player.assets.diamond = 100;
  const first = look(Daily);
  const refresh = () => {
    ask(CS10702.of({ shop_id: Daily }));
    return rose.last(SC10702).code;
  };
  const pay = () => {
    ask(CS10689.of({ type: AdTypeEnum.SHOPDAILY }));
    return rose.last(SC10689).code;
  };
  // Refreshing by video and by diamonds share one pause, so right after the first refresh both are
  // refused.
  expect([refresh(), refresh(), pay()]).toEqual([
    Code.DONE,
    Code.VIDEO_NOT_READY,
    Code.VIDEO_NOT_READY,
  ]);
  // `times` counts down to the refresh that brings a legend, while `refresh_times` counts those
  // used today.
  expect(rose.last(SC10700)).toMatchObject({ refresh_times: 1, times: first.times - 1 });
  pass(60_000);
  // 20 of the 100 diamonds pay for the refresh. The answer reuses the code of a purchase.
  expect([pay(), held(Asset.DIAMOND)]).toEqual([Code.BOUGHT, 80]);
  pass(60_000);
  expect(refresh()).toBe(Code.DONE);
  pass(60_000);
  // Three refreshes are used up, two by video and one for diamonds, so the pause is over but
  // nothing is left. The VIP card then allows a fourth.
  expect([refresh(), pay(), held(Asset.DIAMOND)]).toEqual([Code.NO_REFRESH, Code.NO_REFRESH, 80]);
  addCard(rose.player, 'vip');
  expect(refresh()).toBe(Code.DONE);
  pass(DAY);
  // A new day resets the refreshes used, but the countdown to the legend continues from the four
  // already made.
  expect(look(Daily)).toMatchObject({ refresh_times: 0, times: first.times - 4 });
});

test('every tenth refresh brings a legend that the player lacks, as long as legends were available', () => {
  const legends = numbersOf(4).map((number) => plantId(number));
  // She gets all legends but the first, which leaves one possible answer at the end.
  for (const plant of legends.slice(1)) give(rose.player, [[plant, 1]]);
  // At a score of 1199 a refresh does not count towards the legend, so the countdown stays at 10.
  // From 1200 on it does.
  rose.player.assets.score = 1199;
  ask(CS10702.of({ shop_id: Daily }));
  expect(rose.last(SC10700).times).toBe(10);
  rose.player.assets.score = 1200;
  pass(DAY);
  for (let refresh = 1; refresh < 10; refresh++) {
    ask(CS10702.of({ shop_id: Daily }));
    // Three refreshes fit into a day, so after the third, sixth and ninth the loop waits a day,
    // otherwise just for the pause.
    pass(refresh % 3 === 0 ? DAY : 60_000);
  }
  ask(CS10702.of({ shop_id: Daily }));
  // The legend takes the sixth and last place.
  const [, , , , , last] = rose.last(SC10700).items;
  expect(last?.goods_id).toBe(cardsGood(Daily, legends[0] ?? 0));
});

test('one super box a day, cheaper with a month card; four of them fill the wish box', () => {
  rose.player.assets.diamond = 2000;
  const draw = () => {
    ask(new CS10704());
    return [rose.last(SC10704).code, held(Asset.DIAMOND), held(Asset.WISH)];
  };
  const wish = (...item_bids: number[]) => {
    ask(CS10705.of({ item_bids }));
    return rose.last(SC10705).code;
  };
  const [first = 0, second = 0, third = 0] = numbersOf(4).map((number) => plantId(number));
  // A box costs 2000 - 1550 = 450 diamonds and adds 10 wishes. The second attempt on the same day
  // takes nothing.
  expect([draw(), draw()]).toEqual([
    [Code.BOUGHT, 1550, 10],
    [Code.BOUGHT_ALL, 1550, 10],
  ]);
  expect(rose.last(SC10324).bid).toBe(1020);
  // A wrong choice, with a legend named twice or a plant not on offer, is reported even though the
  // wishes would not suffice either.
  expect([
    wish(first, second, third),
    wish(first, first, third),
    wish(first, second, 10101),
  ]).toEqual([Code.TOO_FEW_WISHES, Code.NO_CHOICE, Code.NO_CHOICE]);
  addCard(rose.player, 'month');
  for (let day = 0; day < 3; day++) {
    pass(DAY);
    draw();
  }
  // Three more boxes at 400 each with the card leave 1550 - 1200 = 350 diamonds. Four boxes have
  // brought 40 wishes, which the wish spends completely.
  expect([held(Asset.DIAMOND), held(Asset.WISH)]).toEqual([350, 40]);
  expect([wish(third, first, second), held(Asset.WISH)]).toEqual([Code.DONE, 0]);
  // The rewards must come in the order in which the plants were chosen, which differs here from
  // their usual order.
  expect(rose.last(SC10324).rewards.map(({ bid, num }) => [bid, num])).toEqual(
    [third, first, second].map((plant) => [plant, expect.any(Number)]),
  );
  expect(findPlant(rose.player, third)?.num).toBeGreaterThanOrEqual(3);
});

test('boxes for videos: one each, with a pause, or several and a manual claim', () => {
  const watch = (goods_id: number) => {
    ask(CS10750.of({ goods_id }));
    // The goods are numbered from 1 in the order of the list, so the id also finds the box.
    return rose.last(SC10750).items[goods_id - 1];
  };
  expect(watch(1)).toMatchObject({ bought_times: 1, ad_times: 1 });
  expect(watch(1), 'too early').toMatchObject({ bought_times: 1 });
  pass(600_000);
  // After ten minutes one more video counts. The next follows at once and leaves the number at 2.
  expect([watch(1), watch(1)].map((box) => box?.bought_times)).toEqual([2, 2]);
  expect([watch(2), held(Asset.DIAMOND)]).toMatchObject([{ bought_times: 1 }, 5]);

  // This box needs four videos. The fifth finds it earned but unclaimed and changes nothing, so
  // the count stays at 0 instead of starting over.
  const videos = [1, 2, 3, 4, 5].map(() => watch(3)?.ad_times);
  expect([videos, held(Asset.GOLD)]).toMatchObject([[3, 2, 1, 0, 0], expect.any(Number)]);
  // Only the first claim succeeds: one box is counted and four videos are needed again. The second
  // changes nothing.
  for (const _ of ['first', 'second']) ask(CS10751.of({ goods_id: 3 }));
  expect(rose.last(SC10750).items[2]).toMatchObject({ bought_times: 1, ad_times: 4 });
  pass(DAY);
  // No request is made here: the server has sent the new list by itself when the day changed.
  expect(rose.last(SC10750).items.map(({ bought_times }) => bought_times)).toEqual([0, 0, 0]);

  // Videos watched still count tomorrow. A box earned waits, and takes nothing from the days after.
  for (let i = 0; i < 3; i++) watch(3);
  // Three of the four videos were watched the day before, so one is still missing.
  pass(DAY);
  expect(rose.last(SC10750).items[2]).toMatchObject({ ad_times: 1 });
  watch(3);
  pass(2 * DAY);
  expect(rose.last(SC10750).items[2]).toMatchObject({ bought_times: 0, ad_times: 0 });
  // The box was earned on an earlier day, so the claim starts a new count of four videos but is
  // not counted among today's boxes.
  ask(CS10751.of({ goods_id: 3 }));
  expect(rose.last(SC10750).items[2]).toMatchObject({ bought_times: 0, ad_times: 4 });
});
