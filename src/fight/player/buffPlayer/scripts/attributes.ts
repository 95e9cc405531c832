import type { BuffEnum } from '../../../../dataEnum/FightSkillEnum';
import type { BuffScript } from '../../../types';

/** The buffs that change attributes. */
export const attributes: Partial<Record<BuffEnum, BuffScript>> = {};
