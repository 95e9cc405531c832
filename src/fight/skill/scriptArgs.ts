import type { ActionFlagType, SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { ScriptEntry, SkillRow, Unit } from '../types';

/** The arguments of the first entry of a script, or null. */
export function getSkillScript(
  id: SkillEnum,
  list: readonly ScriptEntry[] | null | undefined,
): readonly unknown[] | null {
  const entry = list?.find(([script, ...args]) => script === id && args.length > 0);
  return entry ? entry.slice(1) : null;
}

export function getSkillDataScript(
  skill: SkillRow | null,
  id: SkillEnum,
): readonly unknown[] | null {
  return getSkillScript(id, skill?.script);
}

/** The same while a unit has the flag. */
export function _getActionTypeScripts(
  unit: Unit,
  flag: ActionFlagType,
  id: SkillEnum,
  skill: SkillRow,
): readonly unknown[] | null {
  return unit.isActionFlagOn(flag) ? getSkillDataScript(skill, id) : null;
}
