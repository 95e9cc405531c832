import type { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { isUnit } from '../kinds';
import type { Unit } from '../types';
import type { Hurter } from './hurt';

/** Offers a buff to a living unit. With a flag, it only lasts while the unit has that flag. */
export function giveBuff(
  unit: Unit,
  { caster, skill }: Hurter,
  id: number,
  count = 1,
  flag: ActionFlagType | null = null,
): void {
  if (unit.getIsValid()) unit.addBuff(id, skill, isUnit(caster) ? caster : null, count, flag);
}
