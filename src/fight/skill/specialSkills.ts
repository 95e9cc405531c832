import type { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { PlayRoleData } from '../roleData/PlayRoleData';
import type { PlayRole } from '../roles/PlayRole';

/** The script that makes a drag special, or the one by which a plant is filed (`merge` off). */
export function checkSpecialSkill(_plant: PlayRole | null, _merge = true): SkillEnum | null {
  return null;
}

/** Whether the conditions of a special skill allow the merge. */
export function checkComposeCon(_skill: SkillEnum, _plant: PlayRoleData): boolean {
  return true;
}

/** Plants with this special skill have become more, or fewer. */
export function specialSkillTrigger(_id: SkillEnum, _plant: PlayRole, _added: boolean): void {}
