import {
  ActionFlagType,
  BuffEnum,
  BuffSpecialActionType,
} from '../../../../dataEnum/FightSkillEnum';
import { assetsMgr } from '../../../AssetMgr';
import type { BuffScripts } from '../../../types';
import type { BaseBuffPlayer } from '../BaseBuffPlayer';

/** Sets the buff that is passed on when the unit dies. */
function dieCall(buff: BaseBuffPlayer): void {
  const unit = buff.getPlayRole();
  if (!unit) return;
  buff.onActionFlag(BuffSpecialActionType.DIE_CALL);
  unit.dieCallBuffId = buff._buffData?.bid ?? 0;
  unit.onActionFlag(ActionFlagType.DIE_CALL_BUFF);
}

/** Buffs that put their unit into a state: stopped, frozen or transformed. */
export const states = {
  [BuffEnum.BUFF_SET_FIX_SPEED](buff, [time]) {
    buff.onActionFlag(BuffSpecialActionType.SET_FIX_SPEED);
    buff.getPlayRole()?.setFixSpeed(time);
  },

  [BuffEnum.BUFF_ELEMENT]: (buff, args) => buff._runBuffElement(args),

  /** If another client reports these monsters, it decides who is moved, as it may see others in front. */
  [BuffEnum.BUFF_FLASH_MOVE](buff, [place]) {
    const unit = buff.getPlayRole();
    if (unit && assetsMgr.speaksFor(unit.getMapType())) unit.setResetRunStart(place);
  },

  [BuffEnum.BUFF_CHANGE_SHAPE]: (buff, args) => buff._runBuffChangeShape(args),

  [BuffEnum.BUFF_STOP_MOVE]: (buff) => buff._runStopAction(),

  [BuffEnum.BUFF_STOP_SKILL](buff) {
    buff.getPlayRole()?.setLevMask(true, ActionFlagType.BUFF_1013_MASK);
    buff.onActionFlag(BuffSpecialActionType.STOP_SKILL);
    buff._runStopAction();
  },

  [BuffEnum.BUFF_DIE_CALL]: dieCall,
  [BuffEnum.BUFF_DIE_CALL_EXT]: dieCall,

  /** Applied once for each level the unit reaches. */
  [BuffEnum.BUFF_CHANGE_SKILLS](buff, entries) {
    const unit = buff.getPlayRole();
    const level = unit?.getLev() ?? 0;
    const { CHANGE_SKILL_FLAG } = ActionFlagType;
    if (!unit || (level === buff._changeSkillKey && unit.isActionFlagOn(CHANGE_SKILL_FLAG))) return;
    unit.onActionFlag(CHANGE_SKILL_FLAG);
    buff._changeSkillKey = level;
    const entry = entries.find(([wanted]) => wanted === level);
    if (entry) unit.getData()?.changeSkill(entry[1]);
  },

  [BuffEnum.BUFF_IGNORE_ALL](buff) {
    buff.onActionFlag(BuffSpecialActionType.IGNORE_ADD_BUFF);
    buff.getPlayRole()?.onActionFlag(ActionFlagType.IGNORE_ADD_ALL_BUFF);
  },
} satisfies BuffScripts;
