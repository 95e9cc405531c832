/*
 * Checks the damage of a single hit, and the arithmetic on 64-bit values behind it. Each case
 * describes a plant, a monster, a skill and a state set up beforehand, and one shared test turns
 * it into a call of calcNormalHurt. All cases use the same battle, with random rolls fixed before
 * each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ActionFlagType, SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import { BuffMark, type SkillScript, UnitType } from '../../src/dataEnum/scriptArguments';
import { assetsMgr } from '../../src/fight';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import { skillLib } from '../../src/fight/skill/skillLib';
import type { Monster, SkillRow } from '../../src/fight/types';
import { AttrVOCodeType as Code } from '../../src/proto/codes';
import type { AttrVO, CAttrVO } from '../../src/proto/ProtoVO';
import { addMonster, addPlant, BIG, BOSS, SMALL } from './field';
import { type Battle, openBattle } from './openBattle';

let battle: Battle;
beforeAll(async () => {
  battle = await openBattle();
});
beforeEach(() => {
  vi.restoreAllMocks();
  // Every roll gives the middle of its range. In the cases below, 500_000 for crit or death is
  // enough to take effect at this roll.
  vi.spyOn(assetsMgr, 'randomRange').mockImplementation((min, max) => (min + max) / 2);
});

/**
 * A dmg_per of 1_000_000 is the full attack, so a case without changes gives 20.
 */
const skill = (script: SkillScript[] = [], more: Partial<SkillRow> = {}): SkillRow => ({
  bid: 1,
  dmg_per: 1_000_000,
  script,
  ...more,
});

interface Case {
  plant?: Partial<AttrVO>;
  monster?: Partial<CAttrVO>;
  bid?: number;
  script?: SkillScript;
  more?: Partial<SkillRow>;
  given?: (plant: PlayRole, monster: Monster) => void;
  /**
   * A string stands for a 64-bit amount, as when a hit takes all of a monster's health.
   */
  damage: number | string;
}

/**
 * Ratios are in millionths. A share of 512_000 makes 20 × 0.512 = 10.24, rounded up to 11, and
 * hurt against de_hurt makes 20 × (1 + 0.5 - 0.25) = 25.
 */
const cases: Record<string, Case> = {
  'the attack': { damage: 20 },
  'a share of it, rounded up': { more: { dmg_per: 512_000 }, damage: 11 },
  'more damage, less armour': {
    plant: { hurt: 500_000 },
    monster: { de_hurt: 250_000 },
    damage: 25,
  },
  'a critical hit': { plant: { crit: 500_000 }, damage: 40 },
  'the merges of the side': {
    script: [SkillEnum.SKILL_COMPOSE_HURT, [0.5]],
    plant: { atk_per_com: 4 },
    given: () => {
      const side = assetsMgr.getCharacterData();
      if (side) side.combo = 3;
    },
    damage: 20 + 0.5 * 4 * 3 * 4,
  },
  'a marked monster': {
    script: [SkillEnum.SKILL_BUFF_HURT, [BuffMark.HELD, Code.HURT_ADD]],
    plant: { hurt_add: 500_000 },
    // The bonus counts for each mark: 20 × (1 + 2 × 0.5) = 40.
    given: (_, monster) => vi.spyOn(monster, 'getSpecialBuffCount').mockReturnValue(2),
    damage: 40,
  },
  'one that can not run': {
    script: [SkillEnum.SKILL_FROZE_S, [Code.FROZEN_HURT_MAX, Code.FROZEN_HURT_MIN, [1, 3]]],
    plant: { frozen_hurt_max: 3_000_000, frozen_hurt_min: 500_000 },
    // One of the two listed marks is enough for the higher factor: 20 × 3 = 60. With neither, as
    // in the next case, it is 20 × 0.5 = 10.
    given: (_, monster) =>
      vi.spyOn(monster, 'getSpecialBuffCount').mockImplementation((mark) => (mark === 3 ? 1 : 0)),
    damage: 60,
  },
  'one that can': {
    script: [SkillEnum.SKILL_FROZE_S, [Code.FROZEN_HURT_MAX, Code.FROZEN_HURT_MIN, [1, 3]]],
    plant: { frozen_hurt_max: 3_000_000, frozen_hurt_min: 500_000 },
    damage: 10,
  },
  'a kind of monster': {
    script: [SkillEnum.SKILL_TYPE_EXT_HURT, [Code.HURT_BOSS, [UnitType.BIG]]],
    plant: { hurt_boss: 4_000_000 },
    bid: BIG,
    damage: 80,
  },
  'the second hit on a marked one': {
    script: [SkillEnum.SKILL_DOUBLE, [UnitType.SMALL]],
    // The flag stands for an earlier hit, and the monster is of the listed kind, so this hit
    // counts double.
    given: (_, monster) => monster.onActionFlag(ActionFlagType.USE_SKILL_1004),
    damage: 40,
  },
  'a mark that counts for others': {
    script: [SkillEnum.SKILL_DOUBLE, [UnitType.BIG]],
    // The same flag is set, but the small monster isn't of the listed kind, so the damage stays at
    // 20.
    given: (_, monster) => monster.onActionFlag(ActionFlagType.USE_SKILL_1004),
    damage: 20,
  },
  'half as much again': {
    script: [SkillEnum.SKILL_DOUBLE_EXT, [[UnitType.BOSS, 0.5]]],
    given: (_, monster) => monster.onActionFlag(ActionFlagType.USE_SKILL_1063),
    bid: BOSS,
    damage: 30,
  },
  'all life': { plant: { death: 500_000 }, more: { is_death: 1 }, damage: '1000' },
  'no death of the big': {
    plant: { death: 500_000 },
    more: { is_death: 1 },
    bid: BIG,
    damage: 20,
  },
};

test.each(Object.entries(cases))('a hit counts %s', (_, { damage, bid = SMALL, ...values }) => {
  const plant = addPlant(battle, { attr: values.plant });
  const monster = addMonster(battle, { bid, attr: values.monster });
  values.given?.(plant, monster);
  const row = skill(values.script ? [values.script] : [], values.more);
  // The comparison is strict, so '1000' and 1000 are different results.
  expect(skillLib.calcNormalHurt(plant, monster, row)).toBe(damage);
  const marks = ActionFlagType.USE_SKILL_1004 | ActionFlagType.USE_SKILL_1063;
  // A hit uses up the flag, even if the monster's kind gave no bonus.
  expect(monster.isActionFlagOn(marks)).toBe(0);
});

test('64-bit values keep six decimals of a ratio', () => {
  const { ratioValue } = skillLib;
  expect(ratioValue('1000', 0.5)).toBe('500');
  // The result is exact to the last digit, which a calculation with doubles couldn't promise at
  // this size.
  expect(ratioValue('9007199254740993', 2)).toBe('18014398509481986');
  expect(ratioValue('1000000', 0.57)).toBe('570000');
  // A plain number stays a number, while strings give strings.
  expect(ratioValue(7, 1)).toBe(7);
  const plant = addPlant(battle, { attr: { hp_max: '3000' } });
  // The share is in millionths here, unlike in ratioValue: half of 3000.
  expect(skillLib.calcAttrFix(plant, Code.HP_MAX, 500_000)).toBe('1500');
});
