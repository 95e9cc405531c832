/** The engine's own outputs; a program may put others in their place. */
export const log = {
  info: (...values: unknown[]): void => console.info(...values),
  warn: (...values: unknown[]): void => console.warn(...values),
  error: (...values: unknown[]): void => console.error(...values),
  debug: (...values: unknown[]): void => console.debug(...values),
};

/** One slot for all errors that no caller can catch. Who replaces it may keep and call the old one. */
export const errorHook = {
  handle(error: unknown): void {
    log.error(error);
  },
};

export function raise(error: unknown): void {
  try {
    errorHook.handle(error);
  } catch (hookError) {
    log.error(error, hookError);
  }
}
