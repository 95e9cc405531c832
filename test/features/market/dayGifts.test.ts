/*
 * Plays through gift windows that go on day by day, feeding them with messages the test makes up.
 * Data is sent to the client first, then the window is opened and its buttons are read or tapped.
 * Everything the client sends is recorded and still passed to the server, so a test can tell which
 * request a tap caused. All tests share one game, so what one leaves open or sends is still there
 * for the next.
 */
import { beforeAll, expect, test } from 'vitest';
import {
  CS10684,
  CS12801,
  CS12804,
  CS12805,
  type Message,
  SC10683,
  SC10688,
  SC12800,
  SC12802,
} from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

/** The server doesn't offer these gifts, so they and their windows are created manually. */
let game: Game;
/**
 * Must be an array before the client sends its next message, so the first test sets it before
 * anything else. Later each tap starts a new one.
 */
let sent: Message[];
beforeAll(async () => {
  game = await Game.enter();
  game.modules.uiManager.setShield(() => false);
  // Bound, because the original is called below as a plain function and would lose its server.
  const handle = game.server.handle.bind(game.server);
  game.server.handle = (line, message) => {
    sent.push(message);
    handle(line, message);
  };
});

const GOLD = 2;
const items = [{ item_bid: GOLD, num: 100 }];
/**
 * Each number is the status of one day. Ids start at 11, so the second day has id 12.
 */
const gift = (acid: number, ...days: number[]) => ({
  acid,
  acidlist: days.map((status, i) => ({ id: 11 + i, status, items })),
});

/**
 * Replaces the whole list of gifts. Called with nothing, it leaves none, which closes the window.
 */
function tell(...datas: ReturnType<typeof gift>[]): void {
  game.player.send(SC10683.of({ datas }));
  game.step(100);
}

/** The button's text, and what a tap sends. */
function tapped(path: string) {
  sent = [];
  game.tap(path);
  game.step(50);
  return sent;
}

const [DIRECT, COUNTED] = [1, 2];

test('the first gifts: the button pays, claims the day that is ready, or says when the next one comes', () => {
  const { uiManager, UIID } = game.modules;
  const button = () => game.text('GiftView/chargeDesc');
  sent = [];
  // The gift with the higher id comes first in the message, yet the window has to begin with the
  // lower one.
  tell(gift(COUNTED, 1, 1, 1), gift(DIRECT, 1, 1, 1));
  uiManager.open(UIID.UIGift);
  game.untilOpen('UIGift');
  const charge = { id: 'first', price: 6, name: 0, desc: 0 };
  game.player.send(SC10688.of({ id: DIRECT, charge, price: '6' }));
  game.step(100);
  expect(button(), 'the lowest one').toBe('6元购买');

  // A status of 0 is a day already claimed, 1 one still to come and 2 one that is ready. Ready
  // days win over the rest, and the button says that all is claimed only when every day is 0.
  const states: [days: number[], words: string][] = [
    [[2, 1, 1], '领取奖励'],
    [[0, 1, 1], '明天可领'],
    [[0, 0, 2], '领取奖励'],
    [[0, 0, 0], '已领取'],
  ];
  for (const [days, words] of states) {
    tell(gift(COUNTED, ...days), gift(DIRECT, 1, 1, 1));
    game.tapText('30元礼包');
    expect(button(), String(days)).toBe(words);
  }
  tell(gift(COUNTED, 0, 2, 1));
  const [claim] = tapped('GiftView/chargeNode');
  // The second day is the ready one: 11 + 1 = 12.
  expect(claim).toEqual(CS10684.of({ acid: COUNTED, type: 12 }));
  tell();
  expect(game.views(), 'without a gift').not.toContain('UIGift');
});

test('day by day: a day is bought, then claimed; the last one brings the award', () => {
  const { uiManager, UIID } = game.modules;
  const target = (id: number, status: number) => ({ id, status, g_gain: items });
  const tier = (chargeid: number, status: number, ...days: number[]) => ({
    ...{ chargeid, status, price: 0, cur_proc: 1, max_proc: days.length, day: 3 },
    ...{ a_gain: items, p_gain: items, target: days.map((day, i) => target(i + 1, day)) },
  });
  // Tier 5 comes second in the message but is shown first. Its days are ready to claim (1), for
  // sale (0) and not yet come (-1). Tier 7 has status 1, and its award can be claimed.
  game.player.send(SC12800.of({ con_charge: [tier(7, 1, 2), tier(5, 0, 1, 0, -1)] }));
  game.step(100);
  uiManager.open(UIID.UIConRecharge);
  game.untilOpen('UIConRecharge');
  game.step(1000);
  /** After a refresh, a row's node may show another day. */
  const row = (day: number) => {
    const rows = game.find('ConRecharge/listView/content').children;
    // Rows are named after their first word, the day, so that a path can find them. That has to be
    // repeated before each tap, as the names go stale.
    for (const node of rows) node.name = game.words(node)[0] ?? '';
    return `ConRecharge/listView/content/第${day}天`;
  };
  expect(tapped(`${row(1)}/gainBtn`)).toEqual([CS12801.of({ chargeid: 5, id: 1 })]);
  expect(tapped(`${row(2)}/buyBtn`)).toEqual([CS12804.of({ id: 2 })]);
  expect(tapped(`${row(3)}/buyBtn`), 'a day that has not come').toEqual([]);
  expect(tapped('ConRecharge/clickNode'), 'only explains the award').toEqual([]);
  // The explanation opened a window of its own, which is closed before the next taps.
  uiManager.close(UIID.UIITEMDESC);
  // Puts day 3 up for sale, so the button that sent nothing before now buys it.
  game.player.send(SC12802.of({ chargeid: 5, id: 3, cur_proc: 3, status: 0 }));
  game.step(100);
  expect(tapped(`${row(3)}/buyBtn`)).toEqual([CS12804.of({ id: 3 })]);
  game.tap('ConRecharge/toggle2');
  game.step(500);
  // The same node now belongs to tier 7, so it claims the award instead of explaining it.
  expect(tapped('ConRecharge/clickNode')).toEqual([CS12805.of({ id: 7 })]);
});

test.each([
  ['waits', false, 2000],
  ['is tapped', true, 0],
])("a new feature's sign %s, flies to its icon and disappears", (_, isTapped, wait) => {
  const { uiManager, UIID } = game.modules;
  const target = game.find('Main/ui_shop');
  uiManager.open(UIID.UIConRechargeOpen, { target });
  game.untilOpen('UIConRechargeOpen');
  if (isTapped) game.tap('ConRechargeOpen');
  // The position of the node's own origin in the world, so nodes with different parents can be
  // compared.
  const middle = (path: string) => game.find(path).toWorld(0, 0);
  const way = () => middle('ConRechargeOpen/win').distance(middle('Main/ui_shop'));
  const before = way();
  // An untouched sign first waits two seconds, a tapped one leaves at once. From then on both have
  // 700 to cover more than half of the way and 400 more to disappear.
  game.step(wait + 700);
  expect(way()).toBeLessThan(before / 2);
  game.step(400);
  expect(game.views()).not.toContain('UIConRechargeOpen');
});
