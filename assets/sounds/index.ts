/*
 * Merges the three sound tables into one; where keys repeat, music wins.
 */
import { battleSounds } from './battle';
import { effects } from './effects';
import { music } from './music';
import type { Sounds } from './Sound';

export const sounds: Sounds = { ...effects, ...battleSounds, ...music };
