/*
 * Follows references between skills and buffs, starting from the skills that plants, monsters and
 * similar rows use. `reachSkill` and `reachBuff` call each other through the ids that `refer`
 * reads from the scripts, and both mark rows in `reached`. Whatever is unmarked at the end has no
 * user, so that check must come last. All functions add to the same list of faults.
 */
import { BuffEnum, SkillEnum, SkillSpecialId } from '../../src/dataEnum/FightSkillEnum';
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
/**
 * For a script's id, how to find the ids of other rows in its arguments. An optional argument that
 * is left out may give undefined.
 */
type References<Arguments> = { [Id in keyof Arguments]?: (args: Arguments[Id]) => Ids };

/**
 * `[[1, 20], [2, 30]]` gives `[20, 30]`.
 */
const seconds = (rows: readonly (readonly [number, number])[]) => rows.map(([, id]) => id);

/** The buffs given by a skill's scripts. */
const givenBuffs: References<SkillArguments> = {
  [SkillEnum.SKILL_FLAG_INC]: ([, , , , buff]) => [buff],
  [SkillEnum.SKILL_GEAR_WHEEL]: (buffs) => buffs,
  [SkillEnum.SKILL_STONE]: ([, , , , buff]) => [buff],
  // The first two arguments aren't pairs and are skipped.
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

function refer<Arguments>(
  references: References<Arguments>,
  scripts: readonly (SkillScript | BuffScript)[] = [],
): number[] {
  return scripts.flatMap(([id, args]) => {
    // Scripts without an entry in `references` refer to nothing. A new kind of script that names a
    // buff or skill needs one, or the rows it uses may be reported as unused.
    const find = references[id as keyof Arguments] as ((args: unknown) => Ids) | undefined;
    return (find?.(args) ?? []).filter((other) => other !== undefined);
  });
}

/** Finds references to missing rows, unreferenced rows, and skills that can't work. */
export function findSkillFaults(files: Files): string[] {
  const { SkillEData = {}, SkillBuffEData = {}, SkillExtTypeEData = {} } = files.SkillEData ?? {};
  const skills = new Map(Object.entries(SkillEData as Record<string, Skill>));
  const buffs = new Map(Object.entries(SkillBuffEData as Record<string, Buff>));
  const faults: string[] = [];

  /** The rows reached so far. */
  const reached = new Set<unknown>();
  // Returns a row only on the first visit. That ends the recursion when skill 1 triggers skill 2
  // and skill 2 triggers skill 1. A missing row is reported for every reference to it.
  function reach<T>(rows: Map<string, T>, id: number, from: string, kind: string): T | undefined {
    const row = rows.get(String(id));
    if (!row) faults.push(`${from}: no ${kind} ${id}`);
    if (!row || reached.has(row)) return undefined;
    reached.add(row);
    return row;
  }

  function reachSkill(id: number, from: string): void {
    const skill = reach(skills, id, from, 'skill');
    if (!skill) return;
    const at = `SkillEData / SkillEData / ${id}`;
    // Is checked only for skills that something reaches; the others are reported as unused below.
    if (skill.firing_bullets && (skill.type !== 0 || !skill.dmg_per)) {
      faults.push(`${at}: a shot needs type 0 and dmg_per`);
    }
    for (const buff of refer(givenBuffs, skill.script)) reachBuff(buff, at);
    for (const other of refer(otherSkills, skill.script)) reachSkill(other, at);
  }

  function reachBuff(id: number, from: string): void {
    const buff = reach(buffs, id, from, 'buff');
    const at = `SkillEData / SkillBuffEData / ${id}`;
    // Without a buff, `refer` falls back to an empty list, so nothing follows.
    for (const skill of refer(newSkills, buff?.scripts)) reachSkill(skill, at);
  }

  const users = [
    files.PlantSubEData?.PlantEData,
    files.PlantEData?.PlantCallEData,
    files.MonEData?.PlantMonsterEData,
    SkillExtTypeEData,
  ].flatMap((table) => Object.values(table ?? {}) as { cskill?: number[]; script?: number[] }[]);
  const used = users.flatMap(({ cskill = [], script = [] }) => [...cskill, ...script]);
  // Missing ones are reported with the rows that refer to them.
  const known = Object.values(SkillSpecialId).filter((id) => typeof id === 'number');
  // The empty origin never shows up in a fault, since `reach` mentions it only for a missing row.
  for (const id of [...used, ...known]) if (skills.has(String(id))) reachSkill(id, '');

  for (const [table, rows] of Object.entries({ SkillEData: skills, SkillBuffEData: buffs })) {
    for (const [id, row] of rows) {
      // Rows that refer only to each other are reported as well, because no user leads to them.
      if (!reached.has(row)) faults.push(`SkillEData / ${table} / ${id}: nothing uses it`);
    }
  }
  return faults;
}
