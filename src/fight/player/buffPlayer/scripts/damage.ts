import type { BuffScripts } from '../../../types';

/** The buffs that hurt or heal. */
export const damage: BuffScripts = {};
