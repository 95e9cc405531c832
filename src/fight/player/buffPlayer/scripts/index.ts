import type { BuffScripts } from '../../../types';
import { attributes } from './attributes';
import { damage } from './damage';
import { states } from './states';

/** What each script of a buff does when the buff acts. */
export const buffScripts: BuffScripts = { ...attributes, ...damage, ...states };
