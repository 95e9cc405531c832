/** Speeds are meant for so many frames a second: on a slow phone all flies as fast. */
export const FRAMES = 60;
