/*
 * Sends thousands of randomly chosen shop, pack and reward requests, many with impossible values,
 * straight to an in-process server, and checks that no amount falls below zero and that the
 * player's belongings finally stop changing. Two seeded generators make the run repeatable: one
 * replaces `Math.random`, the other picks the requests. The second test sends a few fixed requests
 * to union shops for a player who has joined no union.
 */
import { expect, test, vi } from 'vitest';
import { numbersOf, plantId } from '../../../assets/data/plants';
import { families } from '../../../server/features/market/packFamilies';
import { offerPack } from '../../../server/features/market/packOffers';
import { GameServer } from '../../../server/GameServer';
import { gardenOf } from '../../../server/garden';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import {
  CS10689,
  CS10691,
  CS10700,
  CS10701,
  CS10702,
  CS10704,
  CS10705,
  CS10706,
  CS10750,
  CS10751,
  CS11305,
  CS12301,
  CS13101,
  CS13201,
  CS13300,
  CS13301,
  CS13302,
  CS16101,
  CS16303,
  type Message,
} from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import { random } from '../../game/random';
import { ServerClock } from '../../game/ServerClock';
import { Fighter } from '../../server/Fighter';

/**
 * With 16 kinds of request to draw from, a storm sends about 250 of each.
 */
const STORM = 4000;
/** One storm may leave something that only the next one can buy. */
const STORMS = 6;

/**
 * The values of a numeric enum also include its names, because of the reverse mapping, so only the
 * numbers are kept. The asset codes below need the same filter.
 */
const shops = Object.values(ShopType).filter((type) => typeof type === 'number');
/**
 * Mixes plausible indices with zero, a negative number and the limits of a signed 16-bit integer.
 */
const numbers = [-32_768, -1, 0, 1, 2, 3, 4, 5, 6, 7, 42, 101, 32_767];
/**
 * Three packs of each family are offered in the test, so these ids match the numbers 1 to 3 of
 * each.
 */
const packs = families.flatMap(({ feature }) => [1, 2, 3].map((n) => 10_000 * feature + n));
const legends = numbersOf(4).map((number) => plantId(number));
const codes = Object.values(AssetVOCodeType).filter((code) => typeof code === 'number');

test('whatever a client orders and claims, nothing becomes negative, and a day gives only what it has', () => {
  vi.spyOn(Math, 'random').mockImplementation(random(2));
  const errors = vi.spyOn(console, 'error');
  const clock = new ServerClock();
  const server = new GameServer(clock, undefined, undefined, { trophies: 1500 });
  const { player } = new Fighter(server, clock, 'Rose');
  Object.assign(player.assets, { gold: 2000, diamond: 700, friend_value: 120 });
  for (const family of families) for (let i = 0; i < 3; i++) offerPack(player, family);

  // A generator of its own, so that the amount of randomness the server uses does not alter which
  // requests are drawn.
  const draw = random(1);
  const any = <T>(list: readonly T[]) => list[Math.floor(draw() * list.length)] as T;
  const orders: readonly (() => Message)[] = [
    () => CS10700.of({ shop_id: any(shops) }),
    () => CS10701.of({ shop_id: any(shops), index: any(numbers), num: any([1, 1, any(numbers)]) }),
    () => CS10689.of({ type: any(numbers) }),
    () => CS10691.of({ reward_id: any(numbers), type: any(numbers) }),
    () => CS10702.of({ shop_id: any(shops) }),
    () => new CS10704(),
    () =>
      CS10705.of({ item_bids: [any(legends), any(legends), any([any(numbers), any(legends)])] }),
    () => new CS10706(),
    () => CS10750.of({ goods_id: any(numbers) }),
    () => CS10751.of({ goods_id: any(numbers) }),
    () => CS11305.of({ type: any(numbers) }),
    () => any([CS12301, CS13101, CS13201, CS16101]).of({ id: any(packs) }),
    () => new CS13300(),
    () => CS13301.of({ type: any(numbers) }),
    () => new CS13302(),
    () => CS16303.of({ lev: any(numbers) }),
  ];
  const owned = () => {
    const amounts = codes.map((code) => Number(player.assets.getSubVal(code)));
    // The smallest amount speaks for all of them: one negative balance is enough to fail.
    expect(Math.min(...amounts)).toBeGreaterThanOrEqual(0);
    // The plants are included, so that a reward consisting only of cards also counts as a change.
    return JSON.stringify([amounts, [...gardenOf(player).plants]]);
  };
  const storm = () => {
    for (let i = 0; i < STORM; i++) {
      // Once the connection is gone, the rest of the storm sends nothing. The check for null at
      // the end keeps that from passing as calm.
      if (player.connection) server.handle(player.connection, any(orders)());
      if (i % 100 === 0) owned();
    }
    return owned();
  };
  const seen = [owned()];
  for (let i = 0; i < STORMS; i++) seen.push(storm());
  expect(seen[1]).not.toBe(seen[0]);
  // The test never advances the clock, so daily goods are not renewed, and the last storm must
  // leave everything as the one before did.
  expect(seen.at(-1)).toBe(seen.at(-2));
  expect([player.connection === null, errors.mock.calls]).toEqual([false, []]);
});

test('a union sells only to its members', () => {
  const clock = new ServerClock();
  const server = new GameServer(clock, undefined, undefined, { trophies: 1500 });
  const { player } = new Fighter(server, clock, 'Rose');
  // She has plenty of both currencies, so an unchanged balance cannot be explained by a lack of
  // funds.
  Object.assign(player.assets, { diamond: 700, union_coin: 700 });
  for (const shop_id of [ShopType.Union, ShopType.UnionBuild]) {
    for (const order of [CS10700.of({ shop_id }), CS10701.of({ shop_id, index: 1, num: 1 })]) {
      if (player.connection) server.handle(player.connection, order);
    }
  }
  expect([player.assets.diamond, player.assets.union_coin]).toEqual([700, 700]);
});
