import type { BuffEnum } from '../../../../dataEnum/FightSkillEnum';
import type { BuffScript } from '../../../types';

/** The buffs that hurt or heal. */
export const damage: Partial<Record<BuffEnum, BuffScript>> = {};
