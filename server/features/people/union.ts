import type { Feature } from '../../Feature';

/** Unions, with what their members build and reach together. */
export const union: Feature = {};
