import type { SkillHurtPlayer } from '../player/SkillHurtPlayer';
import type { Amount, BuffRow, Caster, Run, SkillRow, Unit } from '../types';

/** Sends damage, or healing, on its way to a unit. A source that is no unit is named by its uid. */
export function addSkillHurtPlayer(
  _target: Unit,
  _caster: Caster | number | null,
  _value: Amount,
  _skill: SkillRow | null,
  _add = false,
  _buff: BuffRow | null = null,
  _skipXYHurt = false,
): SkillHurtPlayer | null {
  return null;
}

/** What most scripts do to a target. */
export function hurt(target: Unit, { caster, skill }: Run, value: Amount): SkillHurtPlayer | null {
  return addSkillHurtPlayer(target, caster, value, skill);
}
