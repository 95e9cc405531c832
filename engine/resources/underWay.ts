/** Loads of all that can be seen. While it isn't empty, the screen may lack something. */
export const underWay = new Set<unknown>();
