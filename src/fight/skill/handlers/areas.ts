/*
 * Each script works out who is hit by handing a per-unit step to a walk helper, or one fixed
 * damage value to walkTailHurt. Values that depend on the caster are calculated once before
 * walking, while values that depend on a unit's hp are read inside the step. Shares in the
 * arguments are divided by ATTR_RATIO before they are used as ratios of hp.
 */
import { SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { ATTR_RATIO } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { assetsMgr } from '../../AssetMgr';
import { playFollowing } from '../../effect/playFollowing';
import { isUnit, unitType } from '../../kinds';
import type { Scripts } from '../../types';
import { giveBuff } from '../giveBuff';
import { casterValue, hurt } from '../hurt';
import { walkArea, walkTailHurt } from '../walks';

/** Damage to the targets and those behind them. */
export const areas = {
  [SkillEnum.SKILL_RANGE](run, [code, behind, share]) {
    const damage = casterValue(run, code, share);
    for (const target of run.targets) {
      if (target.getIsValid()) walkTailHurt(target, run, damage, behind);
    }
  },

  [SkillEnum.SKILL_KILL](run, [behind, types]) {
    if (!assetsMgr.canUseDeathSkill()) return;
    walkArea(run, behind, (unit) => {
      if (!types.includes(unitType(unit))) return;
      // The damage is the unit's current hp. hurt may return nothing, so the label is only hidden
      // if there is a player.
      const player = hurt(unit, run, unit.getHp());
      if (player) player.showLabel = false;
      playFollowing(unit, EDataUtil.getSkillStaticEData('death_effect'));
    });
  },

  [SkillEnum.SKILL_HP_PER_EXT](run, [behind, share, types]) {
    walkArea(run, behind, (unit) => {
      if (types.includes(unitType(unit))) hurt(unit, run, unit.getHp(share / ATTR_RATIO));
    });
  },

  [SkillEnum.SKILL_STONE](run, [code, behind, share, chance, buff]) {
    const damage = casterValue(run, code, share);
    // Decided once: either all of them get the buff, or none.
    const own = isUnit(run.caster) ? run.caster.getAttrSub(chance) : 0;
    // With own at 0.25, any draw up to a quarter of ATTR_RATIO succeeds.
    const isLucky = own * ATTR_RATIO >= assetsMgr.randomRange(0, ATTR_RATIO);
    walkArea(run, behind, (unit) => {
      // giveBuff skips units that are no longer valid, so the buff comes before the damage.
      if (isLucky) giveBuff(unit, run, buff);
      hurt(unit, run, damage);
    });
  },

  [SkillEnum.SKILL_TYPE_BUFF](run, [behind, damage, ...rows]) {
    walkArea(run, behind, (unit) => {
      hurt(unit, run, damage);
      const row = rows.find(([type]) => type === unitType(unit));
      if (row) giveBuff(unit, run, row[1]);
    });
  },

  [SkillEnum.SKILL_NUCLEUS_EXT](run, [behind, share, types]) {
    const level = isUnit(run.caster) ? run.caster.getLev() : 1;
    // Not capped: a share of a tenth of ATTR_RATIO gives 0.1 * 2 * 3 = 0.6 at level 3, and 1.2 at
    // level 6.
    const ratio = (share / ATTR_RATIO) * 2 * level;
    walkArea(run, behind, (unit) => {
      if (types.includes(unitType(unit))) hurt(unit, run, unit.getHp(ratio));
    });
  },
} satisfies Scripts;
