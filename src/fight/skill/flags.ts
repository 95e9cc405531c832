import { ActionFlagType } from '../../dataEnum/FightSkillEnum';

/* What skills mark units with. The flags bear the numbers of the scripts that set them. */

/** The next hit on the monster counts twice, is a matter of luck, or a share harder. */
export const DOUBLED = ActionFlagType.USE_SKILL_1004;
export const LUCKY = ActionFlagType.USE_SKILL_1005;
export const HARDER = ActionFlagType.USE_SKILL_1063;
/** Several plants of a kind wear the monster down. */
export const WORN = ActionFlagType.USE_SKILL_1023;

/** The plant reaches behind its targets: others of its kind are there. */
export const SHOWS_OFF = ActionFlagType.USE_SKILL_1024;
/** Others of its kind touch it. */
export const JOINED = ActionFlagType.USE_SKILL_1030;
/** There are as many of its kind as its skill wants. */
export const FITTING = ActionFlagType.BUFF_REFLECT;
