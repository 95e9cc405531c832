import { beforeEach, expect, test, vi } from 'vitest';
import { GameServer } from '../../server/GameServer';
import { SC10200, SC10220, SC10250, SC16402 } from '../../src/proto/ProtoMessages';
import { ServerClock } from '../game/ServerClock';
import { Fighter, play } from './Fighter';

let clock: ServerClock;
let server: GameServer;
beforeEach(() => {
  vi.stubEnv('BATTLES', '1');
  clock = new ServerClock();
  server = new GameServer(clock);
});

test('a versus battle against a neighbour, from the search to the chest', () => {
  const rose = new Fighter(server, clock, 'Rose');
  rose.guards = [1];
  const { gold, score } = rose.player.assets;
  rose.search();
  expect(rose.last(SC10250).code).toBe(1011);
  play(clock, [rose], () => rose.has(SC10200), 5200);
  const { roles } = rose.last(SC10200);
  expect(roles.map(({ hp, sp, base_plants }) => [hp, sp, base_plants.length])).toEqual([
    [3, 100, 5],
    [3, 100, 5],
  ]);
  play(clock, [rose], () => rose.has(SC10220));
  expect(rose.last(SC10220).roles[0]).toMatchObject({ role_id: rose.id, is_win: 1, score: 80 });
  expect(rose.player.assets).toMatchObject({ score: score + 30, win: 1 });
  expect(rose.player.assets.gold).toBeGreaterThan(gold);
  rose.leaveResult();
  play(clock, [rose], () => rose.has(SC16402), 1000);
});
