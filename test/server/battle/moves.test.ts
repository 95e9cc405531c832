/*
 * Plays battles on a test server and checks what both players are told after moves, help, spells
 * and mines. A fighter sends a request and finds the answers in its inbox, while sideOf reaches
 * the server's own state, so that a test can set up a position directly instead of waiting for
 * chance. Time passes by play, which runs the shared clock until a condition holds.
 */
import { expect, test } from 'vitest';
import { cast } from '../../../assets/data/monsters';
import { plantId } from '../../../assets/data/plants';
import type { Side } from '../../../server/battle/Side';
import { setDeck } from '../../../server/garden';
import { SkillSpecialId } from '../../../src/dataEnum/FightSkillEnum';
import {
  CS10203,
  CS10204,
  CS10205,
  CS10209,
  type Message,
  SC10200,
  SC10208,
  SC10211,
  SC10215,
  SC10218,
  SC10223,
  SC10230,
} from '../../../src/proto/ProtoMessages';
import { HELP_AFTER } from '../../../src/rules/tempo';
import { play } from '../Fighter';
import { clock, fightEachOther, fightNeighbour, ids, join, sideOf, state } from './battleServer';

test('calls, merges and card levels are recorded and paid for', () => {
  const rose = fightNeighbour();
  const side = sideOf(rose);
  // The plants to come are announced at the start, and calls and merges take them in this order:
  // the first two tids go to the two calls, the third to the merged plant.
  const [first, second, third] = rose.last(SC10200).roles[0]?.random_plants ?? [];
  rose.ask(CS10203.of({ grid_id: 7 }));
  expect(rose.last(SC10211).plants[0]).toMatchObject({ tid: first?.tid, grid_id: 7, lev: 1 });
  rose.ask(CS10203.of({ grid_id: 3 }));
  expect(rose.last(SC10215)).toMatchObject({ sp: 90, call_time: 2 });
  const plant = side.plants.get(7);
  // The second call may bring another kind of plant, which would not match. A copy of the plant on
  // cell 7 makes a pair, but keeps the second tid, by which its removal is recognised below.
  if (plant) side.plants.set(3, { ...plant, cell: 3, tid: second?.tid ?? 0 });
  rose.ask(CS10205.of({ grid_id: 7, tar_grid_id: 3 }));
  expect(rose.last(SC10211).plants[0]).toMatchObject({ tid: third?.tid, grid_id: 3, lev: 2 });
  expect(rose.last(SC10208).mons[0]?.tid).toEqual([first?.tid, second?.tid]);
  const [card] = side.cards;
  rose.ask(CS10204.of({ plant_bid: card?.bid }));
  expect([card?.lev, side.energy]).toEqual([2, 90]);
  side.energy = side.callPrice;
  rose.ask(CS10203.of({ grid_id: 7 }));
  expect([side.plants.has(7), side.energy]).toEqual([true, 0]);
});

test('players without a move for a few seconds get a twin of one of their plants', () => {
  const [rose, basil] = fightEachOther();
  const side = sideOf(rose);
  // Fills the cells so that no two plants match: the level rises by one each time all cards have
  // been used. With five cards, index 7 gets card 2 at level 1 + 1 = 2, while index 2 has the same
  // card at level 1.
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
  for (const card of side.cards) card.lev = 5;
  // On a free cell or, if all are taken, in place of the weakest.
  for (const [taken, then] of [
    [side.cells.slice(0, 4), 5],
    [side.cells, side.cells.length],
  ] as const) {
    sow(taken);
    // Half a second before the help is due nothing has changed; the next second takes the clock
    // past HELP_AFTER, and the twin is there.
    wait(HELP_AFTER - 500);
    expect([side.canMove, side.plants.size]).toEqual([false, taken.length]);
    wait(1000);
    expect([side.canMerge, side.plants.size]).toEqual([true, then]);
    for (const fighter of [rose, basil]) {
      const { tars, skill_bid } = fighter.last(SC10223);
      // The message names the two plants by tid only. Looking them up among the side's plants also
      // shows that the twin really stands there.
      const [model, twin] = tars.map(({ tid }) =>
        [...side.plants.values()].find((plant) => plant.tid === tid),
      );
      expect(skill_bid).toBe(SkillSpecialId.SKILL_TWINS);
      expect([twin?.card, twin?.lev]).toEqual([model?.card, model?.lev]);
    }
    // The twin makes a merge possible, so the player has a move again and no second twin may
    // follow.
    wait(HELP_AFTER + 500);
    expect(side.plants.size).toBe(then);
  }
});

test('a combo of merges ends by itself half a minute after the last one', () => {
  const rose = fightNeighbour();
  const side = sideOf(rose);
  const [card] = side.cards;
  if (!card) throw new Error('The deck is empty');
  const told = () => rose.all(SC10230).findLast(({ realm }) => realm === side.realm)?.combo;
  const merge = () => {
    // New plants replace whatever an earlier merge left on cell 2, so each round starts from two
    // equal ones.
    for (const cell of [1, 2]) side.sow(cell, card, 1);
    side.drop(1, 2);
    return told();
  };
  expect([merge(), merge()]).toEqual([1, 2]);
  const start = clock.now();
  play(clock, [rose], () => clock.now() - start > 29_000);
  // After 29 seconds the combo is still alive, so it goes on to 3 and its half minute begins anew.
  // That is why it ends no earlier than 59 seconds after start: 29 + 30.
  expect(merge()).toBe(3);
  play(clock, [rose], () => told() === 0);
  expect(clock.now() - start).toBeGreaterThanOrEqual(59_000);
  expect(merge()).toBe(1);
});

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
  // The next plant in the queue counts, too: a refused call that used it up would change what the
  // player gets later.
  const books = () => [side.energy, side.calls, side.plants.size, side.queue.entries[0]?.tid];
  const before = books();
  rose.inbox.length = 0;
  rose.ask(request);
  expect(ids(rose.inbox)).toEqual(answer);
  expect(books()).toEqual(before);
});

test('a mine that has gone off for the leader is gone for the other player, too', () => {
  const spud = plantId(16);
  const deck = [spud, ...[1, 2, 3, 4].map((number) => plantId(number))];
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
  rose.ask(CS10209.of({ tid }));
  expect(basil.last(SC10208).mons).toContainEqual({ realm: 1, tid });
});

test('a spell hits the same plants on all clients, even on one that has just returned', () => {
  const fighters = fightEachOther();
  const [rose, basil] = fighters;
  const { path, plants, freeCells } = sideOf(rose);
  for (const cell of freeCells.slice(0, 4)) {
    sideOf(rose).energy = 1000;
    rose.ask(CS10203.of({ grid_id: cell }));
  }
  const [any] = path.monsters.values();
  if (!any) throw new Error('Nobody has come');
  // A boss is put on the path as a copy of a monster already there, with a tid of its own by which
  // the sender of the spell is recognised.
  path.add({ ...any, kind: cast.bosses[1] ?? any.kind, tid: 1_900_000 });
  state(basil);
  play(clock, fighters, () => rose.has(SC10223), 10_000);
  const { user_tid, tars } = rose.last(SC10223);
  expect(basil.last(SC10223)).toEqual(rose.last(SC10223));
  expect(user_tid).toBe(1_900_000);
  const known = [...plants.values()].map(({ tid }) => ({ tid, grid_id: 0, realm: 1 }));
  // The targets may come only from Rose's own plants, and the three of them must differ.
  expect(known).toEqual(expect.arrayContaining(tars));
  expect(new Set(tars.map(({ tid }) => tid)).size).toBe(3);
});
