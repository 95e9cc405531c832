import type { Amount, Monster, SkillRow, Unit } from '../types';

/** The damage of a hit; a deadly one takes all life. */
export function calcNormalHurt(
  _caster: Unit,
  _target: Monster,
  _skill: SkillRow,
  _showEffects = false,
): Amount {
  return 0;
}
