import type { DataFile } from './index';

/** The data files that only battles need, packed into one. Loaded with the first map. */
export const BATTLE_PACK = 'fight/eData/PackJson';
export const battleFiles: readonly DataFile[] = ['EffectEData', 'RiskLevelEData', 'SkillEData'];
