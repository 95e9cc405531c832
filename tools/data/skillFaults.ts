import { BuffEnum, SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import type {
  BuffArguments,
  BuffScript,
  SkillArguments,
  SkillScript,
} from '../../src/dataEnum/scriptArguments';
import type { Row } from '../../src/dataEnum/tables';
import type { Files } from './tables';

type Skill = Row<'SkillEData', 'SkillEData'>;
type Buff = Row<'SkillEData', 'SkillBuffEData'>;
type Ids = (number | undefined)[];
type References<Arguments> = { [Id in keyof Arguments]?: (args: Arguments[Id]) => Ids };

const seconds = (rows: readonly (readonly [number, number])[]) => rows.map(([, id]) => id);

/** The buffs that a skill's scripts give. */
const givenBuffs: References<SkillArguments> = {
  [SkillEnum.SKILL_FLAG_INC]: ([, , , , buff]) => [buff],
  [SkillEnum.SKILL_GEAR_WHEEL]: (buffs) => buffs,
  [SkillEnum.SKILL_STONE]: ([, , , , buff]) => [buff],
  [SkillEnum.SKILL_TYPE_BUFF]: ([, , ...rows]) => seconds(rows),
  [SkillEnum.SKILL_SINGLE_WOLF]: ([buff]) => [buff],
  [SkillEnum.SKILL_ODD_HURT]: ([, buff]) => [buff],
  [SkillEnum.SKILL_AROUND_BUFF]: ([, ...buffs]) => buffs,
  [SkillEnum.SKILL_BUFF]: (buffs) => buffs,
  [SkillEnum.SKILL_FIGHT_TYPE_BUFF]: seconds,
  [SkillEnum.SKILL_MONSTER_TYPE_BUFF]: seconds,
};
const otherSkills: References<SkillArguments> = {
  [SkillEnum.SKILL_TRIGGER_SKILL]: ([, skill]) => [skill],
};
const newSkills: References<BuffArguments> = {
  [BuffEnum.BUFF_CHANGE_SKILLS]: (levels) => levels.flatMap(([, skills]) => skills),
};

/** The client runs this skill for whoever dies of poison. */
const KNOWN = [104011];

function refer<Arguments>(
  references: References<Arguments>,
  scripts: readonly (SkillScript | BuffScript)[] = [],
): number[] {
  return scripts.flatMap(([id, args]) => {
    const find = references[id as keyof Arguments] as ((args: unknown) => Ids) | undefined;
    return (find?.(args) ?? []).filter((other) => other !== undefined);
  });
}

/** Scripts that name rows which don't exist, rows that nothing leads to, and skills that can't work. */
export function findSkillFaults(files: Files): string[] {
  const { SkillEData = {}, SkillBuffEData = {}, SkillExtTypeEData = {} } = files.SkillEData ?? {};
  const skills = SkillEData as Record<number, Skill>;
  const buffs = SkillBuffEData as Record<number, Buff>;
  const faults: string[] = [];
  const seen = { SkillEData: new Set<number>(), SkillBuffEData: new Set<number>() };

  const visit = (table: 'SkillEData' | 'SkillBuffEData', id: number, from: string) => {
    if (seen[table].has(id)) return;
    seen[table].add(id);
    const at = `SkillEData / ${table} / ${id}`;
    if (table === 'SkillEData') {
      const skill = skills[id];
      if (!skill) return faults.push(`${from}: no skill ${id}`);
      if (skill.firing_bullets && (skill.type !== 0 || !skill.dmg_per)) {
        faults.push(`${at}: a shot needs type 0 and dmg_per`);
      }
      for (const buff of refer(givenBuffs, skill.script)) visit('SkillBuffEData', buff, at);
      for (const other of refer(otherSkills, skill.script)) visit('SkillEData', other, at);
    } else {
      const buff = buffs[id];
      if (!buff) return faults.push(`${from}: no buff ${id}`);
      for (const skill of refer(newSkills, buff.scripts)) visit('SkillEData', skill, at);
    }
  };

  const owners: Record<string, unknown>[] = [
    files.PlantSubEData?.PlantEData ?? {},
    files.PlantEData?.PlantCallEData ?? {},
    files.MonEData?.PlantMonsterEData ?? {},
  ] as Record<string, unknown>[];
  const rows = owners.flatMap((table) => Object.values(table)) as { cskill?: number[] }[];
  const sides = Object.values(SkillExtTypeEData) as { script?: number[] }[];
  const first = [
    ...rows.flatMap(({ cskill = [] }) => cskill),
    ...sides.flatMap(({ script = [] }) => script),
    ...KNOWN.filter((id) => skills[id]),
  ];
  for (const id of first) if (skills[id]) visit('SkillEData', id, '');

  for (const [table, ids] of Object.entries(seen)) {
    for (const id of Object.keys(files.SkillEData?.[table] ?? {})) {
      if (!ids.has(Number(id))) faults.push(`SkillEData / ${table} / ${id}: nothing uses it`);
    }
  }
  return faults;
}
