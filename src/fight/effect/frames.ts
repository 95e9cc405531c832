/**
 * Speeds are specified for this many frames per second, so that everything moves equally fast on
 * slow phones.
 */
export const FRAMES = 60;
