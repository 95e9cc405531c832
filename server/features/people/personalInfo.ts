import type { Feature } from '../../Feature';

/** A player's profile. */
export const personalInfo: Feature = {};
