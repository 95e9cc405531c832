/*
 * Scales buffs and damage by how many plants share a script, how they are connected or what levels
 * they have. The plants come from the registered lists, either through filed or directly in
 * groupSize. Several scripts also keep a flag on a unit in step with the current count: it is set
 * while the condition holds and cleared the next time the script runs and finds that it doesn't.
 * The damage code reads some of these flags later, so they must be updated even when no buff is
 * given.
 */
import { SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { groupDamage } from '../../../rules/strength';
import { EDataUtil } from '../../../util/EDataUtil';
import { assetsMgr } from '../../AssetMgr';
import { MapType } from '../../enums';
import { isMonster, isPlant } from '../../kinds';
import type { PlayRole } from '../../roles/PlayRole';
import type { Scripts } from '../../types';
import { FITTING, JOINED, WORN } from '../flags';
import { giveBuff } from '../giveBuff';
import { casterValue, hurt } from '../hurt';
import { _calcSkillGearWheelRoles, crossPlants } from '../plantsBeside';
import { ratioFixVal } from '../scaling';
import { filed } from '../specialSkills';
import { walkTailHurt } from '../walks';

const levels = (plants: readonly PlayRole[]): number =>
  plants.reduce((sum, plant) => sum + plant.getLev(), 0);

/** Number of connected plants of its kind, including itself; 0 if it isn't registered. */
function groupSize(plant: PlayRole): number {
  const plants = assetsMgr.getSpecialSkillScriptRoles(plant, SkillEnum.SKILL_GEAR_WHEEL);
  const panel = assetsMgr.getMapTypeNode(MapType.MAP_SELF);
  if (!panel || !plants?.includes(plant)) return 0;
  const group: PlayRole[] = [];
  // Fills the empty array with the connected plants, starting from this one.
  _calcSkillGearWheelRoles(panel, plant, group, plants);
  return group.length;
}

/** Scripts that depend on the plants of the same kind on the grid. */
export const groups = {
  [SkillEnum.SKILL_FLAG_LINK](run, [counts, hitsPerStep, code, step, farthest]) {
    const { caster, targets } = run;
    if (!isPlant(caster) || !(hitsPerStep > 0)) return;
    // The number of plants must be one of the listed counts; having more than a listed count is
    // not enough.
    const fits = counts.includes(filed(caster, SkillEnum.SKILL_FLAG_LINK).length);
    for (const target of targets) {
      if (!target.getIsValid()) continue;
      if (!fits) {
        // Clears the flag from an earlier run, when the count still fitted.
        target.offActionFlag(WORN);
        continue;
      }
      target.onActionFlag(WORN);
      if (!isMonster(target)) continue;
      const hits = target.getBeHurtCount(caster.getData()?.getBid() ?? 0);
      const steps = Math.floor(hits / hitsPerStep);
      // With 5 hits per step, a step of 40 and a limit of 100, 17 hits make 3 steps and a radius
      // of 100 instead of 120. The limit only applies to the radius: the damage below still uses
      // all 3 steps.
      const radius = Math.min(step * steps, farthest);
      // Nothing happens before the first step is complete.
      if (steps <= 0 || !(radius > 0)) continue;
      walkTailHurt(target, run, ratioFixVal(casterValue(run, code), steps), radius);
    }
  },

  [SkillEnum.SKILL_GEAR_WHEEL](run, [perNeighbour, once]) {
    for (const target of run.targets) {
      if (!isPlant(target)) continue;
      const size = groupSize(target);
      if (size < 2) {
        target.offActionFlag(JOINED);
        continue;
      }
      // Counted per neighbour, so a group of 4 gives 3.
      giveBuff(target, run, perNeighbour, size - 1);
      if (once) giveBuff(target, run, once);
      // damageFactor reads this flag to apply the caster's LINK attribute.
      target.onActionFlag(JOINED);
    }
  },

  [SkillEnum.SKILL_SINGLE_WOLF](run, [perCompanion, most]) {
    for (const target of run.targets) {
      if (!isPlant(target)) continue;
      const pack = filed(target, SkillEnum.SKILL_SINGLE_WOLF);
      // The target itself is in the pack, hence the 1 subtracted: levels 3, 3 and 5 give a target
      // of level 3 one companion.
      const companions = pack.filter((other) => other.getLev() === target.getLev()).length - 1;
      if (companions > 0) giveBuff(target, run, perCompanion, Math.min(companions, most));
    }
  },

  [SkillEnum.SKILL_MAX_FIRE](run, [base, add, times]) {
    if (!isPlant(run.caster)) return;
    const plants = filed(run.caster, SkillEnum.SKILL_MAX_FIRE);
    // Without a configured maximum, the limit is infinite and the script does nothing.
    const highest = EDataUtil.getPlantStaticEData('compose_max_lv') ?? Number.POSITIVE_INFINITY;
    if (!plants.some((plant) => plant.getLev() >= highest)) return;
    // Levels are summed over the whole list, not just the plants at the maximum: 2, 3 and 7 count
    // as 12.
    const damage = groupDamage(levels(plants), base, add, times);
    for (const target of run.targets) if (target.getIsValid()) hurt(target, run, damage);
  },

  [SkillEnum.SKILL_AROUND_BUFF](run, [counts, own, neighbours]) {
    for (const target of run.targets) {
      if (!isPlant(target)) continue;
      const plants = filed(target, SkillEnum.SKILL_AROUND_BUFF);
      if (!counts.includes(plants.length)) {
        target.offActionFlag(FITTING);
        continue;
      }
      target.onActionFlag(FITTING);
      // Tied to FITTING, so the flag has to be set first. The neighbours' buff below isn't tied to
      // it, and its count is the sum of the levels.
      giveBuff(target, run, own, 1, FITTING);
      for (const plant of crossPlants(target)) {
        giveBuff(plant, run, neighbours, levels(plants));
      }
    }
  },
} satisfies Scripts;
