/*
 * Follows packs through their life on the server: the occasions that bring them, the sale for
 * money or diamonds, and their expiry. The four families share the same rules but have their own
 * requests and lists, so the helpers take a family and derive the id, request or order from it.
 * `buy` spends diamonds through the game connection, whereas `pay` posts an order as for real
 * money. Rose starts each test with 1000 diamonds and no gold, which makes the expected balances
 * absolute.
 */
import { beforeEach, expect, test } from 'vitest';
import { Code } from '../../../server/Code';
import { did } from '../../../server/deeds';
import {
  type Family,
  families,
  levelled,
  revenge,
  timed,
  upgrade,
} from '../../../server/features/market/packFamilies';
import { findOffer, offerPack } from '../../../server/features/market/packOffers';
import { GameServer } from '../../../server/GameServer';
import { MemoryStore } from '../../../server/store/MemoryStore';
import { MatchType } from '../../../src/proto/codes';
import {
  CS10317,
  CS12301,
  CS13101,
  CS13201,
  CS16101,
  type Message,
  SC12300,
  type SC12301,
  SC13100,
  SC13200,
  SC16100,
} from '../../../src/proto/ProtoMessages';
import { ServerClock } from '../../game/ServerClock';
import { Fighter } from '../../server/Fighter';

const HOUR = 3_600_000;

let clock: ServerClock;
let store: MemoryStore;
let server: GameServer;
let rose: Fighter;
beforeEach(() => {
  clock = new ServerClock();
  store = new MemoryStore();
  server = new GameServer(clock, undefined, store, { trophies: 400, unpaid: true });
  rose = new Fighter(server, clock, 'Rose');
  rose.player.assets.diamond = 1000;
  rose.player.assets.gold = 0;
});

const requests = new Map<Family, (id: number) => Message>([
  [timed, (id) => CS12301.of({ id })],
  [levelled, (id) => CS16101.of({ id })],
  [revenge, (id) => CS13101.of({ id })],
  [upgrade, (id) => CS13201.of({ id })],
]);

/**
 * The family's feature number forms the leading digits. The rest counts its offers from 1, odd
 * ones for money and even ones for diamonds.
 */
const idOf = ({ feature }: Family, number: number) => 10_000 * feature + number;

function buy(family: Family, id: number): number {
  const request = requests.get(family)?.(id);
  if (request) rose.game.send(request);
  // Relies on the answer being the last message that the server sends. The cast serves all four
  // families, since only `code` is read.
  return (rose.inbox.at(-1) as SC12301).code;
}

/**
 * Counts on across the tests, so that each payment is a new order. With a repeated number, the
 * server would confirm the earlier result instead of judging the sale.
 */
let orders = 0;
function pay(family: Family, pack: number, price = family.yuan): boolean {
  const { id } = rose.player;
  const told = { account: id, role_id: id, product_id: family.product, rand_charge_id: pack };
  const attach = JSON.stringify({ ...told, order_id: `${id}-${++orders}` });
  // The price is told in hundredths of a yuan.
  const body = JSON.stringify({ price: String(100 * price), attach });
  const request = { origin: '', path: '/order', query: new URLSearchParams(), body };
  return JSON.parse(String(server.answer(request)?.body)).success === 1;
}

/** Lets time pass while the client stays connected. */
function pass(ms: number): void {
  // Moves in steps of at most a minute and sends a message after each: 150,000 ms become 60,000,
  // 60,000 and 30,000.
  for (let left = ms; left > 0; left -= 60_000) {
    clock.advance(Math.min(left, 60_000));
    rose.game.send(new CS10317());
  }
}

const state = () => [rose.player.assets.diamond, rose.player.assets.gold];

test.each(families)('a pack of $product is sold once, for money or for diamonds', (family) => {
  // Families may already have offers from the login, so this offers more only until number 2
  // exists.
  while (!findOffer(rose.player, family, idOf(family, 2))) offerPack(rose.player, family);
  const [forMoney, forDiamonds] = [idOf(family, 1), idOf(family, 2)];
  // Each pack is first tried with the wrong means of payment, and the balance must not move.
  expect([buy(family, forMoney), pay(family, forDiamonds), ...state()]).toEqual([
    Code.BAD_REQUEST,
    false,
    1000,
    0,
  ]);
  expect(pay(family, forMoney, 1), 'another price').toBe(false);
  // The second payment carries a new order number, so it is refused because the pack is gone, not
  // treated as a repeat.
  expect([pay(family, forMoney), pay(family, forMoney)], 'two orders').toEqual([true, false]);
  const [, gold = 0] = state();
  expect(gold).toBeGreaterThan(0);
  expect([buy(family, forDiamonds), buy(family, forDiamonds)]).toEqual([
    Code.BOUGHT,
    Code.PACK_BOUGHT,
  ]);
  expect(rose.player.assets.diamond).toBe(1000 - family.diamonds);
  expect(rose.player.assets.gold).toBeGreaterThan(gold);
});

test('a pack stays if the player has too little; it expires by itself, and can no longer be paid for', async () => {
  rose.player.assets.diamond = 99;
  // The login has already brought pack 1, so a single offer is enough to create number 2, the one
  // for diamonds.
  offerPack(rose.player, timed);
  const id = idOf(timed, 2);
  expect(buy(timed, id)).toBe(Code.TOO_FEW_DIAMONDS);
  await server.records.save();
  server = new GameServer(clock, undefined, store, { unpaid: true });
  rose = new Fighter(server, clock, 'Rose');
  expect(rose.last(SC12300).tasks.map((pack) => pack.id)).toEqual([id - 1, id]);
  pass(24 * HOUR);
  expect(rose.last(SC12300).tasks).toEqual([]);
  // An expired pack is still recognised and reported as ended, while an id never offered is
  // unknown. The order for the expired money pack is refused as well.
  expect([buy(timed, id), pay(timed, id - 1), buy(timed, id + 1)]).toEqual([
    Code.OFFER_ENDED,
    false,
    Code.UNKNOWN,
  ]);
});

test('packs come on their occasions, and each flies in once', () => {
  const { player } = rose;
  const names = () =>
    [SC12300, SC16100, SC13100, SC13200].map((list) => rose.last<SC12300>(list).tasks.length);
  const lose = (won = false) =>
    did(player, {
      ...{ kind: 'battle', type: MatchType.BATTLE_TYPE_AGAINST, won },
      ...{ rounds: 1, bosses: 0, score: 0, others: [] },
    });
  expect(names(), 'the first visit').toEqual([1, 0, 0, 0]);
  // The pack is marked as new only in the first list sent. Every later list marks it as old, so
  // that the client does not let it fly in again.
  const news = rose.all(SC12300).map(({ tasks }) => tasks.map(({ is_old }) => is_old));
  expect(news).toEqual([[0], [1], [1]]);

  // A win in the middle breaks the series, so two losses before it and two after it bring nothing.
  // The next loss is the third in a row and brings the pack for revenge.
  for (const won of [false, false, true, false, false]) lose(won);
  expect(names()).toEqual([1, 0, 0, 0]);
  lose();
  expect(names()).toEqual([1, 0, 1, 0]);

  player.level = 11;
  did(player, { kind: 'level', level: 11 });
  did(player, { kind: 'level', level: 12 });
  // Two plants reach the level, yet the last list grows by one pack only.
  for (const plant of [1, 2]) did(player, { kind: 'plantLevel', plant, level: 5 });
  expect(names()).toEqual([1, 1, 1, 1]);

  const visits = [24, 24, 24].map((hours) => {
    pass(hours * HOUR);
    for (let i = 0; i < 3; i++) lose();
    rose.login();
    return names();
  });
  // Looks only at the timed packs and those for revenge. Neither returns on the first two days,
  // though she loses three battles and logs in on each; on the third day both do.
  expect(visits.map(([first, , third]) => [first, third])).toEqual([
    [0, 0],
    [0, 0],
    [1, 1],
  ]);
});
