import { SkillPlayType, SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import { isMapRole } from '../kinds';
import type { Unit } from '../types';

/** Whether the object can't be passed. */
export const isBlock = (object: Unit): boolean =>
  isMapRole(object) && object.getIsValid() && !!object.getData()?.getIsBlock();

/** Lets a unit run into objects, one after another. Returns where it dies, or NaN. */
export function meet(unit: Unit, objects: readonly Unit[]): number {
  for (const object of objects) {
    if (!isMapRole(object) || !object.getIsValid() || isBlock(object)) continue;
    object.doSkill(SkillPlayType.MEET, SkillScriptPlayType.INTERVAL, [unit]);
    if (unit.getPreDie()) return object.getPixel();
  }
  return Number.NaN;
}
