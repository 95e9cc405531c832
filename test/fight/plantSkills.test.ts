import { expect, test, vi } from 'vitest';
import { plantId } from '../../assets/data/plants';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import type { Unit } from '../../src/fight/types';
import { AttrVO } from '../../src/proto/ProtoVO';
import { cardAttributes, setPlantAttributes } from '../../src/rules/attributes';
import { EDataUtil } from '../../src/util/EDataUtil';
import { addMonster, addPlant, BIG, BOSS, SMALL } from './field';
import { type Battle, openBattle } from './openBattle';

const LEVEL = 2;
const HP = 10_000_000;

/** A plant of the lowest card, as the server sends it. */
function grow(battle: Battle, number: number, cell: number) {
  const bid = plantId(number);
  const row = EDataUtil.getPlantEData(bid);
  const group = EDataUtil.getPlantAttrGroup(Number(row?.group));
  if (!row || !group) throw new Error(`No plant ${number}`);
  const attr = new AttrVO();
  setPlantAttributes(attr, { attr: cardAttributes(row, group), lev: 1 }, LEVEL, group);
  return addPlant(battle, { cell, bid, lev: LEVEL, attr, skills: [...row.cskill] });
}

/** Notes the buffs that units are offered, and lets them have them. */
function watch(units: readonly Unit[]): Set<number> {
  const ids = new Set<number>();
  for (const unit of units) {
    const addBuff = unit.addBuff.bind(unit);
    vi.spyOn(unit, 'addBuff').mockImplementation((id, ...more) => {
      ids.add(id);
      addBuff(id, ...more);
    });
  }
  return ids;
}

/** Who is hurt: the first monster alone, those close behind it, too, or whom the plant picks. */
type Reach = 'first' | 'line' | 'some';
/** And the buffs on monsters, on plants of the kind, and on another one beside them. */
type Deeds = [reach: Reach, curses?: number[], own?: number[], beside?: number[]];

/** By the numbers of the plants. */
const deeds: Record<number, Deeds> = {
  1: ['first'],
  2: ['line', [], [202]],
  3: ['line', [301]],
  4: ['some', [401]],
  5: ['first', [], [502], [502]],
  6: ['some', [], [602]],
  7: ['line', [701]],
  8: ['some'],
  9: ['some'],
  10: ['some', [], [1002]],
  11: ['first', [1101]],
  12: ['some'],
  13: ['first'],
  14: ['first', [1401]],
  15: ['first'],
  16: ['first'],
  17: ['some'],
  18: ['line', [], [1802]],
  19: ['some'],
  20: ['some', [100010]],
  21: ['first', [2101, 2103]],
  22: ['first', [2201], [2202, 2203], [2203]],
  23: ['some'],
  24: ['first'],
  25: ['first'],
  26: ['some', [], [2602], [2602]],
  27: ['some', [2702]],
  28: ['first'],
  29: ['first'],
  30: ['some'],
  31: ['some', [3101]],
  32: ['some'],
  33: ['first'],
  34: ['some', [], [3402], [3402]],
  35: ['first', [3501]],
  36: ['some', [], [3604]],
};

function reachOf([first, , , boss]: readonly boolean[], hurt: number): Reach | 'nobody' {
  if (hurt === 0) return 'nobody';
  if (!first || boss) return 'some';
  return hurt === 1 ? 'first' : 'line';
}

test('each plant does what its rows say', async () => {
  const battle = await openBattle();
  const kinds = [
    [SMALL, 5000],
    [BIG, 4700],
    [SMALL, 4400],
    [BOSS, 3000],
  ] as const;
  for (const [number, [reach, ...buffs]] of Object.entries(deeds)) {
    const line = kinds.map(([bid, pos], i) => addMonster(battle, { uid: i + 1, bid, pos, hp: HP }));
    const plants = [8, 7].map((cell) => grow(battle, Number(number), cell));
    const other = addPlant(battle, { cell: 13 });
    const given = [line, plants, [other]].map(watch);
    // The maple blows only now and then.
    battle.step(number === '27' ? 22_000 : 5500);
    const hurt = line.map((monster) => Number(monster.getHp()) < HP);
    const seen = reachOf(hurt, hurt.filter(Boolean).length);
    // Who picks its targets may pick any.
    expect([number, reach === 'some' && seen !== 'nobody' ? reach : seen]).toEqual([number, reach]);
    const ids = given.map((set) => [...set].sort());
    expect([number, ...ids]).toEqual([number, ...[0, 1, 2].map((i) => buffs[i] ?? [])]);
    vi.restoreAllMocks();
    assetsMgr.delMapRolesByMapType(MapType.MAP_SELF, [1, 2, 3, 4, 107, 108, 113]);
  }
});

test('what circles a plant hurts nobody during a pause', async () => {
  const battle = await openBattle();
  const monsters = Array.from({ length: 20 }, (_, i) =>
    addMonster(battle, { uid: 7000 + i, hp: HP, pos: i * 500 }),
  );
  grow(battle, 2, 11);
  const lives = () => monsters.map((monster) => monster.getHp());
  battle.step(5000);
  assetsMgr.pauseFight(true);
  // Shots may still land.
  battle.step(1000);
  const before = lives();
  expect(before.filter((hp) => Number(hp) < HP).length).toBeGreaterThan(1);
  battle.step(5000);
  expect(lives()).toEqual(before);
});
