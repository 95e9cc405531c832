import { SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { assetsMgr } from '../../AssetMgr';
import { isMapRole, isMonster, isUnit } from '../../kinds';
import type { Scripts } from '../../types';

/** Using another skill in between, and removing units. */
export const others = {
  [SkillEnum.SKILL_TRIGGER_SKILL]({ caster, skill }, [runs, instead]) {
    if (!isUnit(caster)) return;
    const record = caster.getReplaceSkill(skill.bid) ?? { count: 0, replaceSkillId: null };
    record.count++;
    if (record.count >= runs) record.replaceSkillId = instead;
    caster.setReplaceSkill(skill.bid, record);
  },

  /** The server changes the plants; the client only plays the animation. */
  [SkillEnum.SKILL_GROUP_1021]({ targets }) {
    for (const target of targets) if (target.getIsValid()) target.doBornAnim();
  },

  [SkillEnum.SKILL_KILL_SELF]({ caster, targets }) {
    for (const target of [...targets]) {
      if (!target.getIsValid()) continue;
      if (isMonster(target) && isUnit(caster) && caster.getIsValid()) {
        // Report it first, as this needs the record.
        assetsMgr.addMonDieData(target, caster);
        assetsMgr.delMonster(target);
      } else if (isMapRole(target)) {
        const record = target.getData();
        target.setDead(true);
        if (record) assetsMgr.addCallDie(record);
      }
    }
  },
} satisfies Scripts;
