/*
 * Turns a skill's arguments into an amount of hp and applies it to the targets one by one. The
 * amount comes from the caster's attributes, from the target's current or maximum hp, or from the
 * side's energy. Most scripts pass it to hurt; those that need healing, a different source or
 * special options call addSkillHurtPlayer themselves. Amounts that depend only on the caster are
 * calculated before the loop, so the targets share one value.
 */
import { SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { AttrVOCodeType } from '../../../proto/codes';
import { ATTR_RATIO } from '../../../proto/ProtoVO';
import { subInt64 } from '../../../util/int64';
import { assetsMgr } from '../../AssetMgr';
import { playFollowing } from '../../effect/playFollowing';
import { isUnit, unitType } from '../../kinds';
import type { Scripts } from '../../types';
import { addSkillHurtPlayer, casterValue, hurt } from '../hurt';
import { calcAttrFix, ratioFixVal, ratioValue } from '../scaling';

const { HP_MAX } = AttrVOCodeType;

/** Damaging or healing the targets. */
export const hits = {
  [SkillEnum.SKILL_RECOVERY]({ caster, skill, targets }, rows) {
    for (const target of targets) {
      const row = rows.find(([type]) => type === unitType(target));
      if (!row || !target.getIsValid()) continue;
      // Subtracted as 64-bit integers; the results are only converted to numbers for comparing.
      const missing = subInt64(String(calcAttrFix(target, HP_MAX)), target.getHp());
      const healing = calcAttrFix(target, HP_MAX, row[1]);
      if (Number(missing) <= 0) continue;
      // Healing stops at the maximum: with 900 of 1000 hp, healing of 250 adds only 100.
      const value = Number(healing) > Number(missing) ? missing : healing;
      addSkillHurtPlayer(target, caster, value, { skill, add: true });
    }
  },

  [SkillEnum.SKILL_HP_PER]({ caster, skill, targets }, [code, share]) {
    if (!caster?.getIsValid()) return;
    // The caster's attribute sets the ratio, but it is applied to each target's own current hp.
    const ratio = Number(casterValue({ caster, skill }, code, share));
    for (const target of targets) {
      if (!target.getIsValid()) continue;
      const value = ratioValue(target.getHp(), ratio);
      addSkillHurtPlayer(target, caster, value, { skipXYHurt: true });
    }
  },

  [SkillEnum.SKILL_SP](run, [code, share]) {
    const { caster, targets } = run;
    if (!isUnit(caster) || !caster.getIsValid()) return;
    const energy = assetsMgr.getCharacterData(caster.getMapType())?.sp ?? 0;
    const each = ratioFixVal(caster.getAttrSub(code), share / ATTR_RATIO, code);
    // Rounded down after multiplying: 2.5 for each point and 3 energy make 7. Without energy the
    // damage is 0 and the script ends.
    const damage = Math.floor(Number(each) * energy);
    if (damage <= 0) return;
    for (const target of targets) if (target.getIsValid()) hurt(target, run, damage);
  },

  [SkillEnum.SKILL_NUCLEUS](run, [code, types]) {
    const level = isUnit(run.caster) ? run.caster.getLev() : 1;
    // The damage grows with the caster's level; a caster that isn't a unit counts as level 1.
    const damage = ratioFixVal(casterValue(run, code), level);
    for (const target of run.targets) {
      if (target.getIsValid() && types.includes(unitType(target))) hurt(target, run, damage);
    }
  },

  [SkillEnum.SKILL_LIGHT_SWORD](run, [chance, share, effect, ...rows]) {
    // Decided once for all targets.
    if (assetsMgr.randomRange(0, 1) > Number(casterValue(run, chance, share))) return;
    for (const target of run.targets) {
      const row = rows.find(([type]) => type === unitType(target));
      if (!row || !target.getIsValid()) continue;
      // The row names the caster's attribute and share that make up the ratio of the target's
      // current hp.
      hurt(target, run, target.getHp(Number(casterValue(run, row[1], row[2]))));
      playFollowing(target, effect);
    }
  },

  [SkillEnum.SKILL_X_Y_HURT]({ caster, skill, targets }, rows) {
    for (const target of targets) {
      const row = rows.find(([type]) => type === unitType(target));
      if (!row || !target.getIsValid()) continue;
      const [, above, share] = row;
      const most = Number(calcAttrFix(target, HP_MAX));
      // Remaining hp on the scale of ATTR_RATIO: 600 of 1000 hp is six tenths of it. The target
      // must be strictly above the row's threshold.
      const left = Math.floor((Number(target.getHp()) * ATTR_RATIO) / most);
      // Also rejects a maximum of 0, for which the division above has no usable result.
      if (!(most > 0 && left > above)) continue;
      const value = target.getHp(share / ATTR_RATIO);
      addSkillHurtPlayer(target, caster, value, { skill, skipXYHurt: true });
    }
  },

  [SkillEnum.SKILL_SELF_HP_HURT](run, [share]) {
    const { caster, skill, targets } = run;
    if (!isUnit(caster)) return;
    // A dead caster still deals damage, identified by its uid.
    const source = caster.getIsValid() ? caster : (caster.getData()?.getUid() ?? null);
    // Based on the caster's maximum hp, so its current hp makes no difference.
    const damage = calcAttrFix(caster, HP_MAX, share);
    for (const target of targets) {
      if (target.getIsValid()) addSkillHurtPlayer(target, source, damage, { skill });
    }
  },

  [SkillEnum.SKILL_ATTR_HURT](run, [code, share]) {
    // Unlike the script above, this one needs a valid caster.
    if (!run.caster?.getIsValid()) return;
    const damage = casterValue(run, code, share);
    for (const target of run.targets) if (target.getIsValid()) hurt(target, run, damage);
  },
} satisfies Scripts;
