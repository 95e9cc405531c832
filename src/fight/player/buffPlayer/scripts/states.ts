import type { BuffEnum } from '../../../../dataEnum/FightSkillEnum';
import type { BuffScript } from '../../../types';

/** The buffs that put their unit into a state: stopped, frozen, changed. */
export const states: Partial<Record<BuffEnum, BuffScript>> = {};
