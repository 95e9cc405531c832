import type { DataFile } from './index';

/** The data files that only battles read, packed as one. They are loaded with the first map. */
export const BATTLE_PACK = 'fight/eData/PackJson';
export const battleFiles: readonly DataFile[] = ['EffectEData', 'RiskLevelEData', 'SkillEData'];
