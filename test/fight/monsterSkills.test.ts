/*
 * Puts monsters and plants on an opened battle map and checks what monster abilities, positions
 * and server updates do to them. Each test opens its own battle, adds units, moves the clock by
 * hand and reads the result from the units or from the messages sent. Spies wrap methods of live
 * units, so they are set up before the monster acts and removed after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import type { SkillRow } from '../../src/fight/types';
import { AttrVOCodeType, MatchType } from '../../src/proto/codes';
import { addMonster, addPlant, BIG } from './field';
import { follow, openBattle } from './openBattle';

const SKUNK = 2017;
const STINKS = 6017;
/**
 * The speed is the time in milliseconds for the whole path, so this large value keeps a monster
 * practically in place.
 */
const still = { mspd: 1e9 };

afterEach(() => {
  vi.restoreAllMocks();
});

/** Records which plants are offered these buffs, by cell. */
function watch(plants: readonly PlayRole[], buffs: readonly number[]): number[] {
  const cells: number[] = [];
  for (const plant of plants) {
    // Bound before the spy replaces it; calling plant.addBuff inside the replacement would call
    // itself forever.
    const addBuff = plant.addBuff.bind(plant);
    vi.spyOn(plant, 'addBuff').mockImplementation((id, ...more) => {
      if (buffs.includes(id)) cells.push(plant.getData()?.gridId ?? 0);
      addBuff(id, ...more);
    });
  }
  return cells;
}

test('on the section shared by partners, monsters can still reach the plants of their side', async () => {
  const battle = await openBattle({ type: MatchType.BATTLE_TYPE_COORDINATION });
  const slowed = [1, 2].map((realm) => {
    // Side 1 gets cells 7, 8 and 9, side 2 gets 10, 11 and 12.
    const cells = [7, 8, 9].map((cell) => 3 * (realm - 1) + cell);
    return watch(
      cells.map((cell) => addPlant(battle, { cell, realm, uid: 100 * realm + cell })),
      [STINKS],
    );
  });
  // Positions are ten-thousandths of the path, so 9000 is well inside the shared section.
  const values = { bid: SKUNK, skills: [STINKS], pos: 9000, attr: still };
  /** How many plants on each side have been reached. Chance decides how often. */
  const reached = () => slowed.map((cells) => new Set(cells).size);
  const monster = addMonster(battle, { ...values, uid: 5001 });
  battle.step(3000);
  expect(monster.getMapType()).toBe(MapType.MAP_COMMON);
  expect(reached()).toEqual([3, 0]);
  addMonster(battle, { ...values, uid: 5002, realm: 2 });
  battle.step(3000);
  expect(reached()).toEqual([3, 3]);
});

test('a monster with a position before its path starts at the beginning', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle, { bid: BIG, pos: -5, attr: { mspd: 10_000 } });
  battle.step(1000);
  // Without a path, x and y become NaN below and the comparison fails instead of passing by
  // accident.
  const { x, y } = monster.getMap()?.getPath()[0] ?? {};
  expect(Math.hypot(monster.node.x - Number(x), monster.node.y - Number(y))).toBeCloseTo(
    monster.getPixel(),
  );
  expect(monster.getPixel()).toBeGreaterThan(50);
});

test('a monster whose speed the server changes keeps its local health', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle, { hp: 1000 });
  monster.changeHP(400, null, null);
  // This reaches the same monster again: its speed must change, but 900 must not replace the 600
  // left after the hit.
  addMonster(battle, { hp: 900, most: 1000, attr: { mspd: 20_000 } });
  expect([monster.getHp(), monster.getAttrSub(AttrVOCodeType.MSPD)]).toEqual(['600', 20_000]);
});

test('the leading client blows monsters back, and reports it at once', async () => {
  const battle = await openBattle();
  const plant = addPlant(battle);
  const wind = assetsMgr.getSkillData(2702) as SkillRow;
  const isBlown = (uid: number, leads: boolean) => {
    const monster = addMonster(battle, { uid });
    battle.step(500);
    // Empties the log, so that only messages caused by the wind count.
    battle.takeSent();
    if (!leads) follow();
    monster.addBuff(2702, wind, plant);
    battle.step(100);
    return [monster.getPixel() < 100, battle.takeSent().includes(10213)];
  };
  // The leading case has to run first, because follow() lasts for the rest of the test.
  expect([isBlown(5001, true), isBlown(5002, false)]).toEqual([
    [true, true],
    [false, false],
  ]);
});
