/*
 * Lets clients report things that did not happen and checks that the server believes deaths, hits,
 * places and results only as far as they are possible. A fighter claims the death of all monsters
 * in the realms listed in its guards and says nothing about those in its mutes; single false
 * reports are sent with ask. Where the strength of a garden matters, the tests sow plants straight
 * into the server's Side and restore the real Might, which is otherwise replaced. The outcome is
 * then read from the Side, from the results, or from what reaches the other player's inbox.
 */
import { expect, test, vi } from 'vitest';
import { plantId } from '../../../assets/data/plants';
import { careerOf } from '../../../server/battle/career';
import { lobbyOf } from '../../../server/battle/Lobby';
import { Might } from '../../../server/battle/Might';
import { battleRequests } from '../../../server/battle/requests';
import type { Side } from '../../../server/battle/Side';
import { runOf } from '../../../server/features/events/arena';
import { dungeonOf } from '../../../server/features/events/DungeonWeek';
import { found } from '../../../server/features/people/unionBooks';
import { setDeck } from '../../../server/garden';
import { MatchType } from '../../../src/proto/codes';
import {
  CS10202,
  CS10205,
  CS10206,
  CS10207,
  CS10208,
  CS10213,
  CS10243,
  CS10245,
  CS10610,
  CS11101,
  CS15704,
  CS15725,
  type Message,
  requestClasses,
  SC10200,
  SC10207,
  SC10211,
  SC10212,
  SC10213,
  SC10220,
  SC10235,
  SC10245,
  SC10610,
  SC11101,
  SC15725,
} from '../../../src/proto/ProtoMessages';
import { ABSORB_HITS } from '../../../src/rules/energy';
import { randomFields, randomSource } from '../../proto/randomMessages';
import { type Fighter, play } from '../Fighter';
import {
  COOP,
  clock,
  fightEachOther,
  fightNeighbour,
  join,
  raise,
  server,
  sideOf,
} from './battleServer';

/** A request with random fields; half of all references are to something that exists. */
function forge(side: Side, random: (limit: number) => number): Message {
  // CS10206 is left out because it gives the battle up, which would end the random run early.
  const ids = Object.keys(battleRequests).filter((id) => id !== '10206');
  const request = requestClasses.get(Number(ids[random(ids.length)])) ?? CS10208;
  const tids = [...side.plants.values(), ...side.path.monsters.values()].map(({ tid }) => tid);
  const known: Record<string, () => unknown> = {
    realm: () => 1 + random(2),
    map_type: () => 1 + random(2),
    tid: () => tids[random(tids.length)],
    grid_id: () => random(17),
    tar_grid_id: () => random(17),
    plant_bid: () => side.cards[random(5)]?.bid,
  };
  // Goes down through lists and nested objects, so that a tid inside a list of monsters is
  // replaced as well as one at the top.
  const replace = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(replace);
    if (typeof value !== 'object' || value === null) return value;
    const fields = Object.entries(value).map(([name, field]) => {
      // Three out of four fields with a known name get a plausible value. The rest stay random,
      // and lists are never replaced as a whole, only entry by entry.
      const isKnown = !Array.isArray(field) && name in known && random(4) > 0;
      // A known value of 0 or undefined counts as none and leaves the random field in place. A
      // grid_id drawn from 0 to 16 is thus used from 1 to 16, where 16 is one past the last cell.
      return [name, (isKnown && known[name]?.()) || replace(field)];
    });
    return Object.fromEntries(fields);
  };
  return request.of(replace(randomFields(request, random)) as object);
}

test('reports that cannot be true change nothing', () => {
  const [rose, basil] = fightEachOther();
  const { path, realm } = sideOf(rose);
  const side = sideOf(rose);
  const report = (of: number, tid: number, grid_id: number) =>
    CS10208.of({ mons: [{ realm: of, tid, grid_id, pos: 1 }] });
  const [tid = 0] = path.monsters.keys();
  // The three values that a believed report could change: monsters on the path, energy and lives.
  const books = () => [path.monsters.size, side.energy, side.lives];
  const before = books();
  // Through before it can have walked that far; on the wrong path; unknown; by the opponent.
  rose.ask(report(realm, tid, 0));
  expect(rose.last(SC10212).mons[0]?.tid).toBe(tid);
  // As realms are 1 and 2, 3 - realm is always the other one.
  rose.ask(report(3 - realm, tid, 1_000_001));
  rose.ask(report(realm, 5, 1_000_001));
  rose.ask(report(9, tid, 1_000_001));
  basil.ask(report(realm, tid, 1_000_001));
  expect(books()).toEqual(before);
  // The clock has stood still until here, so neither walking nor new monsters can have changed the
  // books during the false reports.
  clock.advance(500);
  // It pays once.
  rose.ask(report(realm, tid, realm * 1_000_000 + 1));
  // Noted between two identical reports. The first must raise the energy above before[1], the
  // energy in the books, and the second must leave it as it is.
  const paid = side.energy;
  // Where it died, however far it might have come.
  expect(rose.last(SC10235).pos).toBe(1);
  rose.ask(report(realm, tid, realm * 1_000_000 + 1));
  expect(paid).toBeGreaterThan(before[1] ?? 0);
  expect(side.energy).toBe(paid);
});

test('claiming that nothing gets through wins and earns nothing without plants', () => {
  // Brings back the real implementations of whatever was spied on. The warnings that the server
  // writes when it doubts a client are silenced again in the next line.
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rose = join('Rose');
  raise(rose, 1000);
  for (const type of [MatchType.BATTLE_TYPE_AGAINST, COOP]) {
    const { gold, card } = rose.player.assets;
    // The inbox still holds the first battle's messages in the second pass, so only what comes
    // after this length counts. A plain has would find the old result at once.
    const { length } = rose.inbox;
    rose.search(type);
    play(clock, [rose], () => rose.inbox.slice(length).some((each) => each instanceof SC10200));
    // In co-op, both paths have to be claimed; otherwise the partner's would end the battle before
    // her claims were put to the test.
    rose.guards = type === COOP ? [1, 2] : [sideOf(rose).realm];
    const isOver = () => rose.inbox.slice(length).some((each) => each instanceof SC10220);
    const end = clock.now() + 200_000;
    play(clock, [rose], () => isOver() || clock.now() > end);
    // With a strong partner, this could go on for hours.
    rose.guards = [];
    play(clock, [rose], isOver);
    const result = rose.last(SC10220).roles.find(({ role_id }) => role_id === rose.id);
    // No round counts in co-op, however long her claims kept the battle going, and the other mode
    // ends in a defeat.
    expect(result).toMatchObject(type === COOP ? { round: 0 } : { is_win: 0 });
    if (type === COOP) expect(rose.player.assets).toMatchObject({ gold, card });
    rose.leaveResult();
  }
  rose.game.send(CS11101.of({ page_size: 10 }));
  expect(rose.last(SC11101).my_value).toBe(0);
});

test.each([
  ['flattened by a coconut', 28, 1e7],
  ['worn down by onions', 21, 1e7],
  ['burnt by peppers of the highest level', 3, 5e6],
])('a monster %s counts, although it was far too strong for their attack', (_, number, hp) => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rose = join('Rose');
  setDeck(rose.player, [{ bid: plantId(number), evolved: 0 }]);
  rose.guards = [];
  rose.search();
  play(clock, [rose], () => rose.has(SC10212));
  const side = sideOf(rose);
  const [card] = side.cards;
  // Cells 1 to 10 all get the same plant at level 7, so the garden's strength comes from this one
  // kind.
  for (let cell = 1; card && cell <= 10; cell++) side.sow(cell, card, 7);
  const start = clock.now();
  play(clock, [rose], () => clock.now() > start + 2000);
  const [monster] = side.path.monsters.values();
  // Strengthened only after two seconds, and left walking for three more, so that the plants have
  // time to work on it before its death is claimed. With empty guards, nobody reports it dead
  // earlier.
  if (monster) monster.hp = monster.hpMax = hp;
  play(clock, [rose], () => clock.now() > start + 5000);
  rose.guards = [side.realm];
  // The path's damage reaches the full hp, such as 1e7 for the coconut, only if the death is
  // believed. A doubted one would let the wait run out.
  play(clock, [rose], () => side.path.damage >= hp, 5000);
});

test('whoever claims it, a neighbour loses the last heart no sooner than their skill allows', () => {
  const rose = join('Rose');
  raise(rose, 2000);
  careerOf(rose.player).battles = 10;
  rose.guards = [1];
  rose.search();
  play(clock, [rose], () => rose.has(SC10200));
  const start = clock.now();
  play(clock, [rose], () => rose.has(SC10220));
  // Counted from SC10200, the battle has to last more than 100 seconds, although she reports no
  // death on her neighbour's path.
  expect(clock.now() - start).toBeGreaterThan(100_000);
});

test('made-up reports neither pay their sender nor reach the other player', () => {
  const [rose, basil] = fightEachOther();
  play(clock, [rose, basil], () => sideOf(basil).path.monsters.size > 1);
  const [own, other] = [sideOf(rose), sideOf(basil)];
  const [first, second] = [...own.path.monsters.values()];
  const [ownEnergy, otherEnergy] = [own.energy, other.energy];
  // Killed by a plant of the other side, which can't reach that far.
  const death = { realm: own.realm, tid: first?.tid, grid_id: other.realm * 1_000_000 + 1 };
  // The same death stands twice in one message. It pays first.energy once, to the side whose path
  // it was, and nothing to the side whose plant is named.
  rose.ask(CS10208.of({ mons: [death, death] }));
  expect(own.energy).toBe(ownEnergy + (first?.energy ?? 0));
  expect(other.energy).toBe(otherEnergy);
  basil.inbox.length = 0;
  const place = { tid: second?.tid, hp: '9999999999', pos: 50 };
  // An unknown monster and 999 copies of one place, with more hp than the monster ever had.
  const mons = [{ tid: 7, hp: '1', pos: 1 }, ...Array.from({ length: 999 }, () => place)];
  const far = [...other.path.monsters.keys()].map((tid) => ({ tid, hp: '9', pos: 9999 }));
  const type_mons = [
    { map_type: own.realm, mons },
    { map_type: other.realm, mons: far },
  ];
  rose.ask(CS10213.of({ type_mons }));
  const hp = String(Math.ceil(second?.hpMax ?? 0));
  // Lists must match in length, too: of 1000 places, one gets through, with its hp cut to hpMax,
  // and the whole entry about the other player's path is dropped.
  expect(basil.last(SC10213).type_mons).toMatchObject([
    { map_type: own.realm, mons: [{ ...place, hp }] },
  ]);
  expect([...other.path.monsters.values()].every(({ pos }) => pos < 9999)).toBe(true);
  const bid = own.cards[0]?.bid;
  // Together with the negative value sent before them, these are four entries: below zero, valid,
  // for a card that is not in the deck, and a repetition. Only the valid one is passed on.
  const damage = [bid, 5, bid].map((each) => ({ realm: own.realm, bid: each, val: '3' }));
  rose.ask(CS10245.of({ ext: [{ realm: own.realm, bid, val: '-3' }, ...damage] }));
  expect(basil.last(SC10245).ext).toEqual(damage.slice(0, 1));
  // A missing one, one on sale, one that everybody has, and one too soon.
  for (const emoji of [250, 9, 1, 2]) rose.ask(CS10207.of({ emoji }));
  expect(basil.all(SC10207).map(({ emoji }) => emoji)).toEqual([1]);
});

test.each([5, 30, 55])(
  'whoever is cut off for %i s returns to a fair path, whatever the opponent reports of it',
  (seconds) => {
    // Puts back the real getter, because this test depends on what the plants can really do.
    vi.spyOn(Might.prototype, 'work', 'get').mockRestore();
    const fighters = fightEachOther();
    const [rose, basil] = fighters;
    const wait = (time: number) => {
      const end = clock.now() + 1000 * time;
      play(clock, fighters, () => clock.now() >= end);
    };
    for (const fighter of fighters) {
      const side = sideOf(fighter);
      fighter.guards = [side.realm];
      for (const [i, card] of side.cards.entries()) side.sow(i + 1, card, 3);
    }
    // For a minute, his kills are reported and believed. That record is what his plants are
    // credited with while he is away.
    wait(60);
    // Cutting the line alone would let him connect again, so he is hidden as well.
    basil.battle?.cut();
    basil.isHidden = true;
    // Rose reports that his monsters get through.
    wait(seconds);
    const { lives, path } = sideOf(basil);
    // Rose claims deaths only in her own realm, yet the reports about his path cost him no heart,
    // and the monsters do not pile up there either.
    expect(lives).toBe(3);
    expect(path.monsters.size).toBeLessThan(10);
    basil.isHidden = false;
    basil.openBattleLine();
    // From now on, only he speaks for them.
    basil.mutes = [path.realm];
    wait(1);
    const [tid = 0] = path.monsters.keys();
    // He is back but silent about his path, so this is the only word on the monster, and it must
    // not remove it.
    rose.ask(CS10208.of({ mons: [{ realm: path.realm, tid, grid_id: 1 }] }));
    expect(path.monsters.has(tid)).toBe(true);
  },
);

test('plants that held nothing hold nothing while their player is away', () => {
  vi.spyOn(Might.prototype, 'work', 'get').mockRestore();
  const fighters = fightEachOther();
  const [rose, basil] = fighters;
  const side = sideOf(basil);
  for (const [i, card] of side.cards.entries()) side.sow(i + 1, card, 1);
  rose.guards = [sideOf(rose).realm];
  // He leaves right after planting. Unlike in the test above, no minute of kills speaks for his
  // plants, so within 50 seconds a heart has to be lost.
  basil.isHidden = true;
  play(clock, fighters, () => side.lives < 3, 50_000);
});

test("a leader can't flood the other player with messages", () => {
  const fighters = [join('Rose'), join('Basil')] as const;
  const [rose, basil] = fighters;
  // The first plant swaps places with any other.
  setDeck(
    rose.player,
    [30, 1].map((number) => ({ bid: plantId(number), evolved: 0 })),
  );
  for (const fighter of fighters) {
    fighter.guards = [];
    fighter.search();
  }
  play(clock, fighters, () => sideOf(basil).path.monsters.size > 3);
  const [own, other] = fighters.map(sideOf) as [Side, Side];
  for (const [i, card] of own.cards.entries()) own.sow(i + 1, card, i + 1);
  const mons = [...other.path.monsters.values()].map(({ tid }) => ({ tid, hp: '1', pos: 1 }));
  // With grid_id 0, the monsters would be through long before they can have walked that far, so
  // these reports are refused each time.
  const early = mons.map(({ tid }) => ({ realm: other.realm, tid, grid_id: 0 }));
  // Each of these could cause a message to the other player in its own way: a swap, refused
  // reports, new places and CS10202.
  const flood = [
    CS10205.of({ grid_id: 1, tar_grid_id: 2 }),
    CS10208.of({ mons: early }),
    CS10213.of({ type_mons: [{ map_type: other.realm, mons }] }),
    new CS10202(),
  ];
  const before = basil.inbox.length;
  for (let i = 0; i < 400; i++) for (const request of flood) rose.ask(request);
  // 400 rounds of four requests make 1600, of which fewer than 150 may have an effect on his inbox
  // before her line is closed.
  expect(basil.inbox.length - before).toBeLessThan(150);
  expect(rose.battle?.isClosed).toBe(true);
  // Only Basil plays on meanwhile. The pause lets time pass before she connects again.
  play(clock, [basil], () => clock.now() % 10_000 === 0);
  rose.openBattleLine();
  // Nobody knows how many of the swaps were carried out, so the cells are looked up by card. A
  // swap that reaches him shows that she is heard again.
  const [from, to] = own.cards.map(
    (wanted) => [...own.plants.values()].find(({ card }) => card === wanted)?.cell,
  );
  rose.ask(CS10205.of({ grid_id: from, tar_grid_id: to }));
  expect(basil.last(SC10211).plants).toHaveLength(2);
});

test("whatever clients make up, the server's state stays sound", () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  // A fixed seed gives the same requests in every run, so a failure can be repeated.
  const random = randomSource(5);
  const fighters = fightEachOther();
  for (let i = 0; i < 3000 && !fighters[0].has(SC10220); i++) {
    const fighter = fighters[random(2)] ?? fighters[0];
    fighter.ask(forge(sideOf(fighter), random));
    // Time moves on only in every tenth pass. 3000 passes therefore make 300 steps of 100 ms, at
    // most 30 seconds of battle with ten made-up requests in each step.
    if (i % 10 > 0) continue;
    clock.advance(100);
    for (const each of fighters) each.step(100);
    for (const side of fighters.map(sideOf)) {
      expect(side.energy).toBeGreaterThanOrEqual(0);
      // Cells run from 1 to 15 and plants up to level 7, while the cards below end at level 5.
      expect(
        [...side.plants].every(([cell, plant]) => cell > 0 && cell < 16 && plant.lev < 8),
      ).toBe(true);
      expect(side.cards.every(({ lev }) => lev <= 5)).toBe(true);
    }
  }
  // Comparing the calls themselves shows the message of any error in the test's output.
  expect(errors.mock.calls).toEqual([]);
});

test('hits bring energy only as fast as a plant can shoot, and each only once', () => {
  const rose = join('Rose');
  const kingPumpkin = plantId(12);
  const deck = [kingPumpkin, ...[1, 2, 3, 4].map((number) => plantId(number))];
  setDeck(
    rose.player,
    deck.map((bid) => ({ bid, evolved: 0 })),
  );
  rose.guards = [];
  rose.search();
  play(clock, [rose], () => rose.has(SC10212));
  const side = sideOf(rose);
  const card = side.cards.find(({ bid }) => bid === kingPumpkin);
  if (card) side.sow(1, card, 1);
  const tid = side.plants.get(1)?.tid;
  // val is the plant's running total of hits and not the number of new ones. No time passes
  // between the two readings, so the difference comes from this report alone.
  const energyFor = (val: number) => {
    const before = side.energy;
    rose.ask(CS10243.of({ arr: [{ realm: side.realm, tid, ext: [{ key: 4, val }] }] }));
    return side.energy - before;
  };
  // The first total only sets the starting point, however high it is.
  expect(energyFor(1_000_000)).toBe(0);
  const start = clock.now();
  play(clock, [rose], () => clock.now() - start >= 15_000);
  const told = 1_000_000 + ABSORB_HITS;
  const gained = energyFor(told);
  // The calls run in this order: the new hits pay, the same total again does not, and one more hit
  // comes too soon after the last payment.
  expect([gained > 0, energyFor(told), energyFor(told + 1)]).toEqual([true, 0, 0]);
  // A restarted client counts from 0.
  play(clock, [rose], () => clock.now() - start >= 30_000);
  // The total is now lower than the one told before, which is taken as a new count. All of it is
  // new, so after another 15 seconds it brings as much as the first time.
  expect(energyFor(ABSORB_HITS)).toBe(gained);
});

test.each([
  ['claims that the plants kill everything', (rose: Fighter) => sideOf(rose).realm],
  ['reports nothing about the path', () => 0],
])('a player without plants who %s still loses', (_, guarded) => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rose = fightNeighbour();
  const { path } = sideOf(rose);
  rose.guards = [guarded(rose)];
  // 0 is no realm and only marks the silent case, in which the path is muted instead of claimed.
  if (rose.guards.includes(0)) rose.mutes = [path.realm];
  play(clock, [rose], () => rose.has(SC10220), 200_000);
  expect(rose.last(SC10220).roles[0]).toMatchObject({ role_id: rose.id, is_win: 0 });
});

// After the name come the plant's number, how many cells it fills, its level and the highest round
// that may count, such as 22 for ten coconuts of level 7.
test.each([
  ['one plant', 1, 1, 1, 1],
  ['a garden of coconuts', 28, 10, 7, 22],
])(
  'in co-op, rounds that %s cannot hold do not count, whoever claims that all monsters die',
  (_, number, count, level, most) => {
    vi.restoreAllMocks();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const fighters = [join('Rose'), join('Basil')] as const;
    for (const fighter of fighters) {
      raise(fighter, 1000);
      // The coconut only counts once it is planted.
      setDeck(
        fighter.player,
        [number, 28].map((each) => ({ bid: plantId(each), evolved: 0 })),
      );
      fighter.search(COOP);
    }
    const [rose] = fighters;
    play(clock, fighters, () => rose.has(SC10200));
    const side = sideOf(rose);
    const [card] = side.cards;
    // Only Rose's side is planted. Her partner's stays empty, so the pair has to live on this one
    // garden.
    for (let cell = 1; card && cell <= count; cell++) side.sow(cell, card, level);
    play(clock, fighters, () => rose.has(SC10220), 900_000);
    expect(rose.last(SC10220).roles[0]?.round).toBeLessThanOrEqual(most);
  },
);

test('in co-op, all rounds count whose kills are believed', () => {
  vi.restoreAllMocks();
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const fighters = [join('Rose'), join('Basil')] as const;
  for (const fighter of fighters) {
    raise(fighter, 1000);
    fighter.search(COOP);
  }
  const [rose] = fighters;
  play(clock, fighters, () => rose.has(SC10200));
  for (const side of fighters.map(sideOf)) {
    const [card] = side.cards;
    // All 15 cells of both sides are filled at level 5, strong enough for the kills claimed below.
    for (let cell = 1; card && cell <= 15; cell++) side.sow(cell, card, 5);
  }
  const start = clock.now();
  const isDoubted = () => {
    // The monsters die together, as in strong gardens.
    rose.guards = (clock.now() - start) % 15_000 < 1000 ? [1, 2] : [];
    // play asks this again and again, which also switches the guards: they are on for the first
    // second of every 15 and off for the rest. The first warning ends the battle's run.
    return warn.mock.calls.length > 0;
  };
  play(clock, fighters, isDoubted, 1_200_000);
  const battle = lobbyOf(server).seatOf(rose.player)?.room?.battle;
  // The rounds that count must equal the rounds that have come, so none was lost to doubt.
  expect(battle?.round).toBe(battle?.waves.round);
});

test.each([MatchType.BATTLE_TYPE_AGAINST, COOP])(
  'two accounts gain nothing by giving up at once, in mode %i',
  (type) => {
    const fighters = [join('Rose'), join('Basil')] as const;
    const [rose, basil] = fighters;
    for (const fighter of fighters) {
      raise(fighter, 100);
      fighter.search(type);
    }
    play(clock, fighters, () => basil.has(SC10200));
    basil.ask(new CS10206());
    // The battle is already over through his request, so hers must not turn her victory into a
    // defeat.
    rose.ask(new CS10206());
    expect(rose.last(SC10220).roles[0]?.is_win).toBe(1);
    const { gold, score, card, friend_value } = rose.player.assets;
    // The score is still the 100 set by raise, so even the victory adds nothing.
    expect([gold, score, card, friend_value]).toEqual([2000, 100, 0, 0]);
    expect(careerOf(rose.player)).toMatchObject({ owedChest: 0, streak: 0 });
    rose.game.send(new CS10610());
    expect(rose.last(SC10610).items).toEqual([]);
  },
);

test('in the arena, too, giving up at once counts as a defeat, but not as a victory', () => {
  const fighters = [join('Rose'), join('Basil')] as const;
  // Here, the two names stand for the players' arena runs, not for the fighters.
  const [rose, basil] = fighters.map(({ player }) => runOf(player));
  for (const fighter of fighters) {
    raise(fighter, 600);
    const run = runOf(fighter.player);
    run.begin();
    // A run can only be searched with once its deck is complete, so the first offer is taken until
    // it is.
    while (!run.isReady) run.pick(run.offers[0] ?? 0);
    fighter.search(MatchType.BATTLE_TYPE_COMPETITION);
  }
  play(clock, fighters, () => fighters[1].has(SC10200));
  fighters[1].ask(new CS10206());
  expect([rose?.wins, rose?.losses, basil?.wins, basil?.losses]).toEqual([0, 0, 0, 1]);
});

test('leaving the guild during a dungeon fight does not bring another one', () => {
  const rose = join('Rose');
  raise(rose, 2000);
  found(rose.player, 'Roses', { icon: 10_001, desc: '', isAudited: false, minLevel: 1 });
  rose.search(dungeonOf(rose.player.server));
  play(clock, [rose], () => rose.has(SC10212));
  // She leaves the guild while its fight is still running, so the end has to be booked for a
  // player without one.
  rose.game.send(new CS15704());
  rose.ask(new CS10206());
  expect(rose.has(SC10220)).toBe(true);
  rose.game.send(new CS15725());
  expect(rose.last(SC15725).num).toBe(1);
});
