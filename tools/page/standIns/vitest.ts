/** A page holds a single game, and ends with it. */
export const vi = { resetModules() {} };
export const onTestFinished = (): void => {};
