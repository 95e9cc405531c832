import type { BuffEnum } from '../../../../dataEnum/FightSkillEnum';
import type { BuffScript } from '../../../types';
import { attributes } from './attributes';
import { damage } from './damage';
import { states } from './states';

/** What each script of a buff does when the buff acts. */
export const buffScripts: Partial<Record<BuffEnum, BuffScript>> = {
  ...attributes,
  ...damage,
  ...states,
};
