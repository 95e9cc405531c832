/*
 * Gives buffs to the targets of a run, or changes the buffs and attributes they already have.
 * Where the arguments are rows, the first row that matches the fight type or the unit's type
 * decides the buff, and without a match nothing happens. Scripts that call a target directly check
 * first that it is valid; the others leave that check to giveBuff.
 */
import { SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { ATTR_RATIO, AttrVO } from '../../../proto/ProtoVO';
import { assetsMgr } from '../../AssetMgr';
import { RunAttrType } from '../../enums';
import { isUnit, unitType } from '../../kinds';
import type { Scripts } from '../../types';
import { giveBuff } from '../giveBuff';

/** Buffs and attributes. */
export const buffs = {
  [SkillEnum.SKILL_CLEAR_BUFF_TYPE]({ targets }, types) {
    for (const target of targets) if (target.getIsValid()) target.setBuffIgnoreType(types);
  },

  [SkillEnum.SKILL_IMM_DO_BUFF]({ caster, targets }, [mark, time]) {
    if (!isUnit(caster)) return;
    // A number is used as it is; a name is looked up as an attribute of the caster.
    const ms = typeof time === 'number' ? time : caster.getAttrSub(AttrVO.name2Code(time));
    for (const target of targets) if (target.getIsValid()) target.immediatelyDoBuff(mark, ms);
  },

  [SkillEnum.SKILL_CHANGE_RATIO_ATTR]({ targets }, [code, value]) {
    // Permillage attributes are kept as fractions, so their change is divided by ATTR_RATIO;
    // others take the value unchanged.
    const change = AttrVO.isPermillage(code) ? value / ATTR_RATIO : value;
    for (const target of targets) {
      if (target.getIsValid()) target.changeRunAttr(code, change, RunAttrType.RATIO);
    }
  },

  [SkillEnum.SKILL_BUFF](run, [buff]) {
    for (const target of run.targets) giveBuff(target, run, buff);
  },

  [SkillEnum.SKILL_FIGHT_TYPE_BUFF](run, rows) {
    const kind = assetsMgr.getFightType();
    const row = rows.find(([of]) => of === kind);
    // A count of 0 is raised to 1.
    if (row) for (const target of run.targets) giveBuff(target, run, row[1], run.count || 1);
  },

  [SkillEnum.SKILL_MONSTER_TYPE_BUFF](run, rows) {
    for (const target of run.targets) {
      const row = rows.find(([type]) => type === unitType(target));
      if (row) giveBuff(target, run, row[1]);
    }
  },
} satisfies Scripts;
