import type { SkillEnum, SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import type { SkillArguments } from '../../dataEnum/scriptArguments';
import type { Caster, Scripts, SkillRow, Unit } from '../types';
import { areas } from './handlers/areas';
import { buffs } from './handlers/buffs';
import { groups } from './handlers/groups';
import { hits } from './handlers/hits';
import { links } from './handlers/links';
import { marks } from './handlers/marks';
import { others } from './handlers/others';

const SCRIPTS: Scripts = { ...hits, ...areas, ...links, ...buffs, ...marks, ...groups, ...others };

/** Runs one entry of a skill's script list. */
export function runSkillScript<Id extends SkillEnum>(
  skill: SkillRow,
  id: Id,
  caster: Caster | null,
  args: SkillArguments[Id],
  targets: readonly Unit[],
  count = 1,
): void {
  const script: Scripts[Id] = SCRIPTS[id];
  script?.({ caster, skill, id, targets, count }, args);
}

/**
 * Plays a skill: shows it, and runs the scripts whose moment it is; null: all of them. `inTurn`: each in
 * the caster's next turn.
 */
export function doSkillScript(
  _moment: SkillScriptPlayType | null,
  _caster: Unit,
  _skill: SkillRow,
  _targets: readonly Unit[] | null,
  _inTurn = true,
  _showEffect = true,
): void {}

/** Runs all scripts of a skill; false when there is no such skill, or nobody to hit. */
export function doSkillData(
  _skill: SkillRow | number,
  _targets: readonly Unit[] | null,
  _caster: Caster,
  _count = 1,
  _inTurn = true,
): boolean {
  return false;
}
