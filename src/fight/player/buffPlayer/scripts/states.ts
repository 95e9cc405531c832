import type { BuffScripts } from '../../../types';

/** The buffs that put their unit into a state: stopped, frozen, changed. */
export const states: BuffScripts = {};
