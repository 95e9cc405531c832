import type { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { MapType } from '../enums';
import type { PlayRole } from '../roles/PlayRole';

/** Files a plant under its special skill, or takes it out, and lets that skill react. */
export function changeSpecialSkillScriptRoles(
  _side: MapType,
  _plant: PlayRole,
  _add = true,
): void {}

/** The plants of this one's side and kind with a special skill. The list itself. */
export function getSpecialSkillScriptRoles(
  _plant: PlayRole,
  _special: SkillEnum,
): (PlayRole | null)[] | null {
  return null;
}

/** The same for the first kind of a side that has any. */
export function getSpecialSkillScriptRolesBy(
  _side: MapType,
  _special: SkillEnum,
): (PlayRole | null)[] | null {
  return null;
}

/** Plays a side's own skills that are due. */
export function doCharSkill(_side: MapType): void {}
