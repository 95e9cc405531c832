/*
 * Posts orders as the order service would, directly to the server's request handler, and checks
 * when they are accepted, refused or merely confirmed again. An order is known by its number:
 * repeating one gives the first result again without another delivery. The store is shared by the
 * servers created within a test, so a restart is simulated by saving the records and building a
 * new server and player on it.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameServer } from '../../../server/GameServer';
import type { Player } from '../../../server/Player';
import { MemoryStore } from '../../../server/store/MemoryStore';
import { CS11200, SC11200, SC11201 } from '../../../src/proto/ProtoMessages';
import { ServerClock } from '../../game/ServerClock';
import { Fighter } from '../../server/Fighter';

const DAY_MS = 24 * 3600 * 1000;

let clock: ServerClock;
let store: MemoryStore;
let server: GameServer;
let rose: Fighter;
beforeEach(() => {
  clock = new ServerClock();
  store = new MemoryStore();
  // With `unpaid` set, orders go through although nobody has paid. The test of the details
  // switches it off at the end and expects a refusal.
  server = new GameServer(clock, undefined, store, { unpaid: true });
  rose = new Fighter(server, clock, 'Rose');
  rose.player.assets.max_score = 700;
});

/** Whether the order service has sold something. */
function post(body: string): boolean {
  // If the handler gives no answer, `String` yields "undefined" and parsing it throws, so a
  // missing answer fails the test instead of counting as a refusal.
  const request = { origin: '', path: '/order', query: new URLSearchParams(), body };
  return JSON.parse(String(server.answer(request)?.body)).success === 1;
}

/** An order for the common pack of keys, unless specified otherwise. */
function order(
  { id }: Player,
  number: string,
  { price = '1200', ...told }: { readonly [name: string]: unknown } = {},
) {
  // The details told by a test come last and replace the defaults. One that is undefined is
  // dropped by `JSON.stringify`, which is how an order without a number is made.
  const attach = {
    account: id,
    role_id: id,
    product_id: 'evolution1',
    rand_charge_id: '0',
    order_id: `${id}-${number}`,
    ...told,
  };
  return post(JSON.stringify({ price, attach: JSON.stringify(attach) }));
}

/**
 * Counts only what the current `rose` has received, so it starts from zero again after a restart.
 */
const deliveries = () => rose.inbox.filter((message) => message instanceof SC11201).length;

test('an order is delivered once, whenever it is repeated', async () => {
  expect([order(rose.player, 'a'), order(rose.player, 'a'), deliveries()]).toEqual([true, true, 1]);
  expect(order(rose.player, 'b'), 'one a week').toBe(false);
  // After a week the pack could be sold again, yet "b" stays refused because its first result
  // stands. "a" is still confirmed, and the count of deliveries remains 1.
  clock.advance(7 * DAY_MS);
  // Its payment was refunded.
  expect([order(rose.player, 'b'), order(rose.player, 'a'), deliveries()]).toEqual([
    false,
    true,
    1,
  ]);
  // The new server can know "a" only from the saved records. It confirms the order without a
  // delivery, while the new number "c" is sold, as the week is over.
  await server.records.save();
  server = new GameServer(clock, undefined, store, { unpaid: true });
  rose = new Fighter(server, clock, 'Rose');
  expect([order(rose.player, 'a'), deliveries()]).toEqual([true, 0]);
  expect([order(rose.player, 'c'), deliveries()]).toEqual([true, 1]);
});

test("an order's details must match", () => {
  // Lily really exists, so her number and account are refused for belonging to somebody else, not
  // for being unknown.
  const lily = new Fighter(server, clock, 'Lily').player.id;
  const { id } = rose.player;
  const wrong = {
    "somebody else's number": { order_id: `${lily}-a` },
    'no number': { order_id: undefined },
    'an endless number': { order_id: `${id}-${'a'.repeat(99)}` },
    'an account of another role': { account: lily },
    'another price': { price: '1' },
    'no price': { price: '' },
    'an unknown product': { product_id: 'toString' },
    'a product that is closed': { product_id: 'evolution2', price: '1800' },
    'no role': { role_id: { toString: 1 } },
  };
  // Each case gets a number of its own, unless it replaces the number itself, so that no refusal
  // merely repeats an earlier one.
  for (const [i, [what, told]] of Object.entries(wrong).entries()) {
    expect(order(rose.player, String(i), told), what).toBe(false);
  }
  // Malformed bodies must be answered with a refusal too. The last one is valid JSON whose inner
  // `attach` is not.
  for (const body of ['', 'null', '[1]', '{"attach":"{"}']) expect(post(body)).toBe(false);
  expect(deliveries()).toBe(0);
  Object.assign(server.trial, { unpaid: false });
  expect(order(rose.player, 'z'), 'nobody has paid').toBe(false);
});

test('a medal pass paid for last season is not sold in this one', () => {
  const { player } = rose;
  // Asks for the current charge id of the pass. Product and price are the same in both seasons, so
  // this id alone tells them apart.
  const pass = () => {
    rose.game.send(new CS11200());
    const { rand_charge_id } =
      rose.last(SC11200).charges.find(({ id }) => id === 'medalPass') ?? {};
    return { product_id: 'medalPass', price: '6800', rand_charge_id: String(rand_charge_id) };
  };
  const old = pass();
  clock.advance(28 * DAY_MS);
  rose.login();
  expect([order(player, 'a', old), order(player, 'b', pass())]).toEqual([false, true]);
});

test('neither orders for unknown goods nor huge numbers of orders fill up the server', async () => {
  // Saves first, so that the sum covers all orders accepted or refused so far.
  const sizeOf = async () => {
    await server.records.save();
    return [...store.scan('orders/')].reduce((sum, [, record]) => sum + record.length, 0);
  };
  order(rose.player, 'a');
  const before = await sizeOf();
  // If these names were stored, twenty of them would add 600,000 characters.
  for (let i = 0; i < 20; i++) order(rose.player, `x${i}`, { product_id: 'x'.repeat(30_000) });
  for (let i = 0; i < 20; i++) order(rose.player, `y${i}`, { price: '1' });
  expect(await sizeOf()).toBe(before);
  const buy = (i: number) => order(rose.player, `z${i}`, { product_id: 'diamonds1', price: '600' });
  for (let i = 0; i < 600; i++) expect(buy(i)).toBe(true);
  // After 600 orders the records must have reached their full size: 300 more may not enlarge them.
  // Orders as far back as number 400 must still be recognised, and repeating them brings no
  // diamonds.
  const full = await sizeOf();
  const { diamond } = rose.player.assets;
  expect([buy(599), buy(400), rose.player.assets.diamond]).toEqual([true, true, diamond]);
  for (let i = 600; i < 900; i++) buy(i);
  expect(await sizeOf()).toBe(full);
});
