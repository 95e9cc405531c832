/*
 * Leaves a flag on targets of fitting types, which hitFactors looks up when a later hit is
 * calculated. No damage is dealt here, and the amounts in the arguments are not read.
 */
import { type ActionFlagType, SkillEnum } from '../../../dataEnum/FightSkillEnum';
import { isMonster, unitType } from '../../kinds';
import type { Scripts, Unit } from '../../types';
import { DOUBLED, HARDER, LUCKY } from '../flags';

function mark(targets: readonly Unit[], flag: ActionFlagType, fits: (type: number) => boolean) {
  for (const target of targets) {
    if (!target.getIsValid() || !fits(unitType(target))) continue;
    // Monsters take it as a mark, which useMark can later use up; other units get a plain action
    // flag.
    if (isMonster(target)) target.addMark(flag);
    else target.onActionFlag(flag);
  }
}

/** Flags for the next hit. */
export const marks = {
  [SkillEnum.SKILL_DOUBLE]({ targets }, types) {
    mark(targets, DOUBLED, (type) => types.includes(type));
  },
  [SkillEnum.SKILL_RANDOM]({ targets }) {
    mark(targets, LUCKY, () => true);
  },
  [SkillEnum.SKILL_DOUBLE_EXT]({ targets }, rows) {
    mark(targets, HARDER, (type) => rows.some(([of]) => of === type));
  },
} satisfies Scripts;
