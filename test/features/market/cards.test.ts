/*
 * Tests what cards, emojis and diamond packs bring, on the server alone: a Fighter takes the place
 * of the client, and purchases are handed straight to deliver. Results are read from the last
 * message of a type, from the mails or from the player's assets. Days pass on a clock moved by
 * hand. Calling start again puts a new server on the same clock and store, so whatever should
 * survive has to be saved before.
 */
import { beforeEach, expect, test } from 'vitest';
import { Code } from '../../../server/Code';
import { did } from '../../../server/deeds';
import { deliver } from '../../../server/features/market/charge';
import { GameServer } from '../../../server/GameServer';
import { MemoryStore } from '../../../server/store/MemoryStore';
import { MatchType } from '../../../src/proto/codes';
import {
  CS10317,
  CS10600,
  CS10706,
  CS11000,
  CS11200,
  SC10301,
  SC10600,
  SC10706,
  SC10707,
  SC11000,
  SC11200,
  SC11303,
} from '../../../src/proto/ProtoMessages';
import { ServerClock } from '../../game/ServerClock';
import { Fighter } from '../../server/Fighter';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

let clock: ServerClock;
let store: MemoryStore;
let rose: Fighter;

/**
 * Clock and store outlive the server, so a second call acts as a restart. The callers assign the
 * result to rose, which the helpers read at each call.
 */
const start = () =>
  new Fighter(new GameServer(clock, undefined, store, { trophies: 1500 }), clock, 'Rose');

beforeEach(() => {
  clock = new ServerClock();
  store = new MemoryStore();
  rose = start();
  // Starting from nothing, the balance is exactly what the purchases bring.
  rose.player.assets.diamond = 0;
});

/**
 * The price is given in hundredths, so 30 yuan become 3000. The result tells whether the purchase
 * was accepted.
 */
const buy = (product: string, yuan: number) =>
  deliver(rose.player, { product, pack: 0, price: 100 * yuan });

/**
 * Lets days pass while the client stays connected. It goes through only a minute of each hour: the
 * clock skips the rest.
 */
function pass(days: number): void {
  for (let left = days * DAY; left > 0; left -= HOUR) {
    // The last round may be shorter than an hour: 0.1 days are 144 minutes, passed as 60, 60 and
    // 24, of which 59, 59 and 23 are skipped.
    clock.put(Math.min(left, HOUR) - MINUTE);
    clock.advance(MINUTE);
    rose.game.send(new CS10317());
  }
}

/**
 * Asks for the list each time, since last only returns what has already been received.
 */
function mailsAbout(subject: string) {
  rose.game.send(new CS11000());
  return rose.last(SC11000).mails.filter((mail) => mail.subject.includes(subject));
}

/** Received by mail. */
function diamondsOfCard(): number[] {
  // One number for each attachment, in the order of the mails, which has the newest first.
  return mailsAbout('Monthly card').flatMap(({ attach }) => attach.bid_num.map(({ num }) => num));
}

test('a month card brings diamonds at once and each day, even for days away, and expires by itself', async () => {
  expect([buy('monthCard', 30), buy('monthCard', 30)], 'one at a time').toEqual([true, false]);
  expect([rose.player.assets.diamond, diamondsOfCard()]).toEqual([300, []]);
  const end = rose.last(SC11303).month_card_timeout;
  // The message counts in seconds, the clock in milliseconds.
  expect(end).toBe((clock.now() + 30 * DAY) / 1000);
  pass(2);
  expect(diamondsOfCard()).toEqual([20, 20]);

  await rose.player.records.save();
  // The server doesn't run during these three days. The next start makes up for them in a single
  // mail of 3 * 20 = 60.
  clock.advance(3 * DAY);
  rose = start();
  expect([diamondsOfCard(), rose.last(SC11303).month_card_timeout]).toEqual([[60, 20, 20], end]);
  // 2 + 3 + 24.9 = 29.9 days, just before the end. The 0.2 below go past it.
  pass(24.9);
  expect(rose.last(SC11303).month_card_timeout).toBe(end);
  expect(mailsAbout('has expired')).toHaveLength(0);
  pass(0.2);
  expect([rose.last(SC11303).month_card_timeout, mailsAbout('has expired').length]).toEqual([0, 1]);
  // Diamonds in mails don't count here until they are taken, so only the purchase changes this
  // balance.
  const { diamond } = rose.player.assets;
  pass(2);
  expect(buy('monthCard', 30)).toBe(true);
  expect(rose.player.assets.diamond).toBe(diamond + 300);
});

test('a month card bought at midnight pays as often as any other', () => {
  const { midnight, seconds } = rose.player.server;
  // Moves to the next midnight, turning the seconds that are left into days. A purchase exactly on
  // the border could gain or lose a day; it has to pay 30 * 20 = 600.
  pass((1000 * (midnight - seconds)) / DAY);
  buy('monthCard', 30);
  pass(30);
  expect(diamondsOfCard().reduce((sum, num) => sum + num, 0)).toBe(600);
});

test('a month card paid for while the player is away costs none of the diamonds of the last one', () => {
  buy('monthCard', 30);
  rose.game.cut();
  clock.advance(31 * DAY);
  // The first card ended a day ago and its 30 days are still unpaid. The new one must not take
  // their place: the login pays all 600 in one mail.
  buy('monthCard', 30);
  rose.login();
  expect(diamondsOfCard()).toEqual([600]);
});

test('each VIP card adds its days, and everybody is told when the last one expires', () => {
  expect([buy('vipCard', 45), buy('vipCard', 45), rose.last(SC10301).vip]).toEqual([true, true, 1]);
  // Two cards of 30 days make 60, so VIP still holds at 59.9 days and has ended at 60.1.
  pass(59.9);
  expect(rose.last(SC10301).vip).toBe(1);
  pass(0.2);
  expect(rose.last(SC10301).vip).toBe(0);
});

test.each(['here', 'away'])(
  'unclaimed VIP rewards come by mail when the card expires while the player is %s',
  async (place) => {
    buy('vipCard', 45);
    pass(20);
    Object.assign(rose.player.assets, { score: 2800, max_score: 2800 });
    // Asks for the steps of the trophy road as they stand now.
    const steps = () => {
      rose.game.send(new CS10600());
      return rose.last(SC10600).alllist;
    };
    steps();
    await rose.player.records.save();
    // The card expires first, then the season ends.
    if (place === 'here') pass(25);
    else {
      clock.advance(25 * DAY);
      rose = start();
    }
    // Counts the mails and adds up their gold, which is item 2.
    const left = () => {
      const mails = mailsAbout('unclaimed rewards');
      const gold = mails.flatMap(({ attach }) => attach.bid_num.filter(({ bid }) => bid === 2));
      return [mails.length, gold.reduce((sum, { num }) => sum + num, 0)];
    };
    const expected = left();
    // Three mails with 6700 gold in all, and the same whether the server was running or not.
    expect(expected).toEqual([3, 3860 + 2 * 1420]);
    // Another card doesn't bring any of it again.
    buy('vipCard', 45);
    // No step may offer its second gain as ready to be claimed once the mails have brought it.
    expect(steps().filter(({ gain }) => gain[1]?.status === 1)).toEqual([]);
    expect(left()).toEqual(expected);
  },
);

test('an expired VIP card brings no rewards for days that the player has too few trophies to open', () => {
  buy('vipCard', 45);
  const type = MatchType.BATTLE_TYPE_AGAINST;
  const lost = { type, won: false, rounds: 9, bosses: 0, score: 0, others: [] };
  // Enough battles for all ten days, but trophies for only three.
  for (let battles = 0; battles < 50; battles++) did(rose.player, { kind: 'battle', ...lost });
  Object.assign(rose.player.assets, { score: 300, max_score: 300 });
  pass(31);
  // Extra fields are ignored, but the lengths of arrays must match: exactly one mail with exactly
  // these two items, the gold being 600 for the three days opened.
  expect(mailsAbout('Goals').map(({ attach }) => attach.bid_num)).toMatchObject([
    [
      { bid: 2, num: 3 * 200 },
      { bid: 22, num: 2 },
    ],
  ]);
});

test('unclaimed VIP rewards wait for whoever stays away for long, though mails expire', () => {
  buy('vipCard', 45);
  Object.assign(rose.player.assets, { score: 2800, max_score: 2800 });
  rose.game.send(new CS10600());
  rose.game.cut();
  // 93 days without a connection, 63 of them after the card's end. Both mails must still be there
  // at the login.
  for (let month = 0; month < 3; month++) clock.advance(31 * DAY);
  rose.login();
  expect(mailsAbout('Trophy road: unclaimed rewards')).toHaveLength(2);
});

test('emojis are bought once and kept forever', async () => {
  const ask = () => {
    rose.game.send(new CS10706());
    return [rose.last(SC10706).code, rose.player.assets.diamond];
  };
  rose.player.assets.diamond = 199;
  // The price is 200, so 199 are refused: nothing is taken and no ownership is announced.
  expect([ask(), rose.has(SC10707)]).toEqual([[Code.TOO_FEW_DIAMONDS, 199], false]);
  rose.player.assets.diamond = 500;
  // The second request finds them already owned and costs nothing.
  expect([ask(), ask()]).toEqual([
    [Code.BOUGHT, 300],
    [Code.BOUGHT_ALL, 300],
  ]);
  await rose.player.records.save();
  rose = start();
  expect(rose.last(SC10707).is_buy).toBe(1);
});

test('each diamond pack is doubled once, and again when all have been', () => {
  const prices = [6, 30, 68, 128, 328, 648];
  // Counts the packs that would still be doubled.
  const firsts = () => {
    rose.game.send(new CS11200());
    const { charges } = rose.last(SC11200);
    return charges.filter(({ id, is_first }) => id.startsWith('diamonds') && is_first).length;
  };
  // Places count from 1, prices from 0. The worth is the difference in the balance, so a refused
  // purchase gives 0.
  const worth = (place: number) => {
    const before = rose.player.assets.diamond;
    buy(`diamonds${place}`, prices[place - 1] ?? 0);
    return rose.player.assets.diamond - before;
  };
  // The order inside the array matters: the pack is bought doubled, then plain, and only then are
  // the five remaining ones counted.
  expect([worth(1), worth(1), firsts()]).toEqual([120, 60, 5]);
  expect([2, 3, 4, 5, 6].map(worth)).toEqual([640, 1500, 2900, 7800, 16_000]);
  // The last of the six was bought just above, which makes all of them first purchases again.
  expect([firsts(), worth(1)]).toEqual([6, 120]);
});
