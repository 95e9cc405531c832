/** All that skills can do, for those who use them: `skillLib.doSkillScript(…)`. */
export * as skillLib from './functions';
