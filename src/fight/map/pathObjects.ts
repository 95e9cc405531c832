import { SkillPlayType, SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import { isMapRole } from '../kinds';
import type { Unit } from '../types';

/** Whether it is an object that nobody passes. */
export const isBlock = (object: Unit): boolean =>
  isMapRole(object) && object.getIsValid() && !!object.getData()?.getIsBlock();

/** A unit runs into objects, one after the other. Answers where it falls, or not-a-number. */
export function meet(unit: Unit, objects: readonly Unit[]): number {
  for (const object of objects) {
    if (!isMapRole(object) || !object.getIsValid() || isBlock(object)) continue;
    object.doSkill(SkillPlayType.MEET, SkillScriptPlayType.INTERVAL, [unit]);
    if (unit.getPreDie()) return object.getPixel();
  }
  return Number.NaN;
}
