/*
 * Runs single skill scripts in a fixed scene of one plant and four monsters, and checks the damage
 * queued, the buffs requested and the flags set. One battle serves all tests, so begin() rebuilds
 * the units before each of them, and the table tests call it again with their own values. run()
 * then hands a script straight to skillLib, aimed at the first monster unless other targets are
 * given. Chance is fixed, which makes the expected numbers exact. Effects that wait for their turn
 * need a battle.step().
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ActionFlagType, BuffType, SkillEnum as Id } from '../../src/dataEnum/FightSkillEnum';
import { BuffMark, type SkillScript, UnitType } from '../../src/dataEnum/scriptArguments';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import { skillLib } from '../../src/fight/skill/skillLib';
import type { Monster, SkillRow, Unit } from '../../src/fight/types';
import { AttrVOCodeType as Code, MatchType } from '../../src/proto/codes';
import { addMonster, addPlant, BIG, BOSS, type PlantValues, SMALL as small } from './field';
import { type Battle, openBattle } from './openBattle';

const { SMALL, BIG: LARGE, BOSS: CHIEF } = UnitType;
/**
 * Scripts are passed to run() separately, so this one stays empty. The bid does matter: uses are
 * counted under it, hence getReplaceSkill(1) below.
 */
const skill: SkillRow = { bid: 1, script: [] };

let battle: Battle;
let plant: PlayRole;
/** A small monster, a big one and another small one, 43 px apart, with a boss far behind. */
let line: Monster[];
/**
 * One [index, id, count] for each addBuff call; 0 to 3 are the monsters in line, 4 is the plant.
 */
let buffs: unknown[][];

beforeAll(async () => {
  battle = await openBattle();
});

function begin(values: PlantValues = {}, hp = 1000): void {
  // Comes before units are created: a removed unit's object can be used again, as the last test
  // shows, and would bring its old spy along.
  vi.restoreAllMocks();
  // A draw gives the middle of its range, so a chance of 0.5 passes below and one of 0.45 fails.
  vi.spyOn(assetsMgr, 'randomRange').mockImplementation((min, max) => (min + max) / 2);
  plant = addPlant(battle, values);
  // 300 in pos is 43 px, so a reach of 50 covers one neighbour and a reach of 90 covers two (86
  // px). The boss, 2000 behind the first monster, is out of reach for both.
  const kinds: [number, number][] = [
    [small, 5000],
    [BIG, 4700],
    [small, 4400],
    [BOSS, 3000],
  ];
  assetsMgr.delMapRolesByMapType(MapType.MAP_SELF, [1, 2, 3, 4]);
  line = kinds.map(([bid, pos], i) => addMonster(battle, { uid: i + 1, bid, pos, hp, most: 1000 }));
  battle.step(17);
  buffs = [];
  for (const [i, unit] of [...line, plant].entries()) {
    // Records the request without applying the buff. A call that leaves out the count is recorded
    // as 1.
    vi.spyOn(unit, 'addBuff').mockImplementation((id, _skill, _actor, count = 1) => {
      buffs.push([i, id, count]);
    });
  }
}
beforeEach(() => begin());

const run = ([id, args]: SkillScript, targets: Unit[] = line.slice(0, 1)) =>
  skillLib.runSkillScript<Id>(skill, id, plant, args, targets);

/** The damage on its way to each of them; healing counts as negative. */
const damage = () => line.map((monster) => 0 - Number(monster._preHurt));

interface Case {
  script: SkillScript;
  plant?: PlantValues;
  hp?: number;
  damage: number[];
  buffs?: unknown[][];
}

/**
 * Ratios are in millionths: an attack of 20 at 500_000 gives 10. With crit_around at 0.5, a factor
 * of 1 passes the draw and takes 1000 x 0.1 x 2 = 200, while 0.9 makes 0.45 and fails. A limit of
 * 0.8 has to be exceeded: a monster with 801 loses a tenth, 80, and one with 800 loses nothing.
 */
const cases: Record<string, Case> = {
  'hits the monsters behind the target': {
    script: [Id.SKILL_RANGE, [Code.ATK, 90, 500_000]],
    damage: [0, 10, 10, 0],
  },
  'hits a chain, each monster for its own share': {
    script: [Id.SKILL_LINK, [Code.ATK, 1_000_000, 500_000, 250_000]],
    damage: [20, 10, 5, 0],
  },
  'hits a chain as long as the merge level': {
    script: [Id.SKILL_LEV_ATK, [Code.ATK, 1_000_000, 500_000, 250_000]],
    plant: { lev: 2 },
    damage: [20, 10, 0, 0],
  },
  'hits two chains, one after the other': {
    script: [
      Id.SKILL_LEV_ATK_EXT,
      [[Code.ATK, 1_000_000, 1_000_000], 1, [Code.ATK, 500_000, 500_000]],
    ],
    damage: [20, 10, 0, 0],
  },
  'heals up to the maximum': {
    script: [Id.SKILL_RECOVERY, [[SMALL, 100_000]]],
    hp: 950,
    damage: [-50, 0, 0, 0],
  },
  'heals nobody at full health': {
    script: [Id.SKILL_RECOVERY, [[SMALL, 100_000]]],
    damage: [0, 0, 0, 0],
  },
  'takes a share of the remaining health': {
    script: [Id.SKILL_HP_PER, [Code.ATK_NOW_HP, 1_000_000]],
    plant: { attr: { atk_now_hp: 100_000 } },
    hp: 500,
    damage: [50, 0, 0, 0],
  },
  "does damage by its side's energy": {
    script: [Id.SKILL_SP, [Code.SP_ABSORB, 500_000]],
    plant: { attr: { sp_absorb: 2 } },
    damage: [100, 0, 0, 0],
  },
  'kills small monsters': {
    script: [Id.SKILL_KILL, [90, [SMALL]]],
    damage: [1000, 0, 1000, 0],
  },
  'does damage by the merge level': {
    script: [Id.SKILL_NUCLEUS, [Code.ATK, [SMALL], 0]],
    plant: { lev: 3 },
    damage: [60, 0, 0, 0],
  },
  'takes a share of the health, with luck': {
    script: [
      Id.SKILL_LIGHT_SWORD,
      [Code.CRIT_AROUND, 1_000_000, '14010', [SMALL, Code.ATK_NOW_HP, 2_000_000]],
    ],
    plant: { attr: { crit_around: 500_000, atk_now_hp: 100_000 } },
    damage: [200, 0, 0, 0],
  },
  'does nothing without luck': {
    script: [
      Id.SKILL_LIGHT_SWORD,
      [Code.CRIT_AROUND, 900_000, '14010', [SMALL, Code.ATK_NOW_HP, 2_000_000]],
    ],
    plant: { attr: { crit_around: 500_000, atk_now_hp: 100_000 } },
    damage: [0, 0, 0, 0],
  },
  'takes a share of the health around the target': {
    script: [Id.SKILL_HP_PER_EXT, [90, 100_000, [SMALL]]],
    damage: [100, 0, 100, 0],
  },
  'takes more of it with the merge level': {
    script: [Id.SKILL_NUCLEUS_EXT, [90, 10_000, [SMALL]]],
    plant: { lev: 2 },
    damage: [40, 0, 40, 0],
  },
  'hits an area and staggers everyone there': {
    script: [Id.SKILL_STONE, [Code.ATK, 50, 500_000, Code.PALSY, 701]],
    plant: { attr: { palsy: 500_000 } },
    damage: [10, 10, 0, 0],
    buffs: [
      [0, 701, 1],
      [1, 701, 1],
    ],
  },
  'hits an area and staggers nobody': {
    script: [Id.SKILL_STONE, [Code.ATK, 50, 500_000, Code.PALSY, 701]],
    plant: { attr: { palsy: 400_000 } },
    damage: [10, 10, 0, 0],
  },
  'hits an area and gives buffs by type': {
    script: [Id.SKILL_TYPE_BUFF, [90, 5, [SMALL, 2101], [CHIEF, 2102]]],
    damage: [5, 5, 5, 0],
    buffs: [
      [0, 2101, 1],
      [2, 2101, 1],
    ],
  },
  'hurts monsters above a share of their health': {
    script: [Id.SKILL_X_Y_HURT, [[SMALL, 800_000, 100_000]]],
    hp: 801,
    damage: [80, 0, 0, 0],
  },
  'spares monsters at that share': {
    script: [Id.SKILL_X_Y_HURT, [[SMALL, 800_000, 100_000]]],
    hp: 800,
    damage: [0, 0, 0, 0],
  },
  'does damage by its own health': {
    script: [Id.SKILL_SELF_HP_HURT, [100_000]],
    plant: { attr: { hp_max: '3000' } },
    damage: [300, 0, 0, 0],
  },
  'does damage by an attribute': {
    script: [Id.SKILL_ATTR_HURT, [Code.ATK, 500_000]],
    damage: [10, 0, 0, 0],
  },
  'gives a buff': { script: [Id.SKILL_BUFF, [401]], damage: [0, 0, 0, 0], buffs: [[0, 401, 1]] },
  'gives the buff for this mode': {
    script: [
      Id.SKILL_FIGHT_TYPE_BUFF,
      [
        [0, 1],
        [1, 2],
      ],
    ],
    damage: [0, 0, 0, 0],
    buffs: [[0, 2, 1]],
  },
  'gives no buff to other types': {
    script: [Id.SKILL_MONSTER_TYPE_BUFF, [[LARGE, 2]]],
    damage: [0, 0, 0, 0],
  },
};

test.each(Object.entries(cases))('a script %s', (_, { script, hp, buffs: given, ...more }) => {
  begin(more.plant, hp);
  run(script);
  // damage() subtracts from 0 instead of negating, because toEqual tells -0 from 0 and unhurt
  // monsters would not match.
  expect(damage()).toEqual(more.damage);
  expect(buffs).toEqual(given ?? []);
});

test('marks apply to the types named in the script', () => {
  run([Id.SKILL_DOUBLE, [LARGE]], line);
  run([Id.SKILL_DOUBLE_EXT, [[CHIEF, 2]]], line);
  run([Id.SKILL_RANDOM, [0, 6]], line.slice(2, 3));
  const marked = (flag: ActionFlagType) => line.map((monster) => !!monster.isActionFlagOn(flag));
  expect(marked(ActionFlagType.USE_SKILL_1004)).toEqual([false, true, false, false]);
  expect(marked(ActionFlagType.USE_SKILL_1063)).toEqual([false, false, false, true]);
  expect(marked(ActionFlagType.USE_SKILL_1005)).toEqual([false, false, true, false]);
});

test('dead monsters end a chain, and are skipped by skills that reach further', () => {
  line[1]?.changeHP(1000, plant, null);
  // The third share goes unused: the chain stops at the dead monster instead of jumping over it.
  run([Id.SKILL_LINK, [Code.ATK, 1_000_000, 1_000_000, 1_000_000]]);
  expect(damage()).toEqual([20, 0, 0, 0]);
  run([Id.SKILL_RANGE, [Code.ATK, 90, 1_000_000]]);
  // Damage adds up between steps: the first 20 is still the chain's, as this script leaves out its
  // own target.
  expect(damage()).toEqual([20, 0, 20, 0]);
});

test("instant kills don't happen where they are forbidden", () => {
  assetsMgr.dungType = MatchType.BATTLE_TYPE_LIFE;
  run([Id.SKILL_KILL, [90, [SMALL]]]);
  // Set before the expectation, so a failed one can't leave the other mode to later tests.
  assetsMgr.dungType = MatchType.BATTLE_TYPE_AGAINST;
  expect(damage()).toEqual([0, 0, 0, 0]);
});

test('after a number of uses, another skill takes a turn', () => {
  for (let i = 0; i < 2; i++) run([Id.SKILL_TRIGGER_SKILL, [3, 1003]]);
  expect(plant.getReplaceSkill(1)).toEqual({ count: 2, replaceSkillId: null });
  run([Id.SKILL_TRIGGER_SKILL, [3, 1003]]);
  expect(plant.getReplaceSkill(1)?.replaceSkillId).toBe(1003);
});

test('buffs are removed or hastened, and a ratio grows until it is used', () => {
  const [first] = line as [Monster];
  const hasten = vi.spyOn(first, 'immediatelyDoBuff');
  run([Id.SKILL_CLEAR_BUFF_TYPE, [BuffType.DE]]);
  run([Id.SKILL_IMM_DO_BUFF, [BuffMark.POISONED, 500]]);
  expect([first.isIgnoreBuffType(BuffType.DE), hasten.mock.calls]).toEqual([
    true,
    [[BuffMark.POISONED, 500]],
  ]);
  run([Id.SKILL_CHANGE_RATIO_ATTR, [Code.DEATH, 15_000]], [plant]);
  run([Id.SKILL_CHANGE_RATIO_ATTR, [Code.DEATH, 15_000]], [plant]);
  // 0.015 twice makes 0.03. toBeCloseTo accepts a difference below 0.005, so a single 0.015 would
  // not pass.
  expect(plant.getAllSubAttr(Code.DEATH)).toBeCloseTo(0.03);
  skillLib.triggerRatioAttr(plant, Code.DEATH);
  expect(plant.getAllSubAttr(Code.DEATH)).toBe(0);
});

test('a unit that ends itself is reported', () => {
  run([Id.SKILL_KILL_SELF, []], line.slice(0, 1));
  expect(line[0]?.getIsValid()).toBe(false);
  // The unit is invalid at once, but the message is expected from the next step, so earlier ones
  // are thrown away first.
  battle.sent.length = 0;
  battle.step(17);
  expect(battle.takeSent()).toContain(10208);
});

test('a skill waiting for its turn spares any unit that has replaced its target by then', () => {
  // This only queues the script. It runs in the step below, when its target's object already
  // stands for another unit.
  skillLib.doSkillData({ bid: 1, script: [[Id.SKILL_KILL_SELF, []]] }, line.slice(0, 1), plant);
  const [target] = line;
  assetsMgr.delMapRolesByMapType(MapType.MAP_SELF, [1]);
  const next = addMonster(battle, { uid: 9 });
  // The test depends on this: with the same object in use again, comparing references can't reveal
  // that the unit has changed.
  expect(next).toBe(target);
  battle.step(17);
  expect(next.getIsValid()).toBe(true);
});
