/** Everything skills can do, for use by other modules: `skillLib.doSkillScript(…)`. */
export * as skillLib from './functions';
