import type { ActionFlagType, SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillArguments } from '../../dataEnum/scriptArguments';
import type { SkillRow, Unit } from '../types';

/** The arguments of the first entry with this script, or null. */
export function getSkillScript<Id extends SkillEnum>(
  id: Id,
  list: SkillRow['script'] | null,
): SkillArguments[Id] | null {
  const entry = list?.find(([script]) => script === id);
  return entry ? (entry[1] as SkillArguments[Id]) : null;
}

export function getSkillDataScript<Id extends SkillEnum>(
  skill: SkillRow | null,
  id: Id,
): SkillArguments[Id] | null {
  return getSkillScript(id, skill?.script);
}

/** The same, but null unless the unit has the flag. */
export function _getActionTypeScripts<Id extends SkillEnum>(
  unit: Unit,
  flag: ActionFlagType,
  id: Id,
  skill: SkillRow,
): SkillArguments[Id] | null {
  return unit.isActionFlagOn(flag) ? getSkillDataScript(skill, id) : null;
}
