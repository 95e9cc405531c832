import type { Monster, SkillRow, Unit } from '../types';

/** Gives the caster the values that hold for this hit alone. */
export function _fixSkillAttr(_caster: Unit, _target: Monster, _skill: SkillRow): void {}

/** What the flags of both add to a hit. */
export function _calcNormalExtHurt(
  _caster: Unit,
  _target: Monster,
  _skill: SkillRow,
  _hurt: number,
): number {
  return 0;
}
