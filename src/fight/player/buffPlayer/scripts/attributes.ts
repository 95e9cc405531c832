import type { BuffScripts } from '../../../types';

/** The buffs that change attributes. */
export const attributes: BuffScripts = {};
