/*
 * Checks the battle tables as a whole: whether scripts are used, plants differ and shots can be
 * heard. The tables come from `checkedFiles` once and are shared by the tests, which only read
 * them. The last test instead feeds a small faulty set to `findSkillFaults`.
 */
import { expect, test } from 'vitest';
import { plants as listed } from '../../assets/data/plants';
import { BuffEnum, SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import type { Row } from '../../src/dataEnum/tables';
import { checkedFiles } from '../../tools/data/packData';
import { findSkillFaults } from '../../tools/data/skillFaults';

type Plant = Row<'PlantSubEData', 'PlantEData'>;
type Skill = Row<'SkillEData', 'SkillEData'>;
type Buff = Row<'SkillEData', 'SkillBuffEData'>;

const files = checkedFiles();
const skills = files.SkillEData?.SkillEData as Record<number, Skill>;
const buffs = files.SkillEData?.SkillBuffEData as Record<number, Buff>;
const plants = Object.values(files.PlantSubEData?.PlantEData ?? {}) as Plant[];
/**
 * Plants have a row for each level, so the first level stands for the plant.
 */
const firsts = plants.filter(({ lev }) => lev === 1);
/**
 * A numeric enum also holds its names as values at run time, hence the filter.
 */
const numbers = (enumeration: object) =>
  Object.values(enumeration).filter((id) => typeof id === 'number');
/**
 * Scripts are pairs of id and arguments. Rows without the field count as having none.
 */
const scriptsOf = (table: object, field: string) =>
  Object.values(table).flatMap((row) => (row[field] ?? []).map(([id]: [number]) => id));

test('every script of skills and buffs is in use', () => {
  const unused = (enumeration: object, used: number[]) =>
    numbers(enumeration).filter((id) => !used.includes(id));
  // The server clears the path itself.
  expect(unused(SkillEnum, scriptsOf(skills, 'script'))).toEqual([SkillEnum.SKILL_CLEAR]);
  expect(unused(BuffEnum, scriptsOf(buffs, 'scripts'))).toEqual([]);
});

test('no two plants do the same', () => {
  // A buff is replaced by its scripts, so two plants whose buffs have different ids but the same
  // effect still count as equal.
  const deeds = firsts.map(({ cskill }) =>
    JSON.stringify(
      cskill.map((id) => [
        skills[id]?.target_type,
        skills[id]?.script?.map(([script, args]) => [
          script,
          script === SkillEnum.SKILL_BUFF ? buffs[args[0]]?.scripts : args,
        ]),
      ]),
    ),
  );
  const twins = firsts.filter((_, i) => deeds.indexOf(deeds[i] ?? '') !== i);
  expect(firsts).toHaveLength(listed.length);
  expect(twins.map(({ name }) => name)).toEqual([]);
});

test('every plant makes a sound when it shoots', () => {
  const isHeard = ({ cskill, sound2 }: Plant) => cskill.some((id) => skills[id]?.sound === sound2);
  expect(firsts.filter((plant) => !isHeard(plant)).map(({ name }) => name)).toEqual([]);
});

test('a skill that leads nowhere, or that nothing leads to, is a fault', () => {
  // `dmg_per` is given, so the first fault is due to type 3.
  const shot = { bid: 1, type: 3, firing_bullets: 1, dmg_per: 1 };
  // Buff 7 doesn't exist. Of [3, 2] only 2 is taken as a skill, so skill 3 stays unused and 2 is
  // reported. [1, 8] leads to buff 8, which in turn asks for the absent skill 4.
  const script = [
    [SkillEnum.SKILL_BUFF, [7]],
    [SkillEnum.SKILL_TRIGGER_SKILL, [3, 2]],
    [SkillEnum.SKILL_MONSTER_TYPE_BUFF, [[1, 8]]],
  ];
  const faults = findSkillFaults({
    MonEData: { PlantMonsterEData: { 2001: { cskill: [1] } } },
    SkillEData: {
      SkillEData: { 1: { ...shot, script }, 3: {} },
      SkillBuffEData: { 8: { scripts: [[BuffEnum.BUFF_CHANGE_SKILLS, [[2, [4]]]]] }, 9: {} },
      SkillExtTypeEData: {},
    },
  });
  expect(faults).toEqual([
    'SkillEData / SkillEData / 1: a shot needs type 0 and dmg_per',
    'SkillEData / SkillEData / 1: no buff 7',
    'SkillEData / SkillBuffEData / 8: no skill 4',
    'SkillEData / SkillEData / 1: no skill 2',
    'SkillEData / SkillEData / 3: nothing uses it',
    'SkillEData / SkillBuffEData / 9: nothing uses it',
  ]);
});
