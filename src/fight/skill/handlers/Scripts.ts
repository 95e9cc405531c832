import type { SkillEnum } from '../../../dataEnum/FightSkillEnum';
import type { Script } from '../../types';

/** What the scripts of skills do, one entry each. Those without an entry are read elsewhere. */
export type Scripts = Partial<Record<SkillEnum, Script>>;
