/*
 * Checks the 200 neighbours that a new server provides as opponents: their names, their progress
 * over days, when they are online and how they join a friend. Each test builds its own GameServer
 * on a ServerClock, so hours and days pass by advancing that clock. Progress shows by reading the
 * same players before and after.
 */
import { expect, test, vi } from 'vitest';
import { plantNumber } from '../../../assets/data/plants';
import { lobbyOf } from '../../../server/battle/Lobby';
import { friendly } from '../../../server/battle/modes';
import { isHere, neighboursOf } from '../../../server/battle/neighbours';
import { Code } from '../../../server/Code';
import { GameServer } from '../../../server/GameServer';
import { deckOf } from '../../../server/garden';
import { CS10311, SC10200, SC10311 } from '../../../src/proto/ProtoMessages';
import { ServerClock } from '../../game/ServerClock';
import { Fighter, play } from '../Fighter';

const DAY_MS = 86_400_000;

test('neighbours are players like any other, and progress with the plants they like', () => {
  const clock = new ServerClock();
  const server = new GameServer(clock);
  const meetNeighbour = () => {
    const rose = new Fighter(server, clock, 'Rose');
    rose.search();
    play(clock, [rose], () => rose.has(SC10200));
    return rose;
  };
  const rose = meetNeighbour();
  const neighbours = neighboursOf(server);
  expect(neighbours).toHaveLength(200);
  for (const { name, sex } of neighbours) {
    rose.game.send(CS10311.of({ name, sex }));
    // Nothing else is wrong with the name.
    expect([name, rose.last(SC10311).code]).toEqual([name, Code.NAME_TAKEN]);
    // The names that the client suggests to new players stay free.
    expect(name).toMatch(/[ \d]/);
  }
  const plants = () => neighbours.map((each) => deckOf(each).map(({ bid }) => plantNumber(bid)));
  const trophies = () => neighbours.reduce((sum, { assets }) => sum + assets.score, 0);
  const before = { plants: plants(), trophies: trophies() };
  clock.advance(3 * DAY_MS);
  meetNeighbour();
  expect(trophies()).toBeGreaterThan(before.trophies);
  // Decks are compared by plant number, so a plant that has only risen in level counts as kept. Of
  // 200 decks with 5 plants, more than 900 of the 1000 places must hold a plant that the same
  // neighbour had before.
  const kept = plants().flatMap((deck, i) =>
    deck.filter((each) => before.plants[i]?.includes(each)),
  );
  expect(kept.length).toBeGreaterThan(0.9 * 5 * 200);
});

test('neighbours find names even if all the usual ones are taken', () => {
  // With a constant 0.5 each draw gives the same result, so a search for a free name that merely
  // drew again would not end. The spy is removed before the check.
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const neighbours = neighboursOf(new GameServer(new ServerClock()));
  random.mockRestore();
  expect(new Set(neighbours.map(({ name }) => name)).size).toBe(200);
});

test('some neighbours are online at any time, and others later', () => {
  const clock = new ServerClock();
  const neighbours = neighboursOf(new GameServer(clock));
  const here = Array.from({ length: 24 }, () => {
    clock.advance(3_600_000);
    return neighbours.filter(isHere);
  });
  // Between 31 and 49 neighbours may be online in each of the sampled hours, about a fifth of
  // them; over the 24 samples, all 200 have to appear at least once.
  for (const some of here) expect(Math.abs(some.length - 40)).toBeLessThan(10);
  expect(new Set(here.flat()).size).toBe(200);
});

test('a neighbour who is a friend joins at once', () => {
  const clock = new ServerClock();
  const server = new GameServer(clock);
  const rose = new Fighter(server, clock, 'Rose');
  const friend = neighboursOf(server)[150];
  lobbyOf(server).search(rose.player, friendly, { friend });
  // The clock has not moved since the search, so the battle must have begun within that call.
  expect(rose.last(SC10200).roles.map(({ role_id }) => role_id)).toEqual([rose.id, friend?.id]);
});
