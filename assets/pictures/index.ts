import type { Pictures } from './Picture';
import { ui } from './ui';

/**
 * All pictures. What is on the screen together stands in one list and shares atlas pages, so that
 * it is drawn in few steps.
 */
export const pictureSets: Pictures[][] = [[ui]];
