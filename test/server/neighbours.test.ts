/*
 * Checks the 200 players without an account that the server holds once somebody has searched for
 * an opponent. A fighter asks for each of their names and must be refused. Then their decks and
 * trophies are compared before and after three days on a clock that the test moves by hand, with a
 * second search between the advance and the comparison.
 */
import { expect, test } from 'vitest';
import { plantNumber } from '../../assets/data/plants';
import { GameServer } from '../../server/GameServer';
import { deckOf } from '../../server/garden';
import { CS10311, SC10200, SC10311 } from '../../src/proto/ProtoMessages';
import { ServerClock } from '../game/ServerClock';
import { Fighter, play } from './Fighter';

const DAY_MS = 86_400_000;

test('neighbours are players like others, and get on with the plants that they like', () => {
  const clock = new ServerClock();
  const server = new GameServer(clock);
  const meetNeighbour = () => {
    const rose = new Fighter(server, clock, 'Rose');
    rose.search();
    play(clock, [rose], () => rose.has(SC10200));
    return rose;
  };
  const rose = meetNeighbour();
  const neighbours = [...server.accounts.players()].filter(({ account }) => account === '');
  expect(neighbours).toHaveLength(200);
  for (const { name, sex } of neighbours) {
    rose.game.send(CS10311.of({ name, sex }));
    // Nothing else is wrong with the name.
    expect([name, rose.last(SC10311).code]).toEqual([name, 1112]);
    // What the client offers to newcomers is free.
    expect(name).toMatch(/[ \d]/);
  }
  const plants = () => neighbours.map((each) => deckOf(each).map(({ bid }) => plantNumber(bid)));
  const trophies = () => neighbours.reduce((sum, { assets }) => sum + assets.score, 0);
  const before = { plants: plants(), trophies: trophies() };
  clock.advance(3 * DAY_MS);
  meetNeighbour();
  expect(trophies()).toBeGreaterThan(before.trophies);
  // Compares deck by deck: a plant that moved to another neighbour's deck does not count as kept.
  const kept = plants().flatMap((deck, i) =>
    deck.filter((each) => before.plants[i]?.includes(each)),
  );
  // Five plants in each of 200 decks make 1000, so more than 900 must stay.
  expect(kept.length).toBeGreaterThan(0.9 * 5 * 200);
});
