/*
 * Buys and claims things from a started server, kills it after a varying delay, and starts it
 * again on the same store folder to see what was kept. An in-process game first writes the player
 * Rose into that folder, so the started server finds her with funds, packs and rewards. Both tests
 * share the server and the account, so they compare balances with those read just before each
 * request instead of fixed amounts. After each restart `server` and `player` are replaced, and the
 * player resumes with the ticket of the first login.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Code } from '../../../server/Code';
import { did } from '../../../server/deeds';
import { timed } from '../../../server/features/market/packFamilies';
import { offerPack } from '../../../server/features/market/packOffers';
import { rowOf } from '../../../server/features/market/stocks';
import { GameServer } from '../../../server/GameServer';
import { openStore } from '../../../server/store/openStore';
import { systemTime } from '../../../server/time';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import {
  CS10302,
  CS10600,
  CS10601,
  CS10700,
  CS10701,
  CS11500,
  CS11501,
  CS12301,
  CS16303,
  type Message,
  type SC10302,
  type SC10600,
  SC10701,
  type SC11500,
} from '../../../src/proto/ProtoMessages';
import { type Player, StartedServer } from '../../server/StartedServer';

/** The smallest pile of gold, and its price. */
const { num: GOLD = 0, asset_val: COST = 0 } = rowOf(6001) ?? {};
/** The smallest pile of diamonds, doubled the first time. */
const DIAMONDS = 60;

/**
 * The directory is new for each run, while the store inside it outlives each kill, because all
 * starts are given the same folder.
 */
const place = mkdtempSync(join(tmpdir(), 'buyers-'));
const folder = join(place, 'store');
let server: StartedServer;

/** A player with the shops open, two packs for diamonds, and something to claim. */
async function prepare(account: string): Promise<void> {
  const store = openStore(folder);
  // `after` does nothing here and returns a function that does nothing, so whatever this game
  // schedules through it never runs, not even once the store is closed.
  const time = { ...systemTime, after: () => () => {} };
  const game = new GameServer(time, undefined, store);
  const player = game.accounts.player(game.accounts.admit(account).id);
  if (!player) throw new Error('Nobody was admitted');
  Object.assign(player.assets, { diamond: 1000, max_score: 1500 });
  // Packs are numbered in the order they are offered, and those for money and for diamonds
  // alternate. Four offers thus leave numbers 2 and 4 for diamonds, the two ids requested further
  // down.
  for (let i = 0; i < 4; i++) offerPack(player, timed);
  for (let i = 0; i < 9; i++) did(player, { kind: 'plantLevel', plant: 1, level: 2 });
  // The records must be written before the store closes, and both must be finished before the
  // started server opens the folder.
  await game.records.save();
  await store.close();
}

beforeAll(async () => {
  await prepare('Rose');
  server = await StartedServer.start(folder);
});

afterAll(async () => {
  await server.kill();
  rmSync(place, { recursive: true });
});

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Pays for diamonds. If the server stops meanwhile, it is unknown whether they were delivered. */
async function order(account: string, number: number): Promise<boolean | undefined> {
  // The order id depends only on the account and the number, so a second call with the same number
  // repeats that order instead of placing a new one.
  const attach = {
    ...{ account, role_id: account, product_id: 'diamonds1', rand_charge_id: '0' },
    order_id: `${account}-${number}`,
  };
  const body = JSON.stringify({ price: 600, attach: JSON.stringify(attach) });
  try {
    const answer = await server.fetch('/order', { method: 'POST', body });
    return (await answer.json()).success === 1;
  } catch {
    // Reached when the connection fails or the answer is cut off. Being falsy, it makes the caller
    // skip the check that a confirmed delivery was kept.
    return undefined;
  }
}

const isAnswered = (messages: readonly Message[]) =>
  messages.some((message) => message instanceof SC10701 && message.code === Code.BOUGHT);

test('whenever the server is killed, a purchase is either paid for and delivered or neither, and an order is delivered once', async () => {
  let { player, id, ticket } = await server.login('Rose');
  const assets = async () => {
    const { asset } = await player.ask<SC10302>(new CS10302(), 10302);
    return [asset.gold, asset.diamond] as const;
  };
  // The delay grows from nothing to 20 ms, so that the kill can hit different stages of the work.
  // The round also serves as the order number, which makes the order a new one each time.
  for (const [round, ms] of [0, 3, 6, 20].entries()) {
    const [gold, diamonds] = await assets();
    // A purchase is checked against the goods last shown, so the list is requested again in each
    // round, after the restart.
    await player.ask(CS10700.of({ shop_id: ShopType.Gold }), 10700);
    player.send(CS10701.of({ shop_id: ShopType.Gold, index: 1, num: 1 }));
    // Not awaited yet, so that the purchase and the order can both be under way when the server is
    // killed.
    const ordered = order(id, round);
    await wait(ms);
    await server.kill();
    // The messages must be read before `player` is replaced below, as they belong to the
    // connection that was cut.
    const wasSeen = [isAnswered(player.messages), await ordered];

    server = await StartedServer.start(folder);
    player = await server.resume(id, ticket);
    const [goldAfter, diamondsAfter] = await assets();
    const hasBought = goldAfter === gold + GOLD;
    expect([gold, gold + GOLD]).toContain(goldAfter);
    const paid = hasBought ? COST : 0;
    // The first order brings 2 * 60 = 120 diamonds, later ones 60. Gold and order may survive
    // independently, so the price of gold that arrived is added back before the difference is
    // compared with 0 or the full delivery.
    const more = (round === 0 ? 2 : 1) * DIAMONDS;
    expect([0, more]).toContain(diamondsAfter - diamonds + paid);
    // What the player has seen is kept.
    if (wasSeen[0]) expect(hasBought).toBe(true);
    if (wasSeen[1]) expect(diamondsAfter).toBe(diamonds - paid + more);
    // The client repeats the order until it gets an answer.
    expect(await order(id, round)).toBe(true);
    expect(await order(id, round)).toBe(true);
    // Now the delivery is no longer optional: an order lost in the kill was made good by the
    // repeats, and one already stored was not added again.
    expect(await assets()).toEqual([goldAfter, diamonds - paid + more]);
  }
});

/** Each exists only once, and is refused from then on. */
const single: [what: string, answer: number, requests: (player: Player) => Promise<Message[]>][] = [
  [
    'a pack',
    12301,
    async () => [2, 4].map((number) => CS12301.of({ id: 10_000 * timed.feature + number })),
  ],
  ['a level of the medal pass', 16303, async () => [1, 2].map((lev) => CS16303.of({ lev }))],
  [
    'a reward of the road',
    10601,
    async (player) => {
      const { alllist } = await player.ask<SC10600>(new CS10600(), 10600);
      const lanes = alllist.flatMap(({ gain }) => gain);
      // Only currencies qualify, because the test compares nothing but balances and would not
      // notice another kind of reward.
      const ready = lanes.filter(({ status, item }) => status === 1 && isCurrency(item[0]?.id));
      return ready.slice(0, 2).map(({ id }) => CS10601.of({ id }));
    },
  ],
  [
    'a target of the growth fund',
    11501,
    async (player) => {
      const { growth_fund } = await player.ask<SC11500>(new CS11500(), 11500);
      const targets = growth_fund[0]?.target.filter(({ status }) => status === 1) ?? [];
      return targets.slice(0, 2).map(({ id }) => CS11501.of({ id }));
    },
  ],
];

/**
 * The functions in the table above may use this constant although it is declared after them, since
 * they run only once the module has been evaluated. A missing item counts as 0 and is no currency.
 */
const isCurrency = (item = 0) => item > 0 && item < 30;

test.each(single)(
  'whenever the server is killed, %s is either paid for and delivered, or neither',
  async (_, answer, requestsOf) => {
    let { player, id, ticket } = await server.login('Rose');
    const assets = async () => {
      const { asset } = await player.ask<SC10302>(new CS10302(), 10302);
      return [asset.gold, asset.diamond, asset.gold_key, asset.sliver_key];
    };
    const requests = await requestsOf(player);
    // Without two requests the loop would run fewer rounds and prove less.
    expect(requests).toHaveLength(2);
    for (const [round, request] of requests.entries()) {
      const before = await assets();
      player.send(request);
      await wait(40 * round);
      await server.kill();
      server = await StartedServer.start(folder);
      player = await server.resume(id, ticket);

      // Read after the restart but before the request is repeated, so this shows what survived the
      // kill.
      const killed = await assets();
      const { code } = await player.ask<{ code: number }>(request, answer);
      const after = await assets();
      const hadCome = String(killed) !== String(before);
      // If the first request survived, its repeat must get an even code and change nothing. If it
      // was lost, the repeat must get an odd code and change the balances, so both comparisons
      // give false. The arrays are compared as strings, since two arrays are never equal by
      // identity.
      expect([code % 2 === 0, String(after) === String(killed)]).toEqual([hadCome, hadCome]);
    }
  },
);
