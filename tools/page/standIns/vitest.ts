/** A page holds one game, and ends with it. */
export const vi = { resetModules() {} };
