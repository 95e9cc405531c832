/*
 * Plays battles against a game server in the same process, on a clock that the tests move
 * themselves, and compares what the clients are told with the server's own state. A test lets
 * fighters join and search, runs the clock with `play` until a condition holds, then sends
 * requests and reads the inboxes. `sideOf` gives the server's live half of a battle, which tests
 * both check and change. Clock, store and server are new for each test, and the limits on what
 * plants can do are lifted unless a test restores the mocks.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MonEData } from '../../assets/data/MonEData';
import { cast } from '../../assets/data/monsters';
import { plantId, plantsOf } from '../../assets/data/plants';
import { pay } from '../../server/assets';
import { careerOf } from '../../server/battle/career';
import type { Fight } from '../../server/battle/fights';
import { lobbyOf } from '../../server/battle/Lobby';
import { Might } from '../../server/battle/Might';
import { adventure, friendly, searched } from '../../server/battle/modes';
import { deckOfStrength } from '../../server/battle/neighbours';
import { battleRequests } from '../../server/battle/requests';
import type { Side } from '../../server/battle/Side';
import { Waves } from '../../server/battle/Waves';
import { Code } from '../../server/Code';
import { features } from '../../server/features';
import { runOf } from '../../server/features/events/arena';
import { GameServer } from '../../server/GameServer';
import { setDeck } from '../../server/garden';
import { MemoryStore } from '../../server/store/MemoryStore';
import { SkillSpecialId } from '../../src/dataEnum/FightSkillEnum';
import { UnitType } from '../../src/dataEnum/scriptArguments';
import { MatchType } from '../../src/proto/codes';
import {
  CS10202,
  CS10203,
  CS10204,
  CS10205,
  CS10206,
  CS10207,
  CS10208,
  CS10209,
  CS10213,
  CS10224,
  CS10243,
  CS10245,
  CS10251,
  CS10610,
  CS10900,
  CS11101,
  CS15801,
  type Message,
  requestClasses,
  SC10160,
  SC10200,
  SC10207,
  SC10208,
  SC10211,
  SC10212,
  SC10213,
  SC10214,
  SC10215,
  SC10216,
  SC10217,
  SC10218,
  SC10220,
  SC10221,
  SC10223,
  SC10228,
  SC10230,
  SC10235,
  SC10239,
  SC10245,
  SC10250,
  SC10251,
  SC10610,
  SC10900,
  SC11101,
  SC15801,
  SC15803,
  SC16402,
} from '../../src/proto/ProtoMessages';
import { kindOf } from '../../src/rules/battleKinds';
import { ABSORB_HITS } from '../../src/rules/energy';
import { HELP_AFTER } from '../../src/rules/tempo';
import { versusPlan } from '../../src/rules/waves';
import { ServerClock } from '../game/ServerClock';
import { randomFields, randomSource } from '../proto/randomMessages';
import { Fighter, play } from './Fighter';

let clock: ServerClock;
let store: MemoryStore;
/**
 * Some tests put another server here, to restart it or to add a feature. `join` and `sideOf` look
 * it up when they are called, so fighters must join after the change to be on the new one.
 */
let server: GameServer;
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // In these tests monsters die without plants.
  vi.spyOn(Might.prototype, 'possible', 'get').mockReturnValue(Number.POSITIVE_INFINITY);
  vi.spyOn(Might.prototype, 'work', 'get').mockReturnValue(Number.POSITIVE_INFINITY);
  clock = new ServerClock();
  store = new MemoryStore();
  server = new GameServer(clock, undefined, store);
});

const join = (account: string) => new Fighter(server, clock, account);
const ids = (messages: readonly Message[]) => messages.map((message) => message.getPid());

function sideOf(fighter: Fighter): Side {
  // The way leads from the player to their seat, its room and their side of the battle. It fails
  // loudly when there is none, for instance once the seat has been given up. What it returns is
  // the object that the server works with, so setting its energy takes effect at once.
  const seat = lobbyOf(server).seatOf(fighter.player);
  const side = seat?.room?.sideOf(seat);
  if (!side) throw new Error('No battle');
  return side;
}

/** Rose against a neighbour. */
function fightNeighbour(): Fighter {
  const rose = join('Rose');
  rose.search();
  play(clock, [rose], () => rose.has(SC10200));
  return rose;
}

/** Two players who have searched for a battle at the same time. */
function fightEachOther(guards: readonly number[] = []): [Fighter, Fighter] {
  const [rose, basil] = [join('Rose'), join('Basil')];
  for (const fighter of [rose, basil]) {
    fighter.guards = guards;
    fighter.search();
  }
  // Waits for Basil's first monsters and not merely for the start, because callers take a monster
  // from the path right away.
  play(clock, [rose, basil], () => basil.has(SC10212));
  return [rose, basil];
}

/** The server's state, as sent to a client on a new connection. */
function state(fighter: Fighter) {
  // The old connection is cut first, so that the full state has to come over the new one. `own` is
  // found by id, since roles are listed in the same order for both players.
  fighter.battle?.cut();
  fighter.openBattleLine();
  const { roles, plants, mons } = fighter.last(SC10221);
  const own = roles.find(({ role_id }) => role_id === fighter.id);
  return { own, plants, mons };
}

test('a versus battle against a neighbour, from the search to the chest', () => {
  const rose = join('Rose');
  rose.guards = [1];
  // These are plain numbers, taken before the battle; `assets` itself goes on changing.
  const { gold, score } = rose.player.assets;
  rose.search();
  expect(rose.last(SC10250).code).toBe(1011);
  play(clock, [rose], () => rose.has(SC10200), 5200);
  const { roles } = rose.last(SC10200);
  expect(roles.map(({ hp, sp, base_plants }) => [hp, sp, base_plants.length])).toEqual([
    [3, 100, 5],
    [3, 100, 5],
  ]);
  // Fetched while the battle is on. The object can still be read after the end, when its bosses
  // are compared with the medals.
  const side = sideOf(rose);
  play(clock, [rose], () => rose.has(SC10220));
  expect(rose.last(SC10220).roles[0]).toMatchObject({ role_id: rose.id, is_win: 1, score: 80 });
  expect(side.bosses).toBeGreaterThan(0);
  const { bosses: boss_medal } = side;
  // A new account has a score of 50, so the result's 80 is 50 + 30. Each boss counted by the side
  // is worth one medal.
  expect(rose.player.assets).toMatchObject({ score: score + 30, win: 1, boss_medal });
  expect(rose.player.assets.gold).toBeGreaterThan(gold);
  // She looks at the result for a long time.
  clock.advance(80_000);
  rose.leaveResult();
  play(clock, [rose], () => rose.has(SC16402), 1000);
});

test('giving up at once earns no gold', () => {
  const rose = fightNeighbour();
  const { gold } = rose.player.assets;
  rose.ask(new CS10206());
  expect(rose.last(SC10220).roles[0]).toMatchObject({ is_win: 0 });
  expect(rose.player.assets.gold).toBe(gold);
});

test('a beginner has only common plants', () => {
  const owned = Array.from({ length: 20 }, () => deckOfStrength(0.4)).flat();
  // Comparing the offenders with an empty list, rather than counting them, makes a failure show
  // which plants were out of place.
  expect(owned.filter(({ bid }) => !plantsOf(1).includes(bid))).toEqual([]);
});

test('players searching at the same time meet, and the battle waits for both', () => {
  const [rose, basil] = fightEachOther([1]);
  expect(rose.last(SC10200).roles.map(({ role_id }) => role_id)).toEqual([rose.id, basil.id]);
  // Each speaks for their own path.
  play(clock, [rose, basil], () => basil.has(SC10220));
  // Counts the results instead of asking for one: two clients have reported on this battle, and a
  // second result would pay twice or confuse the client.
  for (const { inbox } of [rose, basil])
    expect(ids(inbox).filter((id) => id === 10220)).toHaveLength(1);
  // Both were given guards [1]. That covers Rose's path, while Basil's own, realm 2, stays open,
  // so she has to win.
  expect(rose.last(SC10220).roles.map(({ is_win }) => is_win)).toEqual([1, 0]);
  expect(basil.all(SC10208).length).toBeGreaterThan(0);
  expect([rose.player.assets.win, basil.player.assets.loss]).toEqual([1, 1]);
});

test('strangers meet if their trophies are similar, until one has beaten the other that day', () => {
  const [rose, basil, ivy] = [join('Rose'), join('Basil'), join('Ivy')];
  // Ivy keeps the score of a new account, far below the other two. She searches between them, so
  // pairing players simply in the order of their searches would give Rose the wrong opponent.
  raise(rose, 600);
  raise(basil, 650);
  const meet = () => {
    // The same fighters meet twice. Without empty inboxes the second round would find the start
    // message of the first and end at once.
    for (const fighter of [rose, ivy, basil]) fighter.inbox.length = 0;
    for (const fighter of [rose, ivy, basil]) fighter.search();
    play(clock, [rose, ivy, basil], () => rose.has(SC10200) && ivy.has(SC10200));
    return rose.last(SC10200).roles.map(({ role_id }) => role_id);
  };
  expect(meet()).toEqual([rose.id, basil.id]);
  const start = clock.now();
  // Half a minute has to be played before anybody gives up, because a battle given up at once
  // leaves the scores as they are.
  play(clock, [rose, ivy, basil], () => clock.now() - start > 31_000);
  for (const fighter of [ivy, basil]) fighter.ask(new CS10206());
  for (const fighter of [rose, ivy, basil]) fighter.leaveResult();
  clock.advance(1000);
  // Rose goes from 600 to 630, Basil from 650 to 639: the winner gains more than the loser gives.
  expect([rose, basil].map(({ player }) => player.assets.score)).toEqual([630, 639]);
  expect(rose.has(SC16402)).toBe(true);
  expect(meet()).not.toContain(basil.id);
});

test('a search can be cancelled until the battle begins', () => {
  const [rose, basil] = [join('Rose'), join('Basil')];
  rose.search();
  // The second search while the first is still running is refused with 1282. Once a battle has
  // begun the answer is 1284, as at the end of this test.
  rose.search();
  expect(rose.last(SC10250).code).toBe(1282);
  rose.game.send(new CS10251());
  expect([rose.last(SC10251).code, rose.battle?.isClosed]).toEqual([1011, true]);
  basil.search();
  play(clock, [rose, basil], () => basil.has(SC10200));
  expect(rose.has(SC10200)).toBe(false);
  basil.game.send(new CS10251());
  // Checks just the parity: the refusals that these tests spell out as numbers are even, such as
  // 1282 or 1284, while an accepted search gets 1011.
  expect(basil.last(SC10251).code % 2).toBe(0);
  basil.search();
  expect(basil.last(SC10250).code).toBe(1284);
});

test('calls, merges and card levels are recorded and paid for', () => {
  const rose = fightNeighbour();
  const side = sideOf(rose);
  // The plants to come are known to the client from the start. The first call uses the first of
  // them, the second call the second, and the merge below the third.
  const [first, second, third] = rose.last(SC10200).roles[0]?.random_plants ?? [];
  rose.ask(CS10203.of({ grid_id: 7 }));
  expect(rose.last(SC10211).plants[0]).toMatchObject({ tid: first?.tid, grid_id: 7, lev: 1 });
  rose.ask(CS10203.of({ grid_id: 3 }));
  expect(rose.last(SC10215)).toMatchObject({ sp: 90, call_time: 2 });
  // The queue may have brought two different plants. The one on cell 3 therefore becomes a copy of
  // the one on cell 7, so that they can merge, but keeps its own `tid`, by which the client knows
  // it.
  const plant = side.plants.get(7);
  if (plant) side.plants.set(3, { ...plant, cell: 3, tid: second?.tid ?? 0 });
  rose.ask(CS10205.of({ grid_id: 7, tar_grid_id: 3 }));
  expect(rose.last(SC10211).plants[0]).toMatchObject({ tid: third?.tid, grid_id: 3, lev: 2 });
  // The merge reports both of the old plants as gone, and the new one stands on the target cell,
  // one level higher.
  expect(rose.last(SC10208).mons[0]?.tid).toEqual([first?.tid, second?.tid]);
  const [card] = side.cards;
  rose.ask(CS10204.of({ plant_bid: card?.bid }));
  expect([card?.lev, side.energy]).toEqual([2, 90]);
  // The edge case: energy equal to the price is enough and leaves exactly 0.
  side.energy = side.callPrice;
  rose.ask(CS10203.of({ grid_id: 7 }));
  expect([side.plants.has(7), side.energy]).toEqual([true, 0]);
});

test('players without a move for a few seconds get a twin of one of their plants', () => {
  const [rose, basil] = fightEachOther();
  const side = sideOf(rose);
  // Fills the cells so that no two plants are alike: cards take turns, and the level goes up with
  // each round through the deck. With five cards, index 7 gets the third card at level 1 + floor(7
  // / 5) = 2. Without equal plants there is nothing to merge.
  const sow = (cells: readonly number[]) => {
    side.plants.clear();
    for (const [i, cell] of cells.entries()) {
      const card = side.cards[i % side.cards.length];
      if (card) side.sow(cell, card, 1 + Math.floor(i / side.cards.length));
    }
  };
  const wait = (ms: number) => {
    const start = clock.now();
    play(clock, [rose, basil], () => clock.now() - start > ms);
  };
  // Neither calls nor cards are affordable.
  side.calls = 10_000;
  // A card ends at level 5, so none can be raised here.
  for (const card of side.cards) card.lev = 5;
  // On a free cell or, if all are taken, in place of the weakest.
  for (const [taken, then] of [
    [side.cells.slice(0, 4), 5],
    [side.cells, side.cells.length],
  ] as const) {
    sow(taken);
    // Looks half a second before the help is due and again half a second after it. Four plants
    // become five, while a full garden keeps its number.
    wait(HELP_AFTER - 500);
    expect([side.canMove, side.plants.size]).toEqual([false, taken.length]);
    wait(1000);
    // The twin equals its model in card and level, which is what makes a merge possible again.
    expect([side.canMerge, side.plants.size]).toEqual([true, then]);
    // Both clients have to show the same pair, so each is asked separately. The message names the
    // model first and the twin second.
    for (const fighter of [rose, basil]) {
      const { tars, skill_bid } = fighter.last(SC10223);
      const [model, twin] = tars.map(({ tid }) =>
        [...side.plants.values()].find((plant) => plant.tid === tid),
      );
      expect(skill_bid).toBe(SkillSpecialId.SKILL_TWINS);
      expect([twin?.card, twin?.lev]).toEqual([model?.card, model?.lev]);
    }
    // Since she can merge now, she has a move, and another wait brings no further plant.
    wait(HELP_AFTER + 500);
    expect(side.plants.size).toBe(then);
  }
});

test('a combo of merges ends by itself half a minute after the last one', () => {
  const rose = fightNeighbour();
  const side = sideOf(rose);
  const [card] = side.cards;
  if (!card) throw new Error('The deck is empty');
  // Combos of both sides are sent to her, so the last one for her own realm counts. It is
  // undefined before the first merge.
  const told = () => rose.all(SC10230).findLast(({ realm }) => realm === side.realm)?.combo;
  const merge = () => {
    for (const cell of [1, 2]) side.sow(cell, card, 1);
    side.drop(1, 2);
    return told();
  };
  expect([merge(), merge()]).toEqual([1, 2]);
  const start = clock.now();
  // Waits 29 seconds, just short of the limit. The third merge still continues the combo and
  // starts the half minute anew, so the end can't come before 29 + 30 = 59 seconds, which is
  // checked below.
  play(clock, [rose], () => clock.now() - start > 29_000);
  expect(merge()).toBe(3);
  play(clock, [rose], () => told() === 0);
  expect(clock.now() - start).toBeGreaterThanOrEqual(59_000);
  expect(merge()).toBe(1);
});

// Each row has a name, a change made directly on the server's side of the battle, the request, and
// the ids of the messages that must come back, in that order and with nothing in between.
test.each<[string, (side: Side) => void, Message, number[]]>([
  [
    'a call without energy',
    (side) => {
      side.energy = 0;
      side.calls = 1;
    },
    CS10203.of({ grid_id: 1 }),
    [10221, 10217],
  ],
  [
    'a call to an occupied cell',
    (side) => side.call(1),
    CS10203.of({ grid_id: 1 }),
    [10221, 10217],
  ],
  ['a call to a missing cell', () => {}, CS10203.of({ grid_id: 16 }), [10221, 10217]],
  ['a card from another deck', () => {}, CS10204.of({ plant_bid: 13601 }), [10215]],
  [
    'a merge from an empty cell',
    (side) => side.call(1),
    CS10205.of({ grid_id: 2, tar_grid_id: 1 }),
    [10221, 10217],
  ],
  [
    'a merge with itself',
    (side) => side.call(1),
    CS10205.of({ grid_id: 1, tar_grid_id: 1 }),
    [10221, 10217],
  ],
])('%s is refused, and the client gets the true state again', (_, prepare, request, answer) => {
  const rose = fightNeighbour();
  const side = sideOf(rose);
  prepare(side);
  // What a call or a merge would use up. The head of the queue belongs here because a refused call
  // must not skip a plant, or client and server would disagree about the next one.
  const books = () => [side.energy, side.calls, side.plants.size, side.queue.entries[0]?.tid];
  const before = books();
  // Emptied after the preparation, so that the comparison sees nothing but the answer to this
  // request.
  rose.inbox.length = 0;
  rose.ask(request);
  expect(ids(rose.inbox)).toEqual(answer);
  expect(books()).toEqual(before);
});

test('reports that cannot be true change nothing', () => {
  const [rose, basil] = fightEachOther();
  const { path, realm } = sideOf(rose);
  const side = sideOf(rose);
  // `grid_id` tells how a monster went: 0 means that it got through; otherwise it is the realm
  // times 1,000,000 plus the cell of the plant that killed it. Cell 1 in realm 1 gives 1,000,001.
  const report = (of: number, tid: number, grid_id: number) =>
    CS10208.of({ mons: [{ realm: of, tid, grid_id, pos: 1 }] });
  const [tid = 0] = path.monsters.keys();
  const books = () => [path.monsters.size, side.energy, side.lives];
  const before = books();
  // Through before it can have walked that far; on the wrong path; unknown; by the opponent.
  rose.ask(report(realm, tid, 0));
  // The client has already taken the monster away, so the server sends it again with the same
  // `tid`.
  expect(rose.last(SC10212).mons[0]?.tid).toBe(tid);
  // Realms are 1 and 2, so 3 minus one of them is the other.
  rose.ask(report(3 - realm, tid, 1_000_001));
  rose.ask(report(realm, 5, 1_000_001));
  rose.ask(report(9, tid, 1_000_001));
  basil.ask(report(realm, tid, 1_000_001));
  expect(books()).toEqual(before);
  clock.advance(500);
  // It pays once.
  rose.ask(report(realm, tid, realm * 1_000_000 + 1));
  const paid = side.energy;
  // Where it died, however far it might have come.
  expect(rose.last(SC10235).pos).toBe(1);
  rose.ask(report(realm, tid, realm * 1_000_000 + 1));
  // Only now has energy come in. The same report a second time, sent above, must have found the
  // monster gone.
  expect(paid).toBeGreaterThan(before[1] ?? 0);
  expect(side.energy).toBe(paid);
});

test('claiming that nothing gets through wins and earns nothing without plants', () => {
  // Brings back the real limits on what plants can do, without which any claimed kill would count.
  // That also undoes the silence of `console.warn`, so the next line sets it again.
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rose = join('Rose');
  raise(rose, 1000);
  for (const type of [MatchType.BATTLE_TYPE_AGAINST, COOP]) {
    const { gold, card } = rose.player.assets;
    // The inbox keeps the messages of both battles. Looking only past this length stops the second
    // round from ending on the first one's start or result.
    const { length } = rose.inbox;
    rose.search(type);
    play(clock, [rose], () => rose.inbox.slice(length).some((each) => each instanceof SC10200));
    // In co-op she speaks for both paths, in a versus battle for her own. This has to wait for the
    // start, because her realm isn't known earlier.
    rose.guards = type === COOP ? [1, 2] : [sideOf(rose).realm];
    play(clock, [rose], () => rose.inbox.slice(length).some((each) => each instanceof SC10220));
    const result = rose.last(SC10220).roles.find(({ role_id }) => role_id === rose.id);
    // A co-op battle has no loser to look at, so there the count of rounds must stay at 0.
    expect(result).toMatchObject(type === COOP ? { round: 0 } : { is_win: 0 });
    if (type === COOP) expect(rose.player.assets).toMatchObject({ gold, card });
    rose.leaveResult();
  }
  rose.game.send(CS11101.of({ page_size: 10 }));
  expect(rose.last(SC11101).my_value).toBe(0);
});

test('a monster flattened by a coconut counts, however strong it was', () => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rose = join('Rose');
  // A deck of one kind, set before the search, because the cards of the battle are made from it.
  setDeck(rose.player, [{ bid: plantId(28), evolved: 0 }]);
  rose.guards = [];
  rose.search();
  play(clock, [rose], () => rose.has(SC10212));
  const side = sideOf(rose);
  const [card] = side.cards;
  if (card) side.sow(7, card, 5);
  const start = clock.now();
  play(clock, [rose], () => clock.now() > start + 2000);
  const [monster] = side.path.monsters.values();
  // Raised while the monster is already walking, to a strength that no ordinary fire could match.
  // Once Rose claims the path, the full 1e9 has to appear in its damage.
  if (monster) monster.hp = monster.hpMax = 1e9;
  play(clock, [rose], () => clock.now() > start + 5000);
  rose.guards = [side.realm];
  play(clock, [rose], () => side.path.damage >= 1e9, 5000);
});

test('whoever claims it, a neighbour loses the last heart no sooner than their skill allows', () => {
  const rose = join('Rose');
  raise(rose, 2000);
  // Set directly, which spares playing ten battles first.
  careerOf(rose.player).battles = 10;
  rose.guards = [1];
  rose.search();
  play(clock, [rose], () => rose.has(SC10200));
  // Starts with the battle and not with the search, so the wait for an opponent doesn't lengthen
  // the time measured.
  const start = clock.now();
  play(clock, [rose], () => rose.has(SC10220));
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
  rose.ask(CS10208.of({ mons: [death, death] }));
  expect(own.energy).toBe(ownEnergy + (first?.energy ?? 0));
  expect(other.energy).toBe(otherEnergy);
  basil.inbox.length = 0;
  const place = { tid: second?.tid, hp: '9999999999', pos: 50 };
  // Of the thousand entries one may pass: number 7 is unknown, and the rest repeat the same
  // monster. Its claimed strength is cut to `hpMax`, rounded up, before Basil sees it.
  const mons = [{ tid: 7, hp: '1', pos: 1 }, ...Array.from({ length: 999 }, () => place)];
  const far = [...other.path.monsters.keys()].map((tid) => ({ tid, hp: '9', pos: 9999 }));
  const type_mons = [
    { map_type: own.realm, mons },
    { map_type: other.realm, mons: far },
  ];
  rose.ask(CS10213.of({ type_mons }));
  const hp = String(Math.ceil(second?.hpMax ?? 0));
  expect(basil.last(SC10213).type_mons).toMatchObject([
    { map_type: own.realm, mons: [{ ...place, hp }] },
  ]);
  // Basil speaks for his own path, so Rose's claim that his monsters are at 9999 must neither be
  // passed on nor move them.
  expect([...other.path.monsters.values()].every(({ pos }) => pos < 9999)).toBe(true);
  const bid = own.cards[0]?.bid;
  const damage = [bid, 5, bid].map((each) => ({ realm: own.realm, bid: each, val: '3' }));
  // Four entries, one survivor: -3 is negative, 5 is no card of this side, and the last repeats
  // the first card. What remains is the first entry of `damage`.
  rose.ask(CS10245.of({ ext: [{ realm: own.realm, bid, val: '-3' }, ...damage] }));
  expect(basil.last(SC10245).ext).toEqual(damage.slice(0, 1));
  // A missing one, one on sale, one that everybody has, and one too soon.
  for (const emoji of [250, 9, 1, 2]) rose.ask(CS10207.of({ emoji }));
  expect(basil.all(SC10207).map(({ emoji }) => emoji)).toEqual([1]);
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
  // The order of the fighters gives the order of the sides, so `own` is Rose's.
  const [own, other] = fighters.map(sideOf) as [Side, Side];
  // Card 0 goes to cell 1 at level 1, card 1 to cell 2 at level 2. They differ in kind and level,
  // so a drop can only swap them.
  for (const [i, card] of own.cards.entries()) own.sow(i + 1, card, i + 1);
  const mons = [...other.path.monsters.values()].map(({ tid }) => ({ tid, hp: '1', pos: 1 }));
  // Claims that Basil's monsters got through. A refused claim normally makes the server send the
  // monster again, which is one more way to cause traffic.
  const early = mons.map(({ tid }) => ({ realm: other.realm, tid, grid_id: 0 }));
  const flood = [
    CS10205.of({ grid_id: 1, tar_grid_id: 2 }),
    CS10208.of({ mons: early }),
    CS10213.of({ type_mons: [{ map_type: other.realm, mons }] }),
    new CS10202(),
  ];
  const before = basil.inbox.length;
  // That makes 1600 requests at a single moment of the clock. Fewer than 150 messages may reach
  // Basil, and Rose loses her battle connection over it.
  for (let i = 0; i < 400; i++) for (const request of flood) rose.ask(request);
  expect(basil.inbox.length - before).toBeLessThan(150);
  expect(rose.battle?.isClosed).toBe(true);
  // Runs on to the next full ten seconds without Rose, so that she starts afresh afterwards.
  play(clock, [basil], () => clock.now() % 10_000 === 0);
  rose.openBattleLine();
  // After an unknown number of swaps nobody can tell which plant is where, so the cells are looked
  // up by card. Basil hearing of this swap shows that the limit isn't permanent.
  const [from, to] = own.cards.map(
    (wanted) => [...own.plants.values()].find(({ card }) => card === wanted)?.cell,
  );
  rose.ask(CS10205.of({ grid_id: from, tar_grid_id: to }));
  expect(basil.last(SC10211).plants).toHaveLength(2);
});

/** A request with random fields; half of all references are to something that exists. */
function forge(side: Side, random: (limit: number) => number): Message {
  // Giving up is left out, since it would end the battle after a few requests.
  const ids = Object.keys(battleRequests).filter((id) => id !== '10206');
  const request = requestClasses.get(Number(ids[random(ids.length)])) ?? CS10208;
  const tids = [...side.plants.values(), ...side.path.monsters.values()].map(({ tid }) => tid);
  // Values for fields that refer to something in the battle. Cells run from 1 to 15, so 0 to 16
  // includes one miss at either end.
  const known: Record<string, () => unknown> = {
    realm: () => 1 + random(2),
    map_type: () => 1 + random(2),
    tid: () => tids[random(tids.length)],
    grid_id: () => random(17),
    tar_grid_id: () => random(17),
    plant_bid: () => side.cards[random(5)]?.bid,
  };
  const replace = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(replace);
    if (typeof value !== 'object' || value === null) return value;
    // Walks through nested lists and objects, so references inside list entries are replaced, too.
    // A known value that is 0 or missing, for instance from an empty cell 0 or a deck without that
    // card, falls back to the random field.
    const fields = Object.entries(value).map(([name, field]) => {
      const isKnown = !Array.isArray(field) && name in known && random(4) > 0;
      return [name, (isKnown && known[name]?.()) || replace(field)];
    });
    return Object.fromEntries(fields);
  };
  return request.of(replace(randomFields(request, random)) as object);
}

test("whatever clients make up, the server's state stays sound", () => {
  // Collects what the server logs as errors. An exception that it catches and logs wouldn't stop
  // the test, so the list must be empty at the end.
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const random = randomSource(5);
  const fighters = fightEachOther();
  // Stops early if the battle ends, as there is no state left to play with.
  for (let i = 0; i < 3000 && !fighters[0].has(SC10220); i++) {
    const fighter = fighters[random(2)] ?? fighters[0];
    fighter.ask(forge(sideOf(fighter), random));
    // Time passes with every tenth request only, at 0, 10, 20 and so on. The nine in between hit
    // the server at the same moment, and the rules below are then checked for both sides.
    if (i % 10 > 0) continue;
    clock.advance(100);
    for (const each of fighters) each.step(100);
    for (const side of fighters.map(sideOf)) {
      expect(side.energy).toBeGreaterThanOrEqual(0);
      // The rules that hold whatever is asked: energy doesn't go below 0, plants stand on cells 1
      // to 15 with a level of at most 7, and cards end at level 5.
      expect(
        [...side.plants].every(([cell, plant]) => cell > 0 && cell < 16 && plant.lev < 8),
      ).toBe(true);
      expect(side.cards.every(({ lev }) => lev <= 5)).toBe(true);
    }
  }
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
  // Sends a running total of hits and returns the energy gained. The clock stands still meanwhile,
  // so the difference comes from this request alone.
  const energyFor = (val: number) => {
    const before = side.energy;
    rose.ask(CS10243.of({ arr: [{ realm: side.realm, tid, ext: [{ key: 4, val }] }] }));
    return side.energy - before;
  };
  // The plant has just been sown, so a million hits can't be true and bring nothing.
  expect(energyFor(1_000_000)).toBe(0);
  const start = clock.now();
  play(clock, [rose], () => clock.now() - start >= 15_000);
  const told = 1_000_000 + ABSORB_HITS;
  const gained = energyFor(told);
  // After 15 seconds a total higher by `ABSORB_HITS` pays. Repeating it adds no hits, and one more
  // hit is too few for another payment.
  expect([gained > 0, energyFor(told), energyFor(told + 1)]).toEqual([true, 0, 0]);
  // A restarted client counts from 0.
  play(clock, [rose], () => clock.now() - start >= 30_000);
  // This total is far below the last one. It is taken as a new count, not as a step back, and is
  // worth as much as the same number of hits before.
  expect(energyFor(ABSORB_HITS)).toBe(gained);
});

test('a mine that has gone off for the leader is gone for the other player, too', () => {
  const spud = plantId(16);
  const deck = [spud, ...[1, 2, 3, 4].map((number) => plantId(number))];
  // Rose logs in here merely to get her deck. `fightEachOther` joins under the same name again,
  // and the account still has it.
  setDeck(
    join('Rose').player,
    deck.map((bid) => ({ bid, evolved: 0 })),
  );
  const fighters = fightEachOther();
  const [rose, basil] = fighters;
  const side = sideOf(rose);
  const card = side.cards.find(({ bid }) => bid === spud);
  if (card) side.sow(1, card, 1);
  play(clock, fighters, () => rose.has(SC10218), 30_000);
  const tid = rose.last(SC10218).calls.map((call) => call.tid);
  // Rose names the mines from the message she has just received. Basil never asked, so what he
  // gets must have been passed on by the server.
  rose.ask(CS10209.of({ tid }));
  expect(basil.last(SC10208).mons).toContainEqual({ realm: 1, tid });
});

test('another client takes over when the leader is away, who then gets the full state again', () => {
  const [rose, basil] = fightEachOther();
  rose.isHidden = true;
  // A hidden client stays connected but stops taking part, which is what the server has to notice
  // here.
  play(clock, [rose, basil], () => basil.has(SC10214), 3000);
  // Emptied so that the state found next is one sent after her return.
  rose.inbox.length = 0;
  rose.isHidden = false;
  play(clock, [rose, basil], () => rose.has(SC10221), 1000);
  expect(rose.last(SC10221).roles.map(({ is_master }) => is_master)).toEqual([0, 0]);
  play(clock, [rose, basil], () => rose.has(SC10216));
});

test("wherever the connection breaks, the next one starts with the server's state of the battle", () => {
  const rose = fightNeighbour();
  for (let messages = 0; messages < 40; messages++) {
    const before = rose.inbox.length;
    // Each round goes on until at least one more message has come, so the cuts fall between
    // different kinds of messages instead of at fixed times.
    play(clock, [rose], () => rose.inbox.length > before);
    const free = sideOf(rose).freeCells[0];
    // Calls a plant in rounds 0, 3, 6 and so on, so that the state to compare contains a growing
    // garden and a moving queue.
    if (messages % 3 === 0 && free) rose.ask(CS10203.of({ grid_id: free }));
    if (rose.has(SC10220)) break;
    const { own, plants, mons } = state(rose);
    // Read after the new connection, so both views belong to the same moment. Plants and monsters
    // of the other realm are in the message as well and are filtered out.
    const side = sideOf(rose);
    expect(own).toMatchObject({ sp: side.energy, call_time: side.calls, hp: side.lives });
    expect(own?.random_plants[0]?.tid).toBe(side.queue.entries[0]?.tid);
    expect(plants.filter(({ realm }) => realm === side.realm)).toHaveLength(side.plants.size);
    expect(mons.filter(({ realm }) => realm === side.realm)).toHaveLength(side.path.monsters.size);
  }
});

test('nothing moves while nobody is watching; if nobody returns, nobody has won or lost', () => {
  const [rose, basil] = fightEachOther();
  for (const fighter of [rose, basil]) fighter.isHidden = true;
  // One second at a time, as a running server would see it, not ten in one leap. This gives the
  // server time to notice that both are gone before the battle's time is noted.
  for (let i = 0; i < 10; i++) clock.advance(1000);
  const seat = lobbyOf(server).seatOf(rose.player);
  const time = seat?.room?.battle.time;
  for (let i = 0; i < 20; i++) clock.advance(1000);
  // The seat was fetched before, so its room can be read even if the lobby were to drop it. Twenty
  // more seconds leave the battle's time where it was.
  expect(seat?.room?.battle.time).toBe(time);
  for (let i = 0; i < 60; i++) clock.advance(1000);
  // After 10 + 20 + 60 = 90 seconds the battle has been dropped: the score is still the 50 of a
  // new account, and neither holds a seat.
  for (const { player } of [rose, basil]) {
    expect(player.assets).toMatchObject({ score: 50, win: 0, loss: 0 });
    expect(lobbyOf(server).seatOf(player)).toBeUndefined();
  }
});

test.each([-3_600_000, 3_600_000])('changing the clock by %i ms does not stop a battle', (jump) => {
  const rose = fightNeighbour();
  play(clock, [rose], () => rose.all(SC10212).length > 3);
  // An hour back or forth, in milliseconds. Emptying the inbox next makes sure that the monsters
  // counted afterwards have come since the jump.
  clock.put(jump);
  rose.inbox.length = 0;
  play(clock, [rose], () => rose.all(SC10212).length > 3, 15_000);
  expect(rose.has(SC10220)).toBe(false);
});

test('returning players find the monsters where they left them', () => {
  const rose = fightNeighbour();
  rose.guards = [];
  play(clock, [rose], () => rose.all(SC10212).length > 8);
  const places = () => state(rose).mons.map(({ tid, pos }) => [tid, pos]);
  const before = places();
  rose.isHidden = true;
  // She is away for 1000 + 900 + 8000 = 9900 ms. Monsters that kept walking all that time would be
  // much further on than the 300 allowed below.
  clock.advance(1000);
  clock.advance(900);
  clock.advance(8000);
  const after = new Map(places() as [number, number][]);
  // The last report came up to half a second before.
  for (const [tid = 0, pos = 0] of before)
    expect(Math.abs(pos - (after.get(tid) ?? 0))).toBeLessThan(300);
});

test('returning players find a monster on the path that their plants have held there', () => {
  const rose = fightNeighbour();
  rose.guards = [];
  const { path, realm } = sideOf(rose);
  play(clock, [rose], () => path.monsters.size > 0);
  const [tid] = path.monsters.keys();
  // Sent once. In the ten seconds that follow she asks nothing about this monster, so the server
  // has to keep the place it was told instead of reckoning one from the time.
  const place = { tid, hp: '1', pos: 9000 };
  rose.ask(CS10213.of({ type_mons: [{ map_type: realm, mons: [place] }] }));
  // Unheld, it would have got through.
  for (let seconds = 0; seconds < 10; seconds++) {
    rose.ask(new CS10224());
    clock.advance(1000);
  }
  expect(state(rose).mons).toContainEqual(expect.objectContaining(place));
});

test.each([
  ['claims that the plants kill everything', (rose: Fighter) => sideOf(rose).realm],
  ['reports nothing about the path', () => 0],
])('a player without plants who %s still loses', (_, guarded) => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rose = fightNeighbour();
  const { path } = sideOf(rose);
  // Her own realm stands for the claim that everything dies. No path has the number 0, so there
  // she guards nothing, and `mutes` makes her silent about her path.
  rose.guards = [guarded(rose)];
  if (rose.guards.includes(0)) rose.mutes = [path.realm];
  play(clock, [rose], () => rose.has(SC10220), 200_000);
  expect(rose.last(SC10220).roles[0]).toMatchObject({ role_id: rose.id, is_win: 0 });
});

test("only an adventure's first monsters get stronger with the player's plants", () => {
  const [weak, strong] = [1, 4].map((lev) => {
    // `take` moves the waves on by that many milliseconds and returns the monsters due in them.
    // The two values are therefore the last monster of the first 2 seconds and the last one after
    // 72 seconds. The constant 0 replaces chance, so both plans differ by plant level alone.
    const waves = new Waves(adventure(1).plan([{ quality: 1, lev }]), () => 0);
    return [2000, 70_000].map((ms) => waves.take(ms).at(-1)?.hp ?? 0);
  });
  expect(strong?.[0]).toBeGreaterThan(2 * (weak?.[0] ?? 0));
  expect(strong?.[1]).toBe(weak?.[1]);
});

test('players who clear their path in the first rounds are sent more monsters', () => {
  const plan = versusPlan(cast, [{ quality: 1, lev: 1 }]);
  const waves = new Waves(plan, () => 0);
  const { firstMonster, round, haste } = plan.tempo;
  const { crowd = 0, gap = 0, stragglers } = haste ?? {};
  const [first] = waves.take(firstMonster);
  // Tries both edges: one monster fewer than `crowd` and exactly `gap` of waiting give a
  // straggler, whereas `crowd` monsters or one less than `gap` don't.
  const straggler = waves.straggler(crowd - 1, gap);
  expect(straggler?.hp).toBeLessThan(first?.hp ?? 0);
  expect(straggler?.energy).toBeLessThan(first?.energy ?? 0);
  expect(waves.straggler(crowd, gap)).toBeUndefined();
  expect(waves.straggler(0, gap - 1)).toBeUndefined();
  // Moves past the rounds in which stragglers are allowed. The call that would have worked before
  // now gives nothing.
  waves.take((stragglers?.rounds ?? 0) * round);
  expect(waves.straggler(0, gap)).toBeUndefined();
});

test('players who clear the path of an adventure quickly meet the same monsters in less time', () => {
  // Hides the imported `play`: this one runs the waves alone, in steps of half a second, without a
  // battle or clients. `walking` is the number of monsters still on the path, so 0 stands for a
  // quick player and 9 for a slow one.
  const play = (walking: number) => {
    const waves = new Waves(adventure(5).plan([]), () => 0);
    let [time, monsters] = [0, 0];
    for (; !waves.isOver; time += 500) {
      waves.hurry(walking, 1000);
      monsters += waves.take(500).length;
    }
    return { time, monsters };
  };
  const [quick, slow] = [play(0), play(9)];
  // Hurrying must shorten the pauses without leaving anybody out.
  expect(quick.monsters).toBe(slow.monsters);
  expect(quick.time).toBeLessThan(slow.time / 2);
});

test('a boss leaves the energy of the monsters it has swallowed', () => {
  const { battle } = lobbyOf(server).seatOf(fightNeighbour().player)?.room ?? {};
  const [side] = battle?.sides ?? [];
  let [energy, walking] = [0, 0];
  // Notes energy and walking monsters just before each step of 100 ms. When the round changes, the
  // notes are from the last step before the boss, and the energy must have grown by exactly what
  // those monsters carried.
  while (side && battle?.waves.round === 1) {
    energy = side.energy;
    walking = [...side.path.monsters.values()].reduce((sum, monster) => sum + monster.energy, 0);
    battle.run(100);
  }
  expect(walking).toBeGreaterThan(0);
  expect(side?.energy).toBe(energy + walking);
});

test("monsters keep coming while the tutorial's boss is walking", () => {
  const plan = searched.get(MatchType.BATTLE_TYPE_TUTORIAL_A2)?.plan([{ quality: 1, lev: 1 }]);
  const waves = plan && new Waves(plan, () => 0);
  const [boss] = waves?.take(plan?.tempo.round ?? 0) ?? [];
  // The first to come is the boss, and `isOver` is already true by then. It says that no further
  // round follows, not that the path stays empty, as the next line shows.
  expect([boss?.isBoss, waves?.isOver]).toEqual([true, true]);
  expect(waves?.take(10_000)).not.toEqual([]);
});

test("a lesson ends with the player's own last monster", () => {
  const rose = join('Rose');
  rose.mutes = [2];
  const mode = searched.get(MatchType.BATTLE_TYPE_TUTORIAL_A2);
  if (mode) lobbyOf(server).search(rose.player, mode);
  play(clock, [rose], () => rose.has(SC10217));
  // Kept from before the end, because the paths are inspected after the result.
  const battle = lobbyOf(server).seatOf(rose.player)?.room?.battle;
  play(clock, [rose], () => rose.has(SC10220));
  // Her path is empty while the partner's, which she doesn't report on, still has monsters.
  // Waiting for both would keep the lesson going.
  expect(battle?.sides.map(({ path }) => path.monsters.size > 0)).toEqual([false, true]);
});

test('a boss also swallows the boss of the previous round', () => {
  const { battle } = lobbyOf(server).seatOf(fightNeighbour().player)?.room ?? {};
  const bossesOf = ({ path }: Side) =>
    [...path.monsters.values()].filter(({ kind }) => kind.type === UnitType.BOSS);
  // The battle is stepped directly, so no client removes a boss. If the new one left the old one
  // alone, round 3 would show two on each path.
  for (const round of [2, 3]) {
    while (battle && battle.waves.round < round) battle.run(100);
    expect(battle?.sides.map((side) => bossesOf(side).length)).toEqual([1, 1]);
  }
});

test('gardens that hold every boss and kill the rest still lose within ten minutes', () => {
  const { battle } = lobbyOf(server).seatOf(fightNeighbour().player)?.room ?? {};
  while (battle && !battle.isOver && battle.time < 600_000) {
    battle.run(100);
    for (const { path } of battle.sides) {
      for (const monster of path.monsters.values()) {
        // A fresh `born` in every step makes a boss look newly arrived, so it never gets far. The
        // other monsters are removed before they can get through.
        if (monster.kind.type === UnitType.BOSS) Object.assign(monster, { born: battle.time });
        else path.remove(monster, 0);
      }
    }
    // Through round 8 no heart may be lost, so the defeat comes from the later rounds and not from
    // an early slip.
    if (battle.waves.round <= 8) expect(battle.sides.map(({ lives }) => lives)).toEqual([3, 3]);
  }
  // The loop also ends at 600,000 ms, which is ten minutes. A single winner shows that it was the
  // battle that ended.
  expect(battle?.winners).toHaveLength(1);
});

test("a client whose game connection is dead hears of the end on the battle's own", () => {
  const rose = fightNeighbour();
  // Rose's path is realm 1, so guarding 2 leaves hers open and she is sure to lose.
  rose.guards = [2];
  // Neither end notices before the battle is over.
  const since = clock.now();
  play(clock, [rose], () => clock.now() - since >= 30_000);
  rose.game.isClosed = true;
  play(clock, [rose], () => rose.player.assets.loss > 0);
  // The defeat is already entered in her assets, but the message went to the dead connection. It
  // then has to reach her by the battle's.
  expect(rose.has(SC10220)).toBe(false);
  play(clock, [rose], () => rose.has(SC10220), 3000);
});

test('a restarted client returns to the battle, unless it is over', () => {
  const rose = fightNeighbour();
  rose.inbox.length = 0;
  rose.login();
  // The filter keeps the order of arrival, and that is what matters: the notice of the battle
  // comes first, then the battle connection's answer with the state, and 10300 last.
  expect(ids(rose.inbox).filter((id) => [10228, 10300, 10160, 10221].includes(id))).toEqual([
    10228, 10160, 10221, 10300,
  ]);
  rose.ask(new CS10202());
  rose.ask(new CS10206());
  expect(rose.last(SC10220).roles[0]?.is_win).toBe(0);
  rose.inbox.length = 0;
  rose.login();
  expect([rose.has(SC10228), rose.has(SC10220)]).toEqual([false, false]);
  rose.openBattleLine();
  // Opening the battle connection by hand shows that the refusal is the server's, not just a
  // matter of the client not trying.
  expect(rose.last(SC10160).code).toBe(1286);
});

test('a battle cut off by the server going down counts for nobody', async () => {
  const rose = fightNeighbour();
  // A copy, since the battle would change the original.
  const before = { ...rose.player.assets };
  await server.records.save();
  // A new server on the same store stands for the restart. The running battle isn't carried over,
  // so she can search again at once.
  server = new GameServer(clock, undefined, store);
  const again = join('Rose');
  expect(again.player.assets).toMatchObject(before);
  expect(again.has(SC10228)).toBe(false);
  again.search();
  expect(again.last(SC10250).code).toBe(1011);
});

/**
 * Tables of `test.each` further down read this while the module loads, so it has to stand above
 * them. The tests above it use it when they run, which is later.
 */
const COOP = MatchType.BATTLE_TYPE_COORDINATION;

/** Unlocks whatever needs trophies. */
function raise(fighter: Fighter, trophies: number): void {
  // Sets the current score and the highest one together, so that it doesn't matter which of them a
  // feature looks at.
  Object.assign(fighter.player.assets, { score: trophies, max_score: trophies });
}

test('in co-op, rounds that the plants are too weak for do not count, whoever claims that all monsters die', () => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const fighters = [join('Rose'), join('Basil')] as const;
  for (const fighter of fighters) {
    raise(fighter, 1000);
    fighter.search(COOP);
  }
  const [rose] = fighters;
  play(clock, fighters, () => rose.has(SC10200));
  const side = sideOf(rose);
  // One plant on one side is enough for the first round and too weak for the next ones. With no
  // plants at all, as tested further up, not even that round counts.
  side.call(side.freeCells[0] ?? 0);
  expect(side.plants.size).toBe(1);
  play(clock, fighters, () => rose.has(SC10220));
  expect(rose.last(SC10220).roles[0]?.round).toBe(1);
});

test('co-op: shared lives, one entry each; a player who leaves is paid, and the server plays on in their place', () => {
  const fighters = [join('Rose'), join('Basil')] as const;
  const [rose, basil] = fighters;
  // With the score of a new account she is refused; with 100 it works.
  rose.search(COOP);
  expect(rose.last(SC10250).code).toBe(1016);
  for (const fighter of fighters) {
    raise(fighter, 100);
    fighter.guards = [];
    fighter.search(COOP);
  }
  const start = clock.now();
  play(clock, fighters, () => basil.has(SC10216));
  // Lives are one number for both partners: each side must show what the message said.
  expect(sideOf(rose).lives).toBe(basil.last(SC10216).hp);
  expect(sideOf(basil).lives).toBe(basil.last(SC10216).hp);
  // Both have lost it, so both paths are clear.
  for (const fighter of fighters) expect(sideOf(fighter).path.monsters.size).toBeLessThan(2);
  for (const fighter of fighters) fighter.guards = [1, 2];
  play(clock, fighters, () => clock.now() - start > 32_000);
  for (const fighter of fighters) fighter.guards = [];
  const gold = rose.player.assets.gold;
  rose.ask(new CS10206());
  // The battle continues without her: she can't end it, nor play in it.
  rose.ask(new CS10206());
  // The second request to leave must change nothing, and a call must not spend energy, although
  // her side is still in the battle.
  const { energy } = sideOf(rose);
  rose.ask(CS10203.of({ grid_id: sideOf(rose).freeCells[0] }));
  expect(sideOf(rose).energy).toBe(energy);
  expect(rose.last(SC10220).roles).toHaveLength(2);
  // She leaves after one round, which pays one card.
  expect([rose.player.assets.gold - gold, rose.player.assets.card]).toEqual([20, 1]);
  expect(basil.has(SC10220)).toBe(false);
  basil.guards = [1, 2];
  const { waves } = lobbyOf(server).seatOf(basil.player)?.room?.battle ?? {};
  const side = sideOf(basil);
  // A few plants, without which the claims of the guards would not be the only thing to look at in
  // the coming rounds.
  for (const grid_id of side.freeCells.slice(0, 3)) basil.ask(CS10203.of({ grid_id }));
  play(clock, fighters, () => waves?.round === 3);
  basil.guards = [];
  play(clock, fighters, () => basil.has(SC10220));
  // Each round pays one card more than the last.
  const { round = 0 } = basil.last(SC10220).roles[0] ?? {};
  // Three rounds would give 1 + 2 + 3 = 6, and the formula gives (3 × 4) / 2 = 6.
  expect(basil.player.assets.card).toBe((round * (round + 1)) / 2);
  expect([basil.player.assets.boss_medal, side.bosses > 0]).toEqual([side.bosses, true]);
  // Both began with five entries and have paid one, whether they stayed or left.
  expect([rose.player.assets.co_times, basil.player.assets.co_times]).toEqual([4, 4]);
  rose.game.send(new CS10900());
  expect(rose.last(SC10900).role[0]).toMatchObject({ id: basil.id, type: 2, round: 1 });
  raise(rose, 100);
  rose.player.assets.co_times = 0;
  rose.leaveResult();
  rose.search(COOP);
  expect(rose.last(SC10250).code).toBe(1298);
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
    rose.ask(new CS10206());
    expect(rose.last(SC10220).roles[0]?.is_win).toBe(1);
    const { gold, score, card, friend_value } = rose.player.assets;
    // Rose is named the winner, yet her gold and score are those she came with, and she gets no
    // cards. Otherwise two accounts could take turns at losing.
    expect([gold, score, card, friend_value]).toEqual([2000, 100, 0, 0]);
    expect(careerOf(rose.player)).toMatchObject({ owedChest: 0, streak: 0 });
    rose.game.send(new CS10610());
    expect(rose.last(SC10610).items).toEqual([]);
  },
);

test('in the arena, too, giving up at once counts as a defeat, but not as a victory', () => {
  const fighters = [join('Rose'), join('Basil')] as const;
  const [rose, basil] = fighters.map(({ player }) => runOf(player));
  for (const fighter of fighters) {
    raise(fighter, 600);
    const run = runOf(fighter.player);
    run.begin();
    // Takes the first offer each time until the deck is complete; a search needs a finished run.
    while (!run.isReady) run.pick(run.offers[0] ?? 0);
    fighter.search(MatchType.BATTLE_TYPE_COMPETITION);
  }
  play(clock, fighters, () => fighters[1].has(SC10200));
  fighters[1].ask(new CS10206());
  // Basil's defeat is entered, Rose's victory isn't. The runs were fetched before the battle and
  // are read here, after it.
  expect([rose?.wins, rose?.losses, basil?.wins, basil?.losses]).toEqual([0, 0, 0, 1]);
});

test('a co-op entry is returned after a battle cut off by the server going down', async () => {
  const rose = join('Rose');
  raise(rose, 100);
  rose.search(COOP);
  play(clock, [rose], () => rose.has(SC10200));
  expect(rose.player.assets.co_times).toBe(4);
  // Saved while the battle is on, when the store holds 4 entries. The fifth has to be given back
  // from there, as the new server knows nothing else.
  await server.records.save();
  server = new GameServer(clock, undefined, store);
  expect(join('Rose').player.assets.co_times).toBe(5);
});

/**
 * Every mode that can be searched for, and three adventures in addition. Built while the module
 * loads, because the test cases are made from it then.
 */
const modes = [...searched.values(), adventure(1), adventure(5), adventure(2, true)];

test.each(modes.map((mode) => [MatchType[mode.type], mode.level ?? '', mode] as const))(
  '%s %s can be fought to its end',
  (_, __, mode) => {
    const rose = join('Rose');
    raise(rose, 4000);
    // Against an opponent she guards her own path and leaves the other open, which makes her win.
    // With a partner or alone she guards both. Co-op ends when the shared lives are lost, so there
    // she guards nothing.
    rose.guards = mode.other === 'anybody' || mode.other === 'neighbour' ? [1] : [1, 2];
    if (kindOf(mode.type).form === 'coop') rose.guards = [];
    lobbyOf(server).search(rose.player, mode);
    play(clock, [rose], () => rose.has(SC10200), 5200);
    const state = rose.last(SC10200);
    expect(state.dung_id).toBeGreaterThan(0);
    expect(state.map_bid > 0).toBe(mode.map !== undefined);
    // Such a lesson waits for a merge, so she has to call two plants and put one on the other.
    if (mode.teachesMerge) {
      for (const grid_id of [7, 9]) rose.ask(CS10203.of({ grid_id }));
      rose.ask(CS10205.of({ grid_id: 7, tar_grid_id: 9 }));
    }
    play(clock, [rose], () => rose.has(SC10220));
    const { roles } = rose.last(SC10220);
    expect(roles).toHaveLength(mode.other === 'nobody' ? 1 : 2);
    expect(roles[0]?.is_win).toBe(1);
    if (kindOf(mode.type).form === 'dungeon') expect(roles[0]?.score).toBe(100);
  },
);

test('a union dungeon has the boss of its map, and a restarted client continues with its score', () => {
  const rose = join('Rose');
  const mode = searched.get(MatchType.BATTLE_TYPE_LIFE);
  if (mode) lobbyOf(server).search(rose.player, mode);
  // Monsters of type 2 are bosses here. The search covers all messages so far and gives undefined
  // until one has come.
  const bossOf = () =>
    rose
      .all(SC10212)
      .flatMap(({ mons }) => mons)
      .find(({ type }) => type === 2);
  play(clock, [rose], () => bossOf() !== undefined);
  expect(MonEData.PlantMonsterEData?.[bossOf()?.bid ?? 0]?.res_bid).toBe('2107');
  const { path } = sideOf(rose);
  expect(rose.has(SC10239)).toBe(false);
  rose.login();
  // The score is the damage done to her path, rounded down, and it is sent on her return without
  // being asked for.
  expect(rose.last(SC10239).score).toBe(Math.floor(path.damage));
  // The client can no longer report what it has done.
  rose.isHidden = true;
  // Seventy seconds without reports end the battle. The final score is a tenth of the damage,
  // rounded down.
  for (let i = 0; i < 70; i++) clock.advance(1000);
  expect(rose.last(SC10220).roles[0]?.score).toBe(Math.floor(path.damage / 10));
});

test.each([COOP, MatchType.BATTLE_TYPE_TUTORIAL_C1])(
  "partners' bosses are as strong as announced and appear among the other monsters, in mode %i",
  (type) => {
    const rose = join('Rose');
    raise(rose, 100);
    const mode = searched.get(type);
    if (mode) lobbyOf(server).search(rose.player, mode);
    play(clock, [rose], () => rose.has(SC10217) && rose.last(SC10217).round === 7);
    const come = rose.all(SC10212).flatMap(({ mons }) => mons);
    const announced = rose.all(SC10217).map(({ bid }) => bid);
    // The last boss announced, that of round 7, hasn't come yet, so it is left out. The others
    // must be found under the very same ids.
    expect(come.map(({ bid }) => bid)).toEqual(expect.arrayContaining(announced.slice(0, -1)));
    // All of them have type 1, the bosses included, unlike in the union dungeon.
    expect(new Set(come.map((monster) => monster.type))).toEqual(new Set([1]));
  },
);

test('a spell hits the same plants on all clients, even on one that has just returned', () => {
  const fighters = fightEachOther();
  const [rose, basil] = fighters;
  const { path, plants, freeCells } = sideOf(rose);
  for (const cell of freeCells.slice(0, 4)) {
    // Filled up before each call, so that the rising price can't prevent one.
    sideOf(rose).energy = 1000;
    rose.ask(CS10203.of({ grid_id: cell }));
  }
  const [any] = path.monsters.values();
  if (!any) throw new Error('Nobody has come');
  // A boss of a known kind, put on the path under a number far above those in use, so that its
  // spell can be told from others. Basil reconnects afterwards and so learns of it through the
  // state alone.
  path.add({ ...any, kind: cast.bosses[1] ?? any.kind, tid: 1_900_000 });
  state(basil);
  play(clock, fighters, () => rose.has(SC10223), 10_000);
  const { user_tid, tars } = rose.last(SC10223);
  // The server has to choose the targets and send them: clients that chose for themselves would
  // hit different plants.
  expect(basil.last(SC10223)).toEqual(rose.last(SC10223));
  expect(user_tid).toBe(1_900_000);
  const known = [...plants.values()].map(({ tid }) => ({ tid, grid_id: 0, realm: 1 }));
  expect(known).toEqual(expect.arrayContaining(tars));
  expect(new Set(tars.map(({ tid }) => tid)).size).toBe(3);
});

test('the halves of a monster continue from where it was', () => {
  const rose = join('Rose');
  rose.guards = [];
  lobbyOf(server).search(rose.player, adventure(2));
  play(clock, [rose], () => rose.has(SC10212));
  const { path } = sideOf(rose);
  const kind = cast.kinds.find(({ splits }) => splits);
  const [any] = path.monsters.values();
  if (!kind || !any) throw new Error('There are no such monsters');
  for (const way of [0, 1]) {
    // A copy of a walking monster with a kind that splits, once on each of the two ways. Each time
    // two halves must come, both on the way of the monster that died.
    const { tid } = path.add({ ...any, kind, tid: 1_900_000 + way, path: way });
    const before = rose.all(SC10212).length;
    rose.ask(CS10208.of({ mons: [{ realm: 1, tid, grid_id: 10_000 }] }));
    const halves = rose.all(SC10212).slice(before);
    expect(halves.flatMap(({ mons }) => mons.map(({ path_id }) => path_id))).toEqual([way, way]);
  }
});

test('adventure levels open one after the other, with trophies', () => {
  const rose = join('Rose');
  const answerTo = (index: number) => {
    rose.game.send(CS15801.of({ index }));
    return rose.last(SC15801).code;
  };
  expect(answerTo(1)).toBe(1016);
  raise(rose, 120);
  // There are 40 levels, so 0 and 41 don't exist and get the same code. Level 2 exists, but level
  // 1 hasn't been won; level 40 is refused for a reason of its own.
  expect([0, 41, 2, 40].map(answerTo)).toEqual([1366, 1366, 1370, 1368]);
  expect(answerTo(1)).toBe(1011);
  expect(answerTo(1)).toBe(1284);
  expect(rose.last(SC10200)).toMatchObject({ type: 10, risk_id: 1 });
  const { gold } = rose.player.assets;
  play(clock, [rose], () => rose.has(SC10220));
  expect([rose.last(SC15803).index, rose.player.assets.gold - gold]).toEqual([1, 40]);
  rose.leaveResult();
  // Winning level 1 opens the next level and not the one after it.
  expect([answerTo(3), answerTo(2)]).toEqual([1370, 1011]);
});

test('a feature decides who may fight its battles, what they cost, and which plants are used', () => {
  const { BATTLE_TYPE_MIRROR_IMAGE: type } = MatchType;
  // The three parts are asked at different times: `faultOf` before anything happens, `begin` when
  // the battle starts, and `deck` for the plants to play with.
  const fight: Fight = {
    faultOf: ({ assets }) => (assets.diamond < 10 ? Code.TOO_FEW_DIAMONDS : undefined),
    begin: (player) => pay(player, { diamond: 10 }),
    deck: () => [{ bid: plantId(7, 3), evolved: 1 }],
  };
  // This server has the usual features and the one made up here. Fighters have to join after this
  // line.
  server = new GameServer(clock, [...features, { fights: { [type]: fight } }]);
  const rose = join('Rose');
  rose.player.assets.diamond = 15;
  rose.search(type);
  play(clock, [rose], () => rose.has(SC10200));
  // The deck holds one plant, and both roles show it, so it applies to the opponent as well.
  const cards = rose.last(SC10200).roles.map(({ base_plants }) => base_plants);
  expect(cards.flat()).toMatchObject(
    [plantId(7, 3), plantId(7, 3)].map((bid) => ({ bid, evo: 1 })),
  );
  expect(rose.player.assets.diamond).toBe(5);
  rose.ask(new CS10206());
  // 15 diamonds less the price of 10 leave 5, too few for a second battle.
  rose.search(type);
  expect(rose.last(SC10250).code).toBe(Code.TOO_FEW_DIAMONDS);
});

test('a player who spends the price before the battle begins is told so; the other one keeps waiting, and pays once', () => {
  const { BATTLE_TYPE_MIRROR_IMAGE: type } = MatchType;
  const fight: Fight = {
    faultOf: ({ assets }) => (assets.diamond < 10 ? Code.TOO_FEW_DIAMONDS : undefined),
    begin: (player) => pay(player, { diamond: 10 }),
  };
  server = new GameServer(clock, [...features, { fights: { [type]: fight } }]);
  const [rose, basil] = [join('Rose'), join('Basil')];
  for (const { player } of [rose, basil]) player.assets.diamond = 15;
  rose.search(type);
  play(clock, [rose], () => rose.has(SC10160));
  // She could pay when she searched and can't any more. The price must be checked again when Basil
  // arrives, before anybody is charged.
  rose.player.assets.diamond = 9;
  basil.search(type);
  expect([rose.last(SC10250).code, basil.last(SC10250).code]).toEqual([
    Code.TOO_FEW_DIAMONDS,
    Code.DONE,
  ]);
  expect([rose.has(SC10200), basil.has(SC10200)]).toEqual([false, false]);
  // Basil goes on waiting and gets a battle without her. His 15 diamonds become 5, so the failed
  // attempt cost him nothing.
  play(clock, [rose, basil], () => basil.has(SC10200));
  expect([rose.player.assets.diamond, basil.player.assets.diamond]).toEqual([9, 5]);
  expect(rose.has(SC10200)).toBe(false);

  // A friend who was waiting for that player is told that there will be no battle.
  const ivy = join('Ivy');
  ivy.player.assets.diamond = 15;
  lobbyOf(server).search(rose.player, friendly, { friend: ivy.player, fight });
  lobbyOf(server).search(ivy.player, friendly, { friend: rose.player, fight });
  expect([rose.last(SC10250).code, ivy.last(SC10250).code]).toEqual([
    Code.TOO_FEW_DIAMONDS,
    Code.INVITATION_GONE,
  ]);
  // Ivy isn't left waiting for a friend who can't play, and she keeps all her diamonds.
  expect([ivy.has(SC10200), ivy.player.assets.diamond]).toEqual([false, 15]);
});

test('friends meet only each other, even on a slow connection, or are told that they do not', () => {
  const [rose, basil, ivy] = [join('Rose'), join('Basil'), join('Ivy')];
  const lobby = lobbyOf(server);
  lobby.search(rose.player, friendly, { friend: basil.player });
  lobby.search(ivy.player, friendly, { friend: rose.player });
  const start = clock.now();
  // Ivy wants Rose, but Rose has asked for Basil. More than ten seconds must bring neither a
  // battle between these two nor a neighbour in Basil's place.
  play(clock, [rose, ivy], () => clock.now() - start > 10_000);
  expect(rose.has(SC10200)).toBe(false);
  lobby.search(basil.player, friendly, { friend: rose.player });
  // No time passes after Basil's search: the pair is complete and begins at once. Ivy, who is left
  // over, is told later that nothing comes of hers.
  expect(rose.last(SC10200).roles.map(({ role_id }) => role_id)).toEqual([rose.id, basil.id]);
  play(clock, [rose, basil, ivy], () => ivy.has(SC10250), 15_000);
  expect([ivy.last(SC10250).code, ivy.has(SC10200)]).toEqual([Code.INVITATION_GONE, false]);
});

test('a friend whose client never gets to the battle can start another one', () => {
  const [rose, basil] = [join('Rose'), join('Basil')];
  const lobby = lobbyOf(server);
  // Basil's client searches but doesn't open its battle connection, so the battle can't begin.
  vi.spyOn(basil, 'openBattleLine').mockImplementation(() => {});
  lobby.search(basil.player, friendly, { friend: rose.player });
  lobby.search(rose.player, friendly, { friend: basil.player });
  play(clock, [rose, basil], () => rose.has(SC10250), 25_000);
  // Rose has been told by now. Basil must be free again, too, or his lost attempt would block
  // every later search.
  expect(lobby.faultOf(basil.player)).toBeUndefined();
});
