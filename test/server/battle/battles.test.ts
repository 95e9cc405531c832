/*
 * Plays whole battles on an in-memory server under a test-controlled clock, then checks both the
 * messages a client got and what the player owns afterwards. A battle starts from a fighter's
 * search or straight from the lobby, and `play` runs it until a condition holds. `clock` and
 * `server` are replaced before each test, so they must be read inside a test, not while the module
 * loads. `sideOf` needs a running battle, so sides are fetched early and kept for checks after the
 * end.
 */
import { expect, test } from 'vitest';
import { MonEData } from '../../../assets/data/MonEData';
import { plantsOf } from '../../../assets/data/plants';
import { lobbyOf } from '../../../server/battle/Lobby';
import { adventure, searched } from '../../../server/battle/modes';
import { deckOfStrength } from '../../../server/battle/neighbours';
import { Code } from '../../../server/Code';
import { MatchType } from '../../../src/proto/codes';
import {
  CS10203,
  CS10205,
  CS10206,
  CS10900,
  SC10200,
  SC10212,
  SC10216,
  SC10220,
  SC10239,
  SC10250,
  SC10900,
  SC16402,
} from '../../../src/proto/ProtoMessages';
import { kindOf } from '../../../src/rules/battleKinds';
import { play } from '../Fighter';
import { COOP, clock, fightNeighbour, join, raise, server, sideOf } from './battleServer';

/**
 * Built at load time because `test.each` needs its cases before any test runs, so it may hold mode
 * definitions but nothing from a server.
 */
const modes = [...searched.values(), adventure(1), adventure(5), adventure(2, true)];

test('a versus battle against a neighbour, from the search to the chest', () => {
  const rose = join('Rose');
  rose.guards = [1];
  const { gold, score } = rose.player.assets;
  rose.search();
  expect(rose.last(SC10250).code).toBe(Code.DONE);
  play(clock, [rose], () => rose.has(SC10200), 5200);
  const { roles } = rose.last(SC10200);
  expect(roles.map(({ hp, sp, base_plants }) => [hp, sp, base_plants.length])).toEqual([
    [3, 100, 5],
    [3, 100, 5],
  ]);
  const side = sideOf(rose);
  play(clock, [rose], () => rose.has(SC10220));
  expect(rose.last(SC10220).roles[0]).toMatchObject({ role_id: rose.id, is_win: 1, score: 80 });
  expect(side.bosses).toBeGreaterThan(0);
  // Renamed so that it matches the asset of that name: one medal for each boss counted on her
  // side.
  const { bosses: boss_medal } = side;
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
  // Twenty decks are joined into one list, so a single uncommon plant in any of them fails the
  // test and shows up in the output.
  const owned = Array.from({ length: 20 }, () => deckOfStrength(0.4)).flat();
  expect(owned.filter(({ bid }) => !plantsOf(1).includes(bid))).toEqual([]);
});

test('co-op: shared lives, one entry each; a player who leaves is paid, and the server plays on in their place', () => {
  const fighters = [join('Rose'), join('Basil')] as const;
  const [rose, basil] = fighters;
  rose.search(COOP);
  // Without enough trophies the search is refused. Rose still ends with as many entries as Basil
  // below, so the refusal cost her none.
  expect(rose.last(SC10250).code).toBe(Code.NOT_OPEN);
  for (const fighter of fighters) {
    raise(fighter, 100);
    // Without guards a life is soon lost, which is what the wait for SC10216 needs.
    fighter.guards = [];
    fighter.search(COOP);
  }
  const start = clock.now();
  play(clock, fighters, () => basil.has(SC10216));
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
  // Unchanged energy afterwards shows that her request to plant was ignored.
  const { energy } = sideOf(rose);
  rose.ask(CS10203.of({ grid_id: sideOf(rose).freeCells[0] }));
  expect(sideOf(rose).energy).toBe(energy);
  expect(rose.last(SC10220).roles).toHaveLength(2);
  expect([rose.player.assets.gold - gold, rose.player.assets.card]).toEqual([20, 1]);
  expect(basil.has(SC10220)).toBe(false);
  basil.guards = [1, 2];
  // `waves` is kept by reference, so the condition below sees the round change. Without a battle
  // it would be undefined and never reach 3.
  const { waves } = lobbyOf(server).seatOf(basil.player)?.room?.battle ?? {};
  const side = sideOf(basil);
  for (const grid_id of side.freeCells.slice(0, 3)) basil.ask(CS10203.of({ grid_id }));
  play(clock, fighters, () => waves?.round === 3);
  basil.guards = [];
  play(clock, fighters, () => basil.has(SC10220));
  // Each round pays one card more than the last.
  const { round = 0 } = basil.last(SC10220).roles[0] ?? {};
  // If the result says round 3, the cards are 1 + 2 + 3 = 6, which is 3 * 4 / 2.
  expect(basil.player.assets.card).toBe((round * (round + 1)) / 2);
  // The second value guards against a battle without bosses, where 0 medals for 0 bosses would
  // prove nothing.
  expect([basil.player.assets.boss_medal, side.bosses > 0]).toEqual([side.bosses, true]);
  expect([rose.player.assets.co_times, basil.player.assets.co_times]).toEqual([4, 4]);
  rose.game.send(new CS10900());
  expect(rose.last(SC10900).role[0]).toMatchObject({ id: basil.id, type: 2, round: 1 });
  // Trophies are set again so that only the missing entry can refuse the next search.
  raise(rose, 100);
  rose.player.assets.co_times = 0;
  rose.leaveResult();
  rose.search(COOP);
  expect(rose.last(SC10250).code).toBe(Code.NO_COOP_ENTRY);
});

test.each(modes.map((mode) => [MatchType[mode.type], mode.level ?? '', mode] as const))(
  '%s %s can be fought to its end',
  (_, __, mode) => {
    const rose = join('Rose');
    raise(rose, 4000);
    rose.guards = mode.other === 'anybody' || mode.other === 'neighbour' ? [1] : [1, 2];
    // Must follow the line above, which it overrides. Co-op ends when the shared lives are gone,
    // and the result still has to count as a win.
    if (kindOf(mode.type).form === 'coop') rose.guards = [];
    lobbyOf(server).search(rose.player, mode);
    play(clock, [rose], () => rose.has(SC10200), 5200);
    const state = rose.last(SC10200);
    expect(state.dung_id).toBeGreaterThan(0);
    expect(state.map_bid > 0).toBe(mode.map !== undefined);
    if (mode.isLesson) {
      for (const grid_id of [7, 9]) rose.ask(CS10203.of({ grid_id }));
      // This request names both cells, so both have to be planted first.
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
  // Looks through every SC10212 so far, since the boss may not be in the latest one.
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
  expect(rose.last(SC10239).score).toBe(Math.floor(path.damage));
  // The client can no longer report what it has done.
  rose.isHidden = true;
  for (let i = 0; i < 70; i++) clock.advance(1000);
  // The result counts a tenth of the damage, the score on login all of it: 1234.5 damage would
  // give 123 here and 1234 there.
  expect(rose.last(SC10220).roles[0]?.score).toBe(Math.floor(path.damage / 10));
});
