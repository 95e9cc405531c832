/*
 * Checks which monsters come, when, how strong they are and what becomes of them. Some tests work
 * on Waves alone, where each take moves time on and returns the monsters that came due, so the
 * order of these calls matters. Others fetch the battle from the lobby and push it on with run,
 * 100 ms at a time and without any client, or let a fighter play where reports and messages
 * matter. Several loops note values just before a round changes, because the new boss swallows
 * what is on the path.
 */
import { expect, test } from 'vitest';
import { cast } from '../../../assets/data/monsters';
import { lobbyOf } from '../../../server/battle/Lobby';
import { adventure, searched } from '../../../server/battle/modes';
import type { Side } from '../../../server/battle/Side';
import { Waves } from '../../../server/battle/Waves';
import { UnitType } from '../../../src/dataEnum/scriptArguments';
import { MatchType } from '../../../src/proto/codes';
import { CS10208, SC10212, SC10217, SC10220 } from '../../../src/proto/ProtoMessages';
import { versusPlan } from '../../../src/rules/waves';
import { play } from '../Fighter';
import { COOP, clock, fightNeighbour, join, raise, server, sideOf } from './battleServer';

test("only an adventure's first monsters get stronger with the player's plants", () => {
  const [weak, strong] = [1, 4].map((lev) => {
    const waves = new Waves(adventure(1).plan([{ quality: 1, lev }]), () => 0);
    // The second call continues after the first: one value is from the first 2 seconds, the other
    // from up to second 72. Only the early one may depend on the level of the plants.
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
  // An extra monster needs fewer than crowd on the path and at least gap since the last one. One
  // more monster or one millisecond less gives none, and neither does a clear path once the rounds
  // for stragglers are over.
  const straggler = waves.straggler(crowd - 1, gap);
  expect(straggler?.hp).toBeLessThan(first?.hp ?? 0);
  expect(straggler?.energy).toBeLessThan(first?.energy ?? 0);
  expect(waves.straggler(crowd, gap)).toBeUndefined();
  expect(waves.straggler(0, gap - 1)).toBeUndefined();
  waves.take((stragglers?.rounds ?? 0) * round);
  expect(waves.straggler(0, gap)).toBeUndefined();
});

test('players who clear the path of an adventure quickly meet the same monsters in less time', () => {
  // Hides the imported play within this test. It runs the waves to their end while claiming a
  // constant number of walking monsters: 0 for a clear path, 9 for a crowded one.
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
  expect(quick.monsters).toBe(slow.monsters);
  expect(quick.time).toBeLessThan(slow.time / 2);
});

test('a boss leaves the energy of the monsters it has swallowed', () => {
  const { battle } = lobbyOf(server).seatOf(fightNeighbour().player)?.room ?? {};
  const [side] = battle?.sides ?? [];
  let [energy, walking] = [0, 0];
  while (side && battle?.waves.round === 1) {
    // Read before each step, so that after the loop both values are from the last moment before
    // round 2 and its boss.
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
  // The waves count as over as soon as the boss is out, yet later calls must still bring monsters.
  expect([boss?.isBoss, waves?.isOver]).toEqual([true, true]);
  expect(waves?.take(10_000)).not.toEqual([]);
});

/** The tutorial's second battle. `merge` acts as if its player had merged two plants. */
function beginLesson() {
  const rose = join('Rose');
  const mode = searched.get(MatchType.BATTLE_TYPE_TUTORIAL_A2);
  if (mode) lobbyOf(server).search(rose.player, mode);
  play(clock, [rose], () => rose.has(SC10217));
  const { battle } = lobbyOf(server).seatOf(rose.player)?.room ?? {};
  const merge = () => {
    const [card] = sideOf(rose).cards;
    if (card) sideOf(rose).sow(7, card, 2);
  };
  return { rose, battle, merge };
}

test("a lesson ends with the player's own last monster", () => {
  const { rose, battle, merge } = beginLesson();
  // Nothing is said about realm 2, the neighbour's, so monsters are left there when the player's
  // own path is empty.
  rose.mutes = [2];
  merge();
  play(clock, [rose], () => rose.has(SC10220));
  expect(battle?.sides.map(({ path }) => path.monsters.size > 0)).toEqual([false, true]);
});

test("a lesson's boss comes when its countdown ends, however late the player merges", () => {
  const { rose, battle, merge } = beginLesson();
  // The countdown is a point in time in whole seconds, so the clock's time has to be taken off to
  // get what is left.
  const left = () => rose.last(SC10217).countdown - Math.floor(clock.now() / 1000);
  // Without a merge, the countdown must not run out. The wait should therefore end by the battle
  // passing 90 seconds.
  play(clock, [rose], () => left() <= 0 || (battle?.time ?? 0) > 90_000);
  // Enough to read what merging does.
  expect(left()).toBeGreaterThan(3);
  merge();
  play(clock, [rose], () => battle?.waves.round === 2);
  expect(left()).toBe(0);
});

test('a boss also swallows the boss of the previous round', () => {
  const { battle } = lobbyOf(server).seatOf(fightNeighbour().player)?.room ?? {};
  const bossesOf = ({ path }: Side) =>
    [...path.monsters.values()].filter(({ kind }) => kind.type === UnitType.BOSS);
  for (const round of [2, 3]) {
    while (battle && battle.waves.round < round) battle.run(100);
    // One boss on each side in round 2 and still one in round 3: the new one has taken the place
    // of the old.
    expect(battle?.sides.map((side) => bossesOf(side).length)).toEqual([1, 1]);
  }
});

test('gardens that hold every boss and kill the rest still lose within ten minutes', () => {
  const { battle } = lobbyOf(server).seatOf(fightNeighbour().player)?.room ?? {};
  while (battle && !battle.isOver && battle.time < 600_000) {
    battle.run(100);
    for (const { path } of battle.sides) {
      for (const monster of path.monsters.values()) {
        // Renewing born in every step keeps the boss from getting anywhere, as if the plants held
        // it for good.
        if (monster.kind.type === UnitType.BOSS) Object.assign(monster, { born: battle.time });
        else path.remove(monster, 0);
      }
    }
    // Up to round 8, such a garden loses no heart. After that, the battle must still end before
    // 600 seconds are over.
    if (battle.waves.round <= 8) expect(battle.sides.map(({ lives }) => lives)).toEqual([3, 3]);
  }
  expect(battle?.winners).toHaveLength(1);
  // The boss that would have come next doesn't burst into the end.
  const [loser] = battle?.sides.filter(({ lives }) => lives === 0) ?? [];
  expect(loser?.path.monsters.size).toBe(0);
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
    // The last boss announced is left out, as it belongs to the round that has just begun and may
    // not have come yet.
    expect(come.map(({ bid }) => bid)).toEqual(expect.arrayContaining(announced.slice(0, -1)));
    expect(new Set(come.map((monster) => monster.type))).toEqual(new Set([1]));
  },
);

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
    // A copy of a walking monster that splits, put on each of the two ways in turn under a tid of
    // its own.
    const { tid } = path.add({ ...any, kind, tid: 1_900_000 + way, path: way });
    const before = rose.all(SC10212).length;
    rose.ask(CS10208.of({ mons: [{ realm: 1, tid, grid_id: 10_000 }] }));
    const halves = rose.all(SC10212).slice(before);
    // Both halves must be on the way of the whole monster, whether they come in one message or in
    // two.
    expect(halves.flatMap(({ mons }) => mons.map(({ path_id }) => path_id))).toEqual([way, way]);
  }
});
