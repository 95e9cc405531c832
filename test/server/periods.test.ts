/*
 * Puts a server inside the test process through changes of its clock: days and weeks that end,
 * clocks set back, restarts and failed saves. Each test gets a fresh clock and an empty store; a
 * second server on the same store continues from the last save. Functions such as weekOf and bedOf
 * take a player and return that player's own state, which tests change in place and leave to the
 * next save to find. After a restart the player has to be fetched again, because the old object
 * belongs to the old server.
 */
import { serialize } from 'node:v8';
import { beforeEach, expect, test, vi } from 'vitest';
import { alarm } from '../../server/alarm';
import { Code } from '../../server/Code';
import type { Connection } from '../../server/Connection';
import { did } from '../../server/deeds';
import { deliver } from '../../server/features/market/charge';
import { allTalks, chatOf } from '../../server/features/people/talks';
import { found, Post } from '../../server/features/people/unionBooks';
import { GameServer } from '../../server/GameServer';
import { findPlant } from '../../server/garden';
import { kept } from '../../server/kept';
import type { Player } from '../../server/Player';
import { endOf, keptFor, type Period } from '../../server/periods';
import { MemoryStore } from '../../server/store/MemoryStore';
import { systemTime } from '../../server/time';
import { MatchType } from '../../src/proto/codes';
import {
  CS10690,
  CS11000,
  CS11500,
  CS12112,
  CS12500,
  CS12501,
  CS13300,
  CS13301,
  CS13302,
  CS15708,
  SC10690,
  SC11000,
  SC11500,
  SC12112,
  type SC12400,
  SC12500,
  SC13300,
} from '../../src/proto/ProtoMessages';
import { ServerClock } from '../game/ServerClock';
import { Fighter } from './Fighter';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

let clock: ServerClock;
let store: MemoryStore;
beforeEach(() => {
  clock = new ServerClock();
  store = new MemoryStore();
});

/**
 * Admitting the same account again, even on a restarted server, has to lead to the same player.
 * The tests that compare state across restarts depend on this.
 */
const rose = ({ accounts }: GameServer): Player => {
  const player = accounts.player(accounts.admit('Rose').id);
  if (!player) throw new Error('Nobody was let in');
  return player;
};

/** Stops the server and starts it again with what it has stored. */
async function restart(server: GameServer): Promise<GameServer> {
  // The new server knows only what is in the store, so changes since the last save would be lost
  // without this.
  await server.records.save();
  return new GameServer(clock, [], store);
}

// An end belongs to the next period: at exactly 16:00Z the day that ends then is already over, and
// the answer is a day later. Without a zone, days end at 16:00Z, which is midnight at UTC+8. Weeks
// begin on Monday, and seasons last four weeks, counted from Monday, 5 January 1970: 28 days later
// is 2 February.
test.each<[Period, zone: number | undefined, time: string, end: string]>([
  ['day', undefined, '2026-01-05T12:00Z', '2026-01-05T16:00Z'],
  ['day', undefined, '2026-01-05T16:00Z', '2026-01-06T16:00Z'],
  ['day', 0, '2026-01-05T16:00Z', '2026-01-06T00:00Z'],
  ['day', -5, '2026-01-05T04:59Z', '2026-01-05T05:00Z'],
  ['week', 0, '2026-01-05T00:00Z', '2026-01-12T00:00Z'],
  ['week', 0, '2026-01-04T23:59Z', '2026-01-05T00:00Z'],
  ['season', 0, '1970-01-05T00:00Z', '1970-02-02T00:00Z'],
  ['season', undefined, '1970-01-05T00:00Z', '1970-02-01T16:00Z'],
])('the %s in zone %s after %s ends at %s', (period, zone, time, end) => {
  const now = () => Date.parse(time);
  // Time stands still at the moment under test, and timers are accepted but never run.
  const server = new GameServer(
    { ...systemTime, now, passed: now, after: () => () => {} },
    [],
    store,
    { zone },
  );
  expect(new Date(endOf(server, period) * 1000)).toEqual(new Date(end));
});

const ended = vi.fn();
/**
 * The third argument makes the state for a new period, and the last is told about the old one when
 * it is over.
 */
const weekOf = keptFor('week', 'testWeek', () => ({ sold: new Map<string, number>() }), ended);

test('periodic states start over with their period, whether the server was running or not', async () => {
  // The mock is shared by the whole module, so calls from other tests must not count here.
  ended.mockClear();
  let server = new GameServer(clock, [], store);
  weekOf(rose(server)).sold.set('pack', 2);
  // The clock starts on the first day of a week: six days later it is still the same week, and the
  // seventh day begins the next.
  clock.advance(6 * DAY);
  server = await restart(server);
  expect(weekOf(rose(server)).sold.get('pack')).toBe(2);
  clock.advance(DAY);
  server = await restart(server);
  expect(weekOf(rose(server)).sold.size).toBe(0);
  // The old state is handed over exactly once, with its contents intact and with the player of the
  // server that is running now.
  expect(ended.mock.calls).toEqual([[rose(server), { sold: new Map([['pack', 2]]) }]]);
});

test('if the clock was once ahead, states are kept until the period ends', () => {
  const server = new GameServer(clock, [], store);
  // Day 30 lies in the fifth week, which ends on day 35. Back on day 0, the state made there still
  // counts, but it must go when the current week ends on day 7, not four weeks later.
  clock.advance(30 * DAY);
  weekOf(rose(server)).sold.set('pack', 1);
  clock.advance(-30 * DAY);
  expect(weekOf(rose(server)).sold.size).toBe(1);
  clock.advance(7 * DAY);
  expect(weekOf(rose(server)).sold.size).toBe(0);
});

test('if the clock is set back into the last week, this one does not begin twice', () => {
  const server = new GameServer(clock, [], store);
  // Ends are in seconds and the clock moves in milliseconds. This stops at the very start of the
  // next week, so that a step back of one day lands in the week before.
  clock.advance(1000 * (endOf(server, 'week') - server.seconds));
  weekOf(rose(server)).sold.set('pack', 1);
  clock.put(-DAY);
  expect(weekOf(rose(server)).sold.size).toBe(1);
  // The same week begins a second time here. If that counted as a new period, the player could use
  // up the weekly limits twice.
  clock.advance(DAY);
  expect(weekOf(rose(server)).sold.size).toBe(1);
  clock.advance(7 * DAY);
  expect(weekOf(rose(server)).sold.size).toBe(0);
});

test('whatever was done while the clock was ahead delays nobody for longer than usual', () => {
  clock.advance(30 * DAY);
  const server = new GameServer(clock, undefined, store);
  const fighter = new Fighter(server, clock, 'Rose');
  const { player, game } = fighter;
  Object.assign(player.assets, { score: 3000, max_score: 3000 });
  player.name = 'Rose';
  const pack = { product: 'weeklyPack', pack: 0, price: 3000 };
  // Two packs a week are allowed, so the third attempt has to fail.
  const buy = () => [1, 2, 3].map(() => deliver(player, pack));
  const missionOf = () => {
    fighter.game.send(new CS12500());
    return fighter.last(SC12500).plant_info.list[0] as SC12500['plant_info']['list'][number];
  };
  expect(buy()).toEqual([true, true, false]);
  const { task_id, pos_list } = missionOf();
  game.send(CS12501.of({ task_id, plant_list: [pos_list[0]?.plant[0] ?? 0] }));
  game.send(new CS12112());
  expect([missionOf().task_state, fighter.last(SC12112).code]).toEqual([2, Code.DONE]);

  clock.advance(-30 * DAY);
  fighter.login();
  // The mission was started when the clock was 30 days ahead. Its time must now be at most four
  // hours away, or the player would have to wait for a month.
  expect(missionOf().time).toBeLessThanOrEqual(server.seconds + 4 * 3600);
  expect(buy()).toEqual([true, true, false]);
  for (const request of [new CS10690(), new CS11500()]) fighter.game.send(request);
  expect(fighter.last(SC10690).datas[0]?.acidlist[0]?.status).toBe(2);
  expect(fighter.last(SC11500).day).toBe(1);
  // Ten minutes are enough for the same request to succeed again. The list has the answer from
  // before the clock was set back as well, hence two entries.
  clock.advance(600_000);
  fighter.login();
  fighter.game.send(new CS12112());
  expect(fighter.all(SC12112).map(({ code }) => code)).toEqual([Code.DONE, Code.DONE]);
});

test('unclaimed rewards come by mail once their day or week is over', async () => {
  const start = () => new GameServer(clock, undefined, store, { trophies: 1500 });
  let server = start();
  const [rose, lily] = ['Rose', 'Lily'].map((name) => new Fighter(server, clock, name)) as [
    Fighter,
    Fighter,
  ];
  const wish = { icon: 10_001, desc: '', isAudited: false, minLevel: 1 };
  // Lily is entered as a member directly, without the requests that joining would take.
  found(rose.player, 'Roses', wish).posts.set(lily.id, Post.MEMBER);
  for (let i = 0; i < 20; i++) {
    const type = MatchType.BATTLE_TYPE_COMPETITION;
    const fought = { type, won: true, rounds: 9, bosses: 0, score: 0, others: [] };
    did(rose.player, { kind: 'battle', ...fought });
  }
  lily.game.send(CS15708.of({ id: 1 }));
  // Saved while the rewards are still open: the next server has to find them in the store and
  // notice that their time has passed.
  await server.records.save();
  clock.advance(21 * DAY);
  server = start();
  // Gifts are flat lists of pairs, an id and then its number: [2, 220, 1, 10] means 220 of item 2
  // and 10 of item 1.
  for (const [name, gifts] of [
    // Three tasks, and the two boxes that they open.
    ['Rose', { 'Daily tasks': [2, 220, 1, 10], 'Guild goals': [25, 60] }],
    ['Lily', {}],
  ] as const) {
    const fighter = new Fighter(server, clock, name);
    fighter.login();
    fighter.game.send(new CS11000());
    const mails = fighter
      .last(SC11000)
      .mails.filter(({ subject }) => subject.includes('unclaimed rewards'));
    const left = mails.map(({ subject, attach }) => [
      subject.replace(/:.*/, ''),
      attach.bid_num.flatMap(({ bid, num }) => [bid, num]),
    ]);
    expect(Object.fromEntries(left)).toEqual(gifts);
    // Two mails with the same subject would become one key in the object above, so only the length
    // shows that nothing was sent twice.
    expect(left).toHaveLength(Object.keys(gifts).length);
  }
});

test('the grand prize shown by the wheel is the one that full luck brings, days later', () => {
  const server = new GameServer(clock, undefined, store, { trophies: 1500 });
  const fighter = new Fighter(server, clock, 'Rose');
  const shown = () => {
    fighter.game.send(new CS13300());
    return fighter.last(SC13300).menu.item_bid;
  };
  const prize = shown();
  // Four days of five draws make 20 draws in all. The prize is compared at the start of each day,
  // before that day's draws, so a change overnight or through earlier draws would be noticed.
  for (let day = 0; day < 4; day++) {
    expect(shown()).toBe(prize);
    for (let draw = 0; draw < 5; draw++) {
      fighter.game.send(CS13301.of({ type: 1 }));
      fighter.game.send(new CS13302());
    }
    clock.advance(DAY);
    fighter.login();
  }
  // The first of five cards is the plant itself.
  expect(findPlant(fighter.player, prize)?.num).toBe(4);
});

/** On a connection that is never silent for long. */
function arrive(player: Player): void {
  // Having a connection is what makes a player count as online. The cast hides that the object has
  // nothing but its player, so code that uses more of a connection would fail here.
  player.connection = { player } as Connection;
}

test("at midnight nobody has to wait for everybody else's news", () => {
  const newDay = vi.fn();
  const server = new GameServer(clock, [{ newDay }], store);
  for (let i = 0; i < 100; i++) arrive(server.accounts.create(`Rose ${i}`));
  clock.advance(1000 * (server.midnight - server.seconds));
  // The first turn may serve only a few of the 100 players. The others follow during the next five
  // seconds, in 500 steps of 10 ms.
  expect(newDay.mock.calls.length).toBeLessThan(10);
  for (let ms = 0; ms < 5000; ms += 10) clock.advance(10);
  expect(newDay).toHaveBeenCalledTimes(100);
});

test('midnight reaches everybody online, once a day, whatever a single feature does', () => {
  const newDay = vi.fn();
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const broken = () => {
    throw new Error('broken');
  };
  const server = new GameServer(clock, [{ newDay: broken }, { newDay }], store);
  const player = rose(server);
  server.accounts.create('Basil');
  arrive(player);
  // The clock starts four hours before midnight, so this is the last millisecond of the day.
  clock.advance(4 * HOUR - 1);
  expect(newDay).not.toHaveBeenCalled();
  clock.advance(1);
  clock.advance(DAY);
  expect(newDay.mock.calls).toEqual([[player], [player]]);
  // It was exactly midnight, so 20 hours later is still the same day and nothing may happen.
  // Another five hours make 25, which is past the next midnight.
  clock.put(20 * HOUR);
  clock.advance(60_000);
  expect(newDay).toHaveBeenCalledTimes(2);
  clock.put(5 * HOUR);
  clock.advance(60_000);
  expect(newDay).toHaveBeenCalledTimes(3);
  // The broken feature comes first in the list and throws on each of the three days. Its error is
  // logged, and the feature after it still gets its call.
  expect(error).toHaveBeenCalledTimes(3);
  error.mockRestore();
});

test('an alarm goes off on time and only once, even if the machine has slept', () => {
  const player = rose(new GameServer(clock, [], store));
  const run = vi.fn();
  const wake = alarm(run);
  wake(player, player.server.seconds + 4 * 3600);
  // Two hours pass normally and one is skipped by setting the clock, so three of the four hours
  // are over when the alarm is checked.
  clock.advance(HOUR);
  clock.put(HOUR);
  clock.advance(HOUR);
  expect(run).not.toHaveBeenCalled();
  clock.put(HOUR);
  // After a jump of the clock the alarm may be late, but not by more than a minute.
  clock.advance(60_000);
  expect(run).toHaveBeenCalledOnce();
  clock.advance(DAY);
  wake(player, player.server.seconds + 3600);
  clock.advance(HOUR / 2);
  // Null cancels the alarm that was set half an hour ago for an hour ahead.
  wake(player, null);
  clock.advance(DAY);
  expect(run).toHaveBeenCalledOnce();
});

test('the system waits as long as it is told to, however long that is', () => {
  vi.useFakeTimers();
  const run = vi.fn();
  // Timers of the platform hold at most 2,147,483,647 ms, about 24.8 days, and Node runs longer
  // ones almost at once. Sixty days are 5,184,000,000 ms, so they can't be passed on as they are.
  systemTime.after(60 * DAY, run);
  const stop = systemTime.after(60 * DAY, run);
  vi.advanceTimersByTime(60 * DAY - 1);
  expect(run).not.toHaveBeenCalled();
  // Stopped one millisecond before its end, long after the first stretch of waiting, the second
  // timer must still not run.
  stop();
  vi.advanceTimersByTime(DAY);
  expect(run).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

/**
 * An instance with a method: serialization keeps its fields but not its class, so calling grow
 * after a restart shows whether the class was restored.
 */
class Seed {
  grown = 0;
  grow(): void {
    this.grown++;
  }
}

const bedOf = kept('testBed', () => ({
  first: new Seed(),
  gifts: { a: 1 },
  old: 1 as number | undefined,
}));
/**
 * Here the Seed is inside an array, where its class is not restored. The save has to report that
 * instead of losing it silently.
 */
const pileOf = kept('testPile', () => ({ seeds: [new Seed()] }));

test('what is kept is restored unchanged, or the server says what will not be', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  let server = new GameServer(clock, [], store);
  const bed = bedOf(rose(server));
  bed.first.grow();
  // Fields that were deleted must stay away after the restart, although the initial state has
  // them.
  delete (bed.gifts as Partial<typeof bed.gifts>).a;
  delete bed.old;
  server = await restart(server);
  // This is the check of the class: toEqual compares only fields and would accept a plain object.
  bedOf(rose(server)).first.grow();
  expect(bedOf(rose(server))).toEqual({ first: { grown: 2 }, gifts: {} });
  expect(error).not.toHaveBeenCalled();
  pileOf(rose(server));
  await server.records.save();
  expect(error.mock.calls).toEqual([[expect.stringMatching(/'testPile\/\d+' holds a Seed/)]]);
  error.mockRestore();
});

test('what changed before or during a failed save is stored by the next one', async () => {
  const server = new GameServer(clock, [], store);
  const player = rose(server);
  weekOf(player).sold.set('pack', 1);
  // Only the first write fails, and the bed changes while it is under way. The week was changed
  // before it. Both have to count as unsaved afterwards, so that the save in restart stores them.
  vi.spyOn(store, 'write').mockImplementationOnce(async () => {
    bedOf(player).first.grow();
    throw new Error('The disk is full');
  });
  await expect(server.records.save()).rejects.toThrow('The disk is full');
  const restored = rose(await restart(server));
  expect([weekOf(restored).sold.size, bedOf(restored).first.grown]).toEqual([1, 1]);
});

test('a store from before there were periods still works', async () => {
  const [id, friend] = ['10000001', '10000002'];
  // Days are counted from 1 January 1970: day 20,458 is 5 January 2026.
  const day = 20_458;
  // The clock was ahead when this chest started.
  const slot = { kind: 2, status: 'unlocking', end: 2_000_000_000, videos: 0 };
  const records = {
    player: { id, account: 'Rose', name: 'Rosemary', assets: { co_times: 2, co_max: 5, card: 40 } },
    coopEntries: { day, isUsed: false },
    cardChest: { day, opened: 2 },
    loginWelfare: { day: 1, seen: day, states: [2, ...Array<number>(13).fill(0)] },
    chests: { row: { slots: [null, slot, null, null] }, hasCard: false },
    chat: { shared: 7, talks: new Map([[friend, { unread: 3, said: [{ msg: 'Hello' }] }]]) },
  };
  // Written straight to the store, one record per name and player id, to get the old layout
  // without going through the code that would write the present one.
  await store.write(
    new Map(Object.entries(records).map(([name, it]) => [`${name}/${id}`, serialize(it)])),
  );
  clock.advance(DAY);
  const server = new GameServer(clock, undefined, store);
  const player = rose(server);
  // The spy has to be in place before the player enters, because the messages checked below are
  // sent from then on.
  const send = vi.spyOn(player, 'send');
  server.enter(player);
  const find = (id: number) => send.mock.calls.flat().find((message) => message.getPid() === id);
  // The plays left, 2 in the record, are back at their maximum of 5 because a day has passed,
  // while the cards stay as they were.
  expect(player).toMatchObject({ name: 'Rosemary', assets: { co_times: 5, card: 40 } });
  expect(find(10807)).toMatchObject({ cards: 30 });
  expect(find(16400)).toMatchObject({
    chest_list: [{}, { chest_id: 2, time: server.seconds + 3 * 3600 }, {}, {}],
  });
  server.accounts.create('Basil');
  const [{ unred_num, msgs } = {}] = allTalks(player).msgs;
  expect([unred_num, msgs]).toEqual([3, [{ msg: 'Hello' }]]);
  expect(chatOf(player)).toMatchObject({ shared: 7, channel_sub: 1 });
  // Talks were once part of the chat record. They must have moved out of it, or they would be kept
  // twice.
  expect(chatOf(player)).not.toHaveProperty('talks');
  for (const { newDay } of server.features) newDay?.(player);
  const { day_info } = find(12400) as SC12400;
  expect(day_info.list.slice(0, 3).map(({ is_reward }) => is_reward)).toEqual([2, 1, 0]);
});
