import { ActionFlagType, SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { unitType } from '../../kinds';
import type { Scripts, Unit } from '../../types';

const { USE_SKILL_1004, USE_SKILL_1005, USE_SKILL_1063 } = ActionFlagType;

function mark(targets: readonly Unit[], flag: ActionFlagType, fits: (type: number) => boolean) {
  for (const target of targets) {
    if (target.getIsValid() && fits(unitType(target))) target.onActionFlag(flag);
  }
}

/** Flags for the hit that follows. */
export const marks = {
  [SkillEnum.SKILL_DOUBLE]({ targets }, types) {
    mark(targets, USE_SKILL_1004, (type) => types.includes(type));
  },
  [SkillEnum.SKILL_RANDOM]({ targets }) {
    mark(targets, USE_SKILL_1005, () => true);
  },
  [SkillEnum.SKILL_DOUBLE_EXT]({ targets }, rows) {
    mark(targets, USE_SKILL_1063, (type) => rows.some(([of]) => of === type));
  },
} satisfies Scripts;
