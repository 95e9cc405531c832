import { BuffEnum } from '../../../../dataEnum/FightSkillEnum';
import { assetsMgr } from '../../../AssetMgr';
import { skillLib } from '../../../skill/skillLib';
import type { BuffScripts, Code } from '../../../types';
import type { BaseBuffPlayer } from '../BaseBuffPlayer';

/** Adds a share of one of the caster's values to the unit, per stack. */
function lend(buff: BaseBuffPlayer, code: Code, share: number): void {
  const value = buff.calcAttrFix(code, share);
  if (value === null) return;
  buff.getPlayRole()?.changeRunAttr(code, skillLib.ratioFixVal(value, buff._count, code));
}

/**
 * Buffs that change attributes. They apply for a single frame at a time, so nothing remains when
 * they end.
 */
export const attributes = {
  [BuffEnum.BUFF_ATTR_PER]: (buff, [code, share]) => lend(buff, code, share),

  [BuffEnum.BUFF_ATTR](buff, entries) {
    const team = assetsMgr.checkIsTeam() ? 2 : 1;
    for (const [side, code, share] of entries) if (side === team) lend(buff, code, share);
  },

  [BuffEnum.BUFF_ATTR_PER_NOT_SAME](buff, [code, share]) {
    if (buff.getPlayRole()?.getData()?.getBid() !== buff._actorBid) lend(buff, code, share);
  },

  [BuffEnum.BUFF_GET_SET_ATTR](buff, entries) {
    const unit = buff.getPlayRole();
    for (const [from, to] of entries) {
      unit?.changeRunAttr(to, skillLib.ratioFixVal(buff.getAttrSubVal(from), buff._count));
    }
  },

  [BuffEnum.BUFF_CHANGE_ATTR_VAL](buff, entries) {
    const kind = assetsMgr.getFightType();
    const entry = entries.find(([wanted]) => wanted === kind);
    if (entry) buff.getPlayRole()?.changeRunAttr(entry[1], entry[2]);
  },
} satisfies BuffScripts;
