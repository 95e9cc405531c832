import type { BuffEnum } from '../../../../dataEnum/FightSkillEnum';
import type { BuffScripts } from '../../../types';
import { attributes } from './attributes';
import { damage } from './damage';
import { states } from './states';

/** What each buff script does when the buff acts. Energy is handled by the server. */
export const buffScripts: BuffScripts = {
  ...attributes,
  ...damage,
  ...states,
} satisfies Required<Omit<BuffScripts, BuffEnum.BUFF_SP>>;
