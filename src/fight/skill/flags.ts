import { ActionFlagType } from '../../dataEnum/FightSkillEnum';

/* Flags that skills set on units. They are numbered after the scripts that set them. */

/** Change the next hit on the monster: its damage is doubled, random, or increased by a share. */
export const DOUBLED = ActionFlagType.USE_SKILL_1004;
export const LUCKY = ActionFlagType.USE_SKILL_1005;
export const HARDER = ActionFlagType.USE_SKILL_1063;
/** Several plants of the same kind are wearing the monster down. */
export const WORN = ActionFlagType.USE_SKILL_1023;

/** The plant also hits behind its targets, as there are others of its kind. */
export const SHOWS_OFF = ActionFlagType.USE_SKILL_1024;
/** Connected to others of its kind. */
export const JOINED = ActionFlagType.USE_SKILL_1030;
/** The number of plants of its kind is one that its skill requires. */
export const FITTING = ActionFlagType.BUFF_REFLECT;
