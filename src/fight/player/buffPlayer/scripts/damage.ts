/*
 * Turns the arguments of a buff's row into an amount of damage, based on a value of the caster or
 * on the unit's maximum or current health. The amounts go through `hurt`, which also credits the
 * caster's card, while BUFF_TYPE_CHANGE_HP is left to the buff player's own method.
 */
import { BuffEnum, BuffSpecialActionType } from '../../../../dataEnum/FightSkillEnum';
import { ATTR_RATIO, AttrVOCodeType } from '../../../../proto/ProtoVO';
import { assetsMgr } from '../../../AssetMgr';
import { unitType } from '../../../kinds';
import { skillLib } from '../../../skill/skillLib';
import type { Amount, BuffScripts } from '../../../types';
import type { BaseBuffPlayer } from '../BaseBuffPlayer';

/** The caster is identified by its uid, as it may have left. Its own scripts for hits don't run. */
function hurt(buff: BaseBuffPlayer, value: Amount): void {
  const unit = buff.getPlayRole();
  if (!unit?.getIsValid()) return;
  const { _actorUid: uid, _skillData: skill, _buffData: row } = buff;
  const sent = skillLib.addSkillHurtPlayer(unit, uid, value, { skill, buff: row });
  // Credits the value of the returned hit rather than the amount requested; without a hit there is
  // no credit.
  if (sent) skillLib.creditCard(buff._actorSide, buff._actorBid, sent._val);
}

const { HP_MAX } = AttrVOCodeType;

/** Buffs that damage or heal. */
export const damage = {
  [BuffEnum.BUFF_POISONED](buff, [code, share]) {
    const unit = buff.getPlayRole();
    if (!unit) return;
    unit.poisionBuffId = buff._buffData?.bid ?? 0;
    // Set before the amount is known, so a buff without a caster still marks its unit but does no
    // damage.
    buff.onActionFlag(BuffSpecialActionType.POISONED_FLAG);
    const value = buff.calcAttrFix(code, share);
    if (value !== null) hurt(buff, skillLib.ratioFixVal(value, buff._count, code));
  },

  [BuffEnum.BUFF_HP_PER](buff, entries) {
    const unit = buff.getPlayRole();
    const entry = unit && entries.find(([type]) => type === unitType(unit));
    // `calcAttrFix` gives null without a caster, which Number turns into 0, so that case ends
    // below like an unlisted unit type.
    const share = entry ? Number(buff.calcAttrFix(entry[1], entry[2])) : 0;
    // Taking all of its health at once would be an instant kill.
    if (!unit || !share || (share >= 1 && !assetsMgr.canUseDeathSkill())) return;
    hurt(buff, skillLib.ratioFixVal(unit.getAllSubAttr(HP_MAX), share, HP_MAX));
  },

  [BuffEnum.BUFF_HP_PER_EXT](buff, entries) {
    const unit = buff.getPlayRole();
    const entry = unit && entries.find(([type]) => type === unitType(unit));
    // Needs no value of the caster. As it follows current health, repeated actions take less each
    // time the unit has lost some.
    if (entry) hurt(buff, skillLib.ratioFixVal(unit.getHp(), entry[1] / ATTR_RATIO, HP_MAX));
  },

  [BuffEnum.BUFF_TYPE_CHANGE_HP]: (buff, entries) => buff._runChangeHP(entries),
} satisfies BuffScripts;
