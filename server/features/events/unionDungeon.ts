import type { Feature } from '../../Feature';

/** A week's battle of each union, which counts damage. */
export const unionDungeon: Feature = {};
