import { afterEach, expect, test, vi } from 'vitest';
import { MapType } from '../../src/fight/enums';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import { MatchType } from '../../src/proto/codes';
import { addMonster, addPlant, BIG } from './field';
import { openBattle } from './openBattle';

const SPIDER = 2004;
const OGG = 2102;
const STUNS = { [SPIDER]: 6004, [OGG]: 6102 };
const still = { mspd: 1e9 };

afterEach(() => {
  vi.restoreAllMocks();
});

/** Notes which plants are offered these buffs, by their cells. */
function watch(plants: readonly PlayRole[], buffs: readonly number[]): number[] {
  const cells: number[] = [];
  for (const plant of plants) {
    const addBuff = plant.addBuff.bind(plant);
    vi.spyOn(plant, 'addBuff').mockImplementation((id, ...more) => {
      if (buffs.includes(id)) cells.push(plant.getData()?.gridId ?? 0);
      addBuff(id, ...more);
    });
  }
  return cells;
}

test('from the stretch that partners share, monsters still reach the plants of their side', async () => {
  const battle = await openBattle({ type: MatchType.BATTLE_TYPE_COORDINATION });
  const buffs = Object.values(STUNS);
  const stunned = [1, 2].map((realm) => {
    const cells = [7, 8, 9].map((cell) => 3 * (realm - 1) + cell);
    return watch(
      cells.map((cell) => addPlant(battle, { cell, realm, uid: 100 * realm + cell })),
      buffs,
    );
  });
  const values = { bid: SPIDER, skills: [STUNS[SPIDER]], pos: 9000, attr: still };
  const monster = addMonster(battle, { ...values, uid: 5001 });
  battle.step(7000);
  expect(monster.getMapType()).toBe(MapType.MAP_COMMON);
  expect(stunned.map(({ length }) => length)).toEqual([1, 0]);
  addMonster(battle, { ...values, uid: 5002, realm: 2 });
  battle.step(7000);
  expect(stunned.map(({ length }) => length)).toEqual([2, 1]);
});

test('all clients see the same plants stunned', async () => {
  const fight = async (): Promise<number[]> => {
    const battle = await openBattle();
    const plants = [...Array(15)].map((_, i) => addPlant(battle, { cell: i + 1 }));
    const stunned = watch(plants, Object.values(STUNS));
    for (const [i, bid] of ([SPIDER, SPIDER, OGG] as const).entries()) {
      addMonster(battle, { uid: 5001 + i, bid, hp: 1e9, skills: [STUNS[bid]], attr: still });
      battle.step(700);
    }
    battle.step(30_000);
    vi.restoreAllMocks();
    return stunned;
  };
  const first = await fight();
  expect(await fight()).toEqual(first);
  expect(first.length).toBeGreaterThan(15);
  expect(new Set(first).size).toBeGreaterThan(8);
});

test('a monster that is told to stand before its path begins at its start', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle, { bid: BIG, pos: -5, attr: { mspd: 10_000 } });
  battle.step(1000);
  const { x, y } = monster.getMap()?.getPath()[0] ?? {};
  expect(Math.hypot(monster.node.x - Number(x), monster.node.y - Number(y))).toBeCloseTo(
    monster.getPixel(),
  );
  expect(monster.getPixel()).toBeGreaterThan(50);
});
